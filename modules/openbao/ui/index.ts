/*
 * Draws the boss's page from the shared module: his figure, life, state, the ranking and the
 * prizes. Opening the page asks the server for news, and each updateBossinfo event runs fill
 * again, which rebuilds the changing parts from the module's current values. Ranking rows are
 * padded to a fixed number, and OpenrankRender draws the ones without a name as free places.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { actHub } from '#game/activity/actHub';
import type { PlacePrize } from '#game/arena/ArenaModule';
import { PlacePrizeRender } from '#game/arena/ui/PlacePrizesView';
import { Common } from '#game/Common';
import { monstertype } from '#game/actors/actorTables';
import { EventStringTable } from '#game/eventmap/EventStringTable';
import { nameOf } from '#game/eventmap/nameOf';
import type { Standing } from '#game/eventmap/EventMap';
import { Showcase } from '#game/looks/Showcase';
import { showReady } from '#game/ui/buttonLooks';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { twoDigits } from '#game/utils/twoDigits';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { OpenbaoViewUI } from '#layouts/openbao/OpenbaoViewUI';
import { OpenrankRenderUI } from '#layouts/openbao/OpenrankRenderUI';
import { OpenbaoEname, openbaoModule as module } from '../OpenbaoModule';
import { OpenbaoStringTable as T } from '../OpenbaoStringTable';
import { placePrizes } from '../prizes';

const PLACES = 10;
/** Where the boss stands before the cave. */
const FIGURE = { x: 306, y: 424 };

export class OpenbaoDialog extends ActHubDialogUI {
  override readonly hub = actHub('OPENBAOBOSS');
}

/** The opening boss: whether he lives, who has done most, and the way to him. Before anybody has fought, what the places bring. */
export class OpenbaoView extends OpenbaoViewUI {
  private readonly ranks = this.__list.of<Partial<Standing> & { rank: number }>(OpenrankRender);
  private showcase: Showcase | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.showcase = Showcase.on(this, this.scene3D, FIGURE);
    // The showcase and the ranking list are both let go when the page closes.
    this.whileShown(() => this.showcase?.clear());
    this.onClick(this.__btnEnter, () => module.event.enter());
    this.onClick(this.__btnRule, () => module.event.showInfo());
    this.listen(OpenbaoEname.updateBossinfo, this.fill);
    this.whileShown(() => this.ranks.release());
    // Prizes are filled in once per opening, since fill doesn't touch them.
    this.__listPrizes.of<PlacePrize>(PlacePrizeRender).array = placePrizes();
    // The answers come later; until then the page shows what the module already holds.
    module.ask();
    module.proxy.toQueryRanks();
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { bosstype, isAlive, life, ranks, returnsAtMs, slayer, times } = module;
    // With 250 of 1000 life the share is 0.25. A living boss whose life isn't known yet, or whose
    // maxLife is 0, counts as full; one who is away counts as 0.
    const share = isAlive ? (life?.maxLife ? life.life / life.maxLife : 1) : 0;
    const boss = monstertype.row(bosstype);
    this.__labBoss.text = boss?.name ?? '';
    // Without a monster row, keep gets undefined instead of a figure.
    this.showcase?.keep(boss && { code: 6, id: bosstype });
    this.__boxLife.visible = isAlive;
    this.__barLife.value = share;
    // Rounded down, so 99.9% reads 99% and a boss who has been hurt never shows 100%.
    this.__labLife.text = `${Math.floor(100 * share)}%`;
    // Up to three lines. The first tells that he waits, else when he returns, else that he is
    // away, and stays out while no boss is known. The slayer and the count drop out when empty or
    // 0, and filter keeps them from leaving blank lines.
    this.__labState.innerHTML = [
      isAlive ? T.alive : returnsAtMs ? StringUtils.format(T.comes, hourOf(returnsAtMs)) : bosstype ? T.away : '',
      slayer && StringUtils.format(T.fallen, slayer), times ? StringUtils.format(T.times, times) : '',
    ].filter(Boolean).join('<br/>');
    showReady(this.__btnEnter, isAlive);
    this.__list.visible = ranks.some(Boolean);
    this.__boxNone.visible = !this.__list.visible;
    // Index 0 holds place 1. With two players ranked, the other eight rows carry only their rank,
    // 3 to 10.
    this.ranks.array = listOf(PLACES, (i) => ranks[i] ?? { rank: i + 1 });
  }
}

/** "15:00", with the weekday when it is not today. */
function hourOf(ms: number): string {
  const { hour, min, weekday } = TimeUtils.timesToZone(ms);
  const time = `${twoDigits(hour)}:${twoDigits(min)}`;
  // The bound is the end of today; a time exactly on it already gets its weekday.
  return ms < Common.timMgr.getTargetTime(1) ? time : `${time} ${EventStringTable.weekdays[weekday]}`;
}

/** A place of the ranking, in its colour. */
export class OpenrankRender extends OpenrankRenderUI<Partial<Standing> & { rank: number }> {
  /**
   * The colour is picked by rank % 4: ranks 1 to 3 take entries 1 to 3, rank 4 wraps to entry 0,
   * and rank 5 begins again at entry 1.
   */
  override draw(): void {
    super.draw();
    const { id = 0, name, rank, score } = this.dataSource;
    this.__txt1.text = `${rank}`;
    this.__play1.text = name === undefined ? T.nobody : nameOf({ id, name });
    this.__num1.text = score === undefined ? '' : StringUtils.formatScore(score);
    // Places that nobody has taken step back.
    for (const part of [this.__txt1, this.__play1, this.__num1])
      assign(part, { color: T.colors[rank % T.colors.length], alpha: name === undefined ? 0.35 : 1 });
  }
}

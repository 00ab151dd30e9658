/*
 * Draws the continents that the player has reached, with the tower beside them, and a second
 * window for the privileges held. Both windows read the shared module and draw again when it
 * reports a change, so they keep hardly any state: the first one only remembers which page is
 * open. Continents count from 0 here but layers from 1, so continent 0 asks the module about layer
 * 1. Opening the first window also asks the server for fresh news.
 */
import { listOf } from '#engine/counts';
import type { BossRow } from '#game/actors/actorTables';
import { monstertype } from '#game/actors/actorTables';
import { BossEName } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { conditionRows } from '#game/data/conditions';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { GodIslandDialogUI } from '#layouts/godislandui/GodIslandDialogUI';
import { GodIslandPriDialogUI } from '#layouts/godislandui/GodIslandPriDialogUI';
import type { SceneName } from '#game/ui/scenery';
import { fillRoom } from '#game/ui/fillRoom';
import { ValdallRender } from '#game/ui/cell/ValdallRender';
import { revelationPrivileges } from '#game/boss/continents';
import { GodIslandEName, godIslandModule as module } from '../GodIslandModule';
import { concat, GodIslandStringTable as T } from '../GodIslandStringTable';
import { GodIslandRender, type Land } from '#game/boss/ui/GodIslandRender';

export { GodIslandRender };

const [ENOUGH, LACKS] = ['#6bff1b', '#ff3d3d'];
/** The second page begins with the last continent of the first. */
const SECOND = 4;
const ON_PAGE = 5;
/** How large a land is by itself. */
const CELL = { width: 306, height: 254 };
/**
 * Read by continent from 0, so the order has to match the names in islandNamse.
 */
const scenes: readonly SceneName[] = ['cloudSea', 'lotusPond', 'cliff', 'bambooMoon', 'frostLake', 'thunder', 'soulRiver', 'summit', 'moonPalace'];

/** Continents that the player has reached, and the tower beside them. */
export class GodIslandDialog extends GodIslandDialogUI {
  override _isNeedMidNightClose = true;
  private readonly lands = this.__list.of(GodIslandRender);
  /** Where lands stand, as the layout gives it. */
  private readonly room = { x: this.__list.x, y: this.__list.y, width: this.__list.width, height: this.__list.height };
  /**
   * The first continent on the open page: 0 or SECOND.
   */
  private first = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.lands.release());
    this.onClick(this.__btnTurn, () => this.turn(this.first ? 0 : SECOND));
    this.onClick(this.__btnPri, () => void Common.dlgMgr.openByName('godisland', 'GodIslandPriDialog'));
    this.listen(GodIslandEName.refreshviewui, this.fill);
    this.listen(BossEName.changed, this.fill);
    // Continent 4 lies on both pages, so a player who has just reached it starts on the first;
    // only from 5 on does the second open.
    this.turn(module.curMapIndex > SECOND ? SECOND : 0);
    // Who has fallen elsewhere is told only when asked.
    module.ask();
  }

  private turn(first: number): void {
    this.first = first;
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { curMapIndex } = module;
    this.__btnTurn.visible = curMapIndex > SECOND;
    this.__btnTurn.label = this.first ? T.lands1to5 : T.lands5to9;
    this.__labNext.visible = curMapIndex < T.islandNamse.length - 1;
    // With first at 4 and curMapIndex at 6, the places 4 to 8 shrink to 4, 5 and 6. Continents
    // without bosses are left out too, because a cell is built from its first boss.
    const reached = listOf(ON_PAGE, (i) => this.first + i).filter((continent) => continent <= curMapIndex && module.bossInfo(continent).length);
    this.lands.array = [...reached.map(continentCell), towerCell()];
    fillRoom(this.__list, this.room, CELL, 3);
  }
}

function continentCell(continent: number): Land {
  // Must not be empty: bosses[0] is read below without a check, and fill sees to that.
  const bosses = module.bossInfo(continent);
  const living = bosses.filter((row) => module.isAlive(row));
  // A missing row counts as 0. The player's own level has to be higher than this number, not just
  // equal, for the text to turn green.
  const flying = monstertype.row(bosses[0].id)?.param1 ?? 0;
  return {
    scene: scenes[continent],
    name: T.islandNamse[continent],
    words: gatesOf(bosses[0]).join('<br/>'),
    line: concat(1, Logics.commonLogic.divinityDownLevel() > flying ? ENOUGH : LACKS, flying),
    living: StringUtils.format(T.living, living.length, bosses.length),
    label: T.enter,
    isClosed: module.lockOf(continent + 1) !== undefined,
    waits: module.waitingLayers().includes(continent + 1),
    isNext: continent + 1 === module.openLayers.at(-1),
    // Leads to the first boss still alive; when all have fallen, the first of the continent serves
    // as the way in.
    press: () => module.enterMap((living[0] ?? bosses[0]).id),
  };
}

function towerCell(): Land {
  // Stamina decides both the colour and the hint: with 0 left the text turns red and the tower is
  // not offered as the next step.
  const { shenJTowerTili: left } = Logics.commonLogic;
  return {
    scene: 'trialTower',
    name: T.tower,
    words: concat(3, left > 0 ? ENOUGH : LACKS, left),
    label: T.climb,
    // While a continent is open that is his way.
    isNext: left > 0 && !module.openLayers.length,
    press: () => void DialogUtils.show(GameFunNumber.SHENJTOWER),
  };
}

/** What a continent asks for, and how far the player is with it. */
function gatesOf({ unlockid1, unlockid2 }: BossRow): string[] {
  const { commonLogic } = Logics;
  return [unlockid1, unlockid2].flatMap((id) => {
    // A gate without an id looks up row 0. When no row is found it gives an empty list, which
    // flatMap drops, so a boss may have two, one or no lines.
    const row = conditionRows.row(id ?? 0);
    return row
      ? [
          concat(
            0,
            commonLogic.isCompeletVL(row.id) ? ENOUGH : LACKS,
            `${row.desc} `,
            StringUtils.formatScore(commonLogic.getVLCompeleteNum(row.id)),
            StringUtils.formatScore(commonLogic.getVLFinishNum(row)),
          ),
        ]
      : [];
  });
}

/** Privileges of revelation gear. */
export class GodIslandPriDialog extends GodIslandPriDialogUI {
  override _closeOther = false;
  private readonly held = this.__list.of<number>(GodIslandPriContentRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.held.release());
    // A token used while the window is open shows up at once, since the module reports each new
    // state.
    this.listen(GodIslandEName.refreshviewui, this.fill);
    this.fill();
  }

  private fill(): void {
    // A privilege that the table does not know gets rank 0 and so comes before those with a higher
    // rank.
    const rankOf = (id: number): number => revelationPrivileges.row(id)?.rank ?? 0;
    // Sorted into a new array, because the module's own list is shared and must keep its order.
    this.held.array = module.ziyuanPricilege.toSorted((a, b) => rankOf(a) - rankOf(b));
    this.__nopri.visible = !module.ziyuanPricilege.length;
  }
}

export class GodIslandPriContentRender extends ValdallRender {
  /**
   * The inherited cell does the drawing; only the table that an id is looked up in is set here.
   */
  protected override rowOf(id: number) { return revelationPrivileges.row(id); }
}

/*
 * Draws the boss floors of the mountain sea: a dialog to choose a floor, fight it and claim its
 * prizes, a ranking beside it, and a small view that follows a running fight. Floors, life,
 * shields and prizes come from the shared module, whose events make the windows draw again. In the
 * dialog the selected row decides the floor, so a choice or a change ends in show(). The stage and
 * the handlers must stand before a row is chosen.
 */
import type { Effect } from '#game/actors/Effect';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { showAhead } from '#game/ui/showAhead';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { playAt, Showcase } from '#game/looks/Showcase';
import { standAs } from '#game/mainscreen/screenPlan';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { showReady } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { sway } from '#game/ui/sway';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { BossLayerRenderUI } from '#layouts/fightboss/BossLayerRenderUI';
import { ShaHaiServerRenderUI } from '#layouts/shanhaidupui/ShaHaiServerRenderUI';
import { ShanHaiDupDialogUI } from '#layouts/shanhaidupui/ShanHaiDupDialogUI';
import { ShanHaiDupSisterDialogUI } from '#layouts/shanhaidupui/ShanHaiDupSisterDialogUI';
import { ShanHaiDupTraceViewUI } from '#layouts/shanhaidupui/ShanHaiDupTraceViewUI';
import { enterLabel } from '#game/map/mountainSea';
import { DAY_CHALLENGES, type Floor, floors, GOD_RANKING, serverOf } from '../floors';
import { ShanHaiDupEName, shanHaiDupModule as module } from '../ShanHaiDupModule';
import { ShanHaiDupStringTable as T } from '../ShanHaiDupStringTable';

const { format, formatScore } = StringUtils;
const FIGURE = { x: 472, y: 430 };
const SHIELD = 's_shanhaihudun2';
const PULSE = 0.2;

/** How much life is left, with one decimal between nothing and all. */
const percent = (life: number): string => `${life > 0 && life < 1 ? (100 * life).toFixed(1).replace('.', ',') : 100 * life}%`;

export class ShanHaiDupDialog extends ShanHaiDupDialogUI {
  override _need3D = true;
  private readonly all = this.__listFloor.of(ShanHaiDupRender, 'selectable');
  private showcase: Showcase | undefined;
  private shield: Effect | undefined;
  /**
   * The bosstype last given to the showcase, 0 for none; it keeps a refresh from loading the same
   * figure again.
   */
  private shown = 0;

  private get floor(): Floor | undefined { return this.all.array[this.all.selectedIndex]; }

  protected override onEnable(): void {
    super.onEnable();
    this.showcase = new Showcase(this._scene3D ?? undefined, FIGURE.x, FIGURE.y);
    // The showcase is new and empty: a number left from the last opening would make show() skip
    // the same boss.
    this.shown = 0;
    Common.tipsManager.register(this.__btnRule, CommonTips, T.rule2);
    this.whileShown(() => {
      Common.tipsManager.unregister(this.__btnRule);
      this.showcase?.clear();
      this.shield?.destroy();
      // Forgotten as well as destroyed, or the next opening would take the shield for one still
      // playing.
      this.shield = undefined;
      this.all.release();
    });
    this.whileShown(sway(this.__btnChange, 'scale', PULSE));
    this.onClick(this.__btnEnter, () => {
      if (this.floor) module.toChallenge(this.floor.id);
      this.__btnEnter.label = enterLabel();
    });
    this.onClick(this.__btnClaim, () => this.floor && module.awardKillPrize(this.floor));
    this.onClick(this.__btnChange, () => module.awardChallengePrize());
    this.onClick(this.__btnRank, this.toggleRanking);
    this.listen(ShanHaiDupEName.changed, () => {
      this.all.refresh();
      this.show();
    });
    module.proxy.queryServerInfo();
    module.proxy.queryBreakShield();
    // Set before the array and the choice below, so that a selection made by them already finds
    // the panel's drawing in place.
    this.all.selectHandler = () => this.show();
    const claimable = floors.rows().findIndex(({ id }) => module.isCanGetAward(id));
    this.all.array = [...floors.rows()];
    // A claimable floor comes first; else the one after the last beaten, as rows count from 0:
    // with 4 beaten, index 4 is floor 5. With 10 of 10 beaten, the limit of 9 keeps to the last
    // row.
    this.all.chooseAnew(claimable >= 0 ? claimable : Math.min(module.curfinishFloor, module.maxFLoor - 1));
    this.__listFloor.scrollTo(this.all.selectedIndex);
  }

  private show(): void {
    const { floor } = this;
    if (!floor) return;
    const life = module.lifeOf(floor);
    const breaker = module.breakShieldPlayers[floor.id - 1];
    const isShielded = module.isShielded(floor);
    this.__labName.text = monstertype.row(floor.bosstype)?.name ?? '';
    this.__life.value = life;
    // A life of 0.4567 reads 45,7% and a full one 100%; a sliver such as 0.0004 reads 0,0%, while
    // none at all reads 0%.
    this.__labLife.text = percent(life);
    this.__labShield.text = isShielded ? format(T.shieldFrom, floor.needlev!) : '';
    this.__labBreaker.text = floor.needlev ? `${T.shieldBrokenBy}${breaker || T.nobody}` : '';
    if (this.shown !== floor.bosstype) this.showcase?.show({ code: 6, id: floor.bosstype });
    this.shown = floor.bosstype;
    // Started once and kept through refreshes; without the check on `shield`, each refresh would
    // lay another effect over the last. Without a 3D scene there is none.
    if (isShielded && !this.shield && this._scene3D) this.shield = playAt(this._scene3D, SHIELD, FIGURE);
    else if (!isShielded) {
      this.shield?.destroy();
      this.shield = undefined;
    }
    showRewards(this.__listShow, rewardsOf(floor.showitem));
    showRewards(this.__listKill, module.prizesOf(floor.killprize));
    showRewards(this.__listEnter, module.prizesOf(floor.enterprize).slice(0, 1));
    // Three states: claimable gives a live button with its mark, taken swaps the button for the
    // picture, and neither leaves the button disabled with the text for not reached.
    const canClaim = module.isCanGetAward(floor.id);
    const isTaken = module.isHaveGetAward(floor.id);
    this.__tispClaim.visible = canClaim;
    this.__btnClaim.visible = !isTaken;
    this.__imgHasGet.visible = isTaken;
    this.__btnClaim.label = canClaim ? T.take : T.notReached;
    this.__btnClaim.disabled = !canClaim;
    this.__btnChange.visible = this.__tispChange.visible = module.hasChallengePrize;
    this.__labLeft.text = format(T.attempts, module.curLeftChallenges, DAY_CHALLENGES);
    this.__btnEnter.label = enterLabel();
    showReady(this.__btnEnter, !module.refusal(floor.id));
  }

  /**
   * A press with the ranking open closes it; otherwise it opens and each window is told of the
   * other, so that the next press finds it.
   */
  private toggleRanking(): void {
    if (this.sister?.isPopup) return this.sister.close();
    const ranking = Common.dlgMgr.open(ShanHaiDupSisterDialog);
    this.sister = ranking;
    ranking.sister = this;
  }
}

/** A floor: who sleeps there, and how far the world is. */
export class ShanHaiDupRender extends BossLayerRenderUI<Floor> {
  override draw(): void {
    super.draw();
    const { id, bosstype } = this.dataSource;
    // With 4 floors beaten, next is 5: floor 4 is beaten, 5 is being fought and 6 lies ahead;
    // showAhead gets -1, 0 and 1 for them.
    const next = module.curfinishFloor + 1;
    this.__labName.text = `${T.floor}${id}`;
    this.__labNote.text = `${monstertype.row(bosstype)?.name ?? ''}\n${id < next ? T.beaten : id === next ? T.fought : T.ahead}`;
    showAhead(this, id - next);
    this.__arrow.visible = false;
    this.__tisp.visible = module.isCanGetAward(id) || (id === next && module.curLeftChallenges > 0);
  }
}

/** The three best servers and the best player, with their prizes. */
export class ShanHaiDupSisterDialog extends ShanHaiDupSisterDialogUI {
  override _closeOther = false;
  override get needCloseSister(): boolean { return false; }
  private readonly rows = this.__list.of(ShaHaiServerRender);
  private mine: string = T.notRanked;
  private harm = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.rows.release());
    // The fields outlive a closing, so the last opening's place and score are cleared before new
    // answers come.
    this.mine = T.notRanked;
    this.harm = 0;
    this.listen(ShanHaiDupEName.ranked, this.fill);
    this.listen(ModuleEvent.rank_myself, (type, place, score) => {
      // Answers for other rankings are passed over, and a score of 0 leaves the player unranked.
      if (type !== GOD_RANKING || !score) return;
      this.harm = score;
      this.mine = format(T.rank, place);
      this.fill();
    });
    // Draws what the module already knows, then asks; the answers fill the list again.
    this.fill();
    module.queryRank();
  }

  private fill(): void {
    const [first, second, third] = module.rankInfoArrs;
    // The first row serves twice, for the best server and, as place 0, for the best player. A
    // missing rank stays undefined and is drawn as nobody.
    this.rows.array = [{ place: 1, row: first }, { place: 0, row: first }, { place: 2, row: second }, { place: 3, row: third }];
    // Ranked is the server into which others were merged.
    const { mergeserver, server } = Game.webParam;
    this.__labMine.text = format(T.mine, mergeserver || server, formatScore(this.harm), this.mine);
  }
}

/** `place` 0 is the best player. */
interface Standing { place: 0 | 1 | 2 | 3; row: RankRecord | undefined }

export class ShaHaiServerRender extends ShaHaiServerRenderUI<Standing> {
  override draw(): void {
    super.draw();
    const { place, row } = this.dataSource;
    const prizes = floors.row(1);
    // The prizes of the ranking stand in the row of floor 1: place 2 reads `rankitem2`, place 0
    // reads `ranktop1`.
    const [prize] = rewardsOf((place ? prizes?.[`rankitem${place}`] : prizes?.ranktop1) ?? '');
    this.__imgBar.skin = place === 1 ? 'common/img_ggdk_row2.png' : 'common/img_ggdk_row.png';
    this.__labTitle.text = place ? format(T.server, place) : T.best;
    this.__labName.text = !row ? T.nobody : place ? `S${serverOf(row.idKey)}` : row.name;
    this.__labDamage.text = row ? formatScore(place ? row.dwData1 : row.u64Info1) : '';
    this.__item.visible = prize !== undefined;
    if (prize) this.__item.showItem(Item.fromTypeId(prize.item, prize.num));
  }
}

export class ShanHaiDupTraceView extends ShanHaiDupTraceViewUI {
  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'trace');
    this.listen(ShanHaiDupEName.changed, this.tick);
    this.every(1000, this.tick);
    this.tick();
  }

  private tick(): void {
    const floor = floors.row(module.curChallengeFloor);
    const left = module.exitMapTime - Common.timMgr.serverTime;
    this.__labName.text = mapTable.row(Logics.mapLogic.mapId)?.name ?? '';
    this.__labLife.text = floor ? format(T.life, percent(module.lifeOf(floor))) : '';
    // Rounded up: 1500 ms count as 2 seconds and the last millisecond as 1, and at 0 the text
    // goes.
    this.__labTime.text = left > 0 ? format(T.left, TimeUtils.formatTimeSec2(Math.ceil(left / 1000))) : '';
    // Empty without a floor or its needlev; otherwise either the level needed or who broke the
    // shield. `isPoDun` alone is enough to show it as broken.
    this.__labShield.text = !floor?.needlev
      ? ''
      : module.isShielded(floor) && !module.isPoDun
        ? format(T.shield, floor.needlev)
        : format(T.broken, module.breakShieldPlayers[floor.id - 1] ?? '');
  }
}

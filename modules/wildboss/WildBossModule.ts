import { CoreEName } from '#core/EName';
import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic, BossEName, bossesOf } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { askPlayer, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { bigDrop, type BigDrop } from '#game/net/BossRecords';
import { WildBossStringTable as T } from './WildBossStringTable';

const SORT = 3;
/** The question that can be switched off. */
const FAR_BELOW = 10_000 * GameFunNumber.WILDBOSS + 1;
/** Stars of a rebirth. */
export const STARS = 10;
/** Rows below it stand in no layer. */
const FIRST_LAYER = 100;
/** The kind of condition that counts them. */
const REBIRTH = 5;

export const WildBossEName = { drop: CoreEName.getNext() };

/** Bosses on the open maps: anybody may go, and one of them is recommended to the rest of the game. */
export class WildBossModule extends BaseFightBossLogic {
  /** How many live on each map, as last told. */
  readonly bossNum: Record<number, number> = {};
  /** The player wants to hear of great drops. */
  isShowBigDropTipView = true;
  /** The player has closed the hint below the hall's icon. */
  isCloseTips = false;
  recommendBossinfo: BossRow | undefined;
  lastDrop: BigDrop | undefined;
  private readonly dropTip = new SingleView('wildboss', 'BigDropTipView', (view) => Logics.mainScreenLogic.addViewClean(view), 'keeps');

  private readonly hint = new SingleView('wildboss', 'WildBossTipsView', (view) => Logics.mainScreenLogic.addViewClean(view));

  constructor() {
    super({
      fun: GameFunNumber.WILDBOSS,
      rows: bossesOf(({ refreshmap = 0 }) => Logics.mapLogic.isWildBossMap(refreshmap)),
      needs: (row) => Logics.fightBossLogic.refusal(row),
    });
  }

  override readonly areReturnsTold = false;
  override isListed({ number = 0 }: BossRow): boolean { return number >= FIRST_LAYER; }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onQueryBossNum, ({ value1: map, value2: count }) => {
      this.bossNum[map] = count;
      Common.evtMgr.dispatch(BossEName.changed, this.form.fun);
    });
    this.listen(ModuleEvent.askwildbossinfo, () => Common.evtMgr.dispatch(ModuleEvent.answerwildbossinfo, this.livingHere()));
    this.listen(ModuleEvent.onBigDrop, (body) => this.onBigDrop(bigDrop.read(body)));
    this.listen(ItemEvents.EQUIP_UPDATE, () => this.soon(this.recommend));
    this.listen(ModuleEvent.player_attribute_level_change, () => this.soon(this.recommend));
    this.listen(ModuleEvent.commonConditionChange, (kind) => {
      this.soon(this.recommend);
      if (kind === REBIRTH) this.soon(this.showHint);
    });
    this.recommend();
  }

  /** Every boss asks for himself. */
  override refusal(row: BossRow | undefined): string | undefined { return Logics.fightBossLogic.refusal(row); }

  /** Asks before the player flies to somebody far below him whom he may fight. */
  override toFight(id: number): void {
    const tier = Math.floor(Logics.commonLogic.reincarnationLevel / STARS);
    const row = this.getBossInfo(id);
    if (tier - 1 > (row?.funtag ?? 0) && !this.refusal(row))
      askPlayer(T.farBelow, (yes) => void (yes && super.toFight(id)), { key: FAR_BELOW, canSilence: true });
    else super.toFight(id);
  }

  /** Asks how many bosses live on some maps. */
  toRequestBossNum(maps: readonly number[]): void {
    for (const map of maps) Game.commander.fightboss.toQueryMonsterMapShow(SORT, map);
  }

  /** Whom the player may fight on the map where he stands. */
  private livingHere(): BossRow[] {
    return this.rows.filter((row) => row.refreshmap === Logics.mapLogic.mapId && this.isAlive(row) && !this.refusal(row));
  }

  /** The highest boss whom the player may fight, in the highest layer whose first one he may. */
  private recommend(): void {
    const mayFight = (row: BossRow | undefined): boolean => Logics.fightBossLogic.checkConditionAchieve(row);
    const best = (this.layers.get(this.top || 1) ?? []).findLast(mayFight);
    if (best === this.recommendBossinfo) return;
    this.recommendBossinfo = best;
    Logics.commonLogic.wildBossRecommend = best;
    Logics.commonLogic.wildBossMapRecommend = mapTable.row(best?.refreshmap ?? 0);
    Common.evtMgr.dispatch(ModuleEvent.bossNumRefresh);
    // The hall's arrows lead to the boss.
    Common.evtMgr.dispatch(BossEName.changed, this.form.fun);
  }

  /** After a rebirth others are worth a visit. */
  private showHint(): void {
    if (!this.isCloseTips && this.recommendBossinfo && !Logics.mapLogic.isWildBossMap()) this.hint.show();
  }

  private onBigDrop(drop: BigDrop): void {
    this.lastDrop = drop;
    if (!this.isShowBigDropTipView) return;
    if (this.dropTip.shown) Common.evtMgr.dispatch(WildBossEName.drop);
    else this.dropTip.show();
  }
}

export const wildBossModule = new WildBossModule();

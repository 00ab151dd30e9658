import { CoreEName } from '#core/EName';
import { frames } from '#engine/frames';
import { FightMap } from '#game/arena/FightMap';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { goFight } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { once } from '#game/net/once';
import { moneyText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import {
  amountOf,
  ORE_LOOT_BY_QUALITY,
  ORE_TAKEBACK_BY_QUALITY,
  ORE_TAKEBACK_HELP_EXTRA,
  readMine,
  type TemporalMineHelpInfo,
  type TemporalMineLogInfo,
  type TemporalMineLootInfo,
  type TemporalMineSlotInfo,
  WON,
} from './rules';
import { TemporalMineProxy } from './TemporalMineProxy';
import { TemporalMineStringTable as T } from './TemporalMineStringTable';

const FUN = GameFunNumber.TEMPORAL_MINE;
const RESULT_SECONDS = 10;
const COLLECTED = 4;
/** The clocks differ a little: an ore that should be done is asked for again. */
const AGAIN_MS = 1000;
/** After a fight the screen changes back first. */
const REOPEN_FRAMES = 30;

export const TemporalMineEName = {
  refreshUI: CoreEName.getNext(),
  /** A quality was rolled for the next ore. */
  rolled: CoreEName.getNext(),
  collected: CoreEName.getNext(),
};

/** The ore mine: one's own ore, whom one can rob, and who needs help. */
export class TemporalMineLogic extends ModuleBase {
  readonly proxy = new TemporalMineProxy(this);
  protected override readonly icon = FUN;
  override readonly dots = new Dots(FUN, { ready: () => this.isReady, dig: () => !this.myOre && this.digTimes > 0 }, TemporalMineEName.refreshUI);

  oreSlots: readonly TemporalMineSlotInfo[] = [];
  myOre: TemporalMineSlotInfo | undefined;
  logInfos: readonly TemporalMineLogInfo[] = [];
  lootInfos: readonly TemporalMineLootInfo[] = [];
  helpInfos: readonly TemporalMineHelpInfo[] = [];
  /** What is left of the day. */
  lootTimes = 0;
  digTimes = 0;
  refreshTimes = 0;
  helpTimes = 0;
  /** Rolled for the next ore, 1 to 4; -1 for none. */
  prepareQuality = -1;

  private completion = -1;
  /** What the fight that is on brings if it is won, and its record if it is for the own ore. */
  private fightRewards: DungeonResult['rewards'] = [];
  private reverted = 0;
  private readonly fight = new FightMap({
    map: MapIdConst.TEMPORALMINE_MAP,
    leave: () => this.toLeave(),
    come: () => Logics.autoFightLogic.star(),
    gone: () => frames.once(REOPEN_FRAMES, this, () => DialogUtils.show(FUN)),
  });

  protected override registerUI(): void {
    DialogUtils.register(FUN, 'temporalmine.TemporalMineDialog');
  }

  protected override registerProxy(): void {
    Logics.temporalmineLogic = this;
  }

  override loginOk(): void { this.fight.follow(); }

  protected override newDay(): void { this.toQueryOreSlotInfo(); }
  override onMapChanged(): void { this.fight.follow(); }

  /** A server may speak of digging until the ore is taken: it is done when no time is left. */
  get isDigging(): boolean { return this.myOre?.isDigging === 1 && this.myOre.completeTimeLeft > 0; }
  get isReady(): boolean { return this.myOre !== undefined && !this.isDigging; }
  get oreQuality(): number { return this.myOre?.quality ?? 0; }
  get oreTimes(): number { return this.myOre?.times ?? 1; }

  // ---- requests

  /** Slots, the own ore and whom one can rob come behind the counts, and whenever they change. */
  toQueryOreSlotInfo(): void { this.proxy.toQueryNums(); }
  toPrepareDigging(): void { this.proxy.toPrepareDigging(); }
  /** What is left of the day the server tells when asked. */
  toRefreshOre(): void {
    once(() => {
      this.proxy.toRefresh();
      this.toQueryOreSlotInfo();
    });
  }

  toDig(): void { this.proxy.toDig(); }
  toGainReward(): void { once(() => this.proxy.toGainReward()); }
  toQueryLog(): void { this.proxy.toQueryLog(); }
  toQueryHelpList(): void { this.proxy.toQueryHelpList(); }
  toLeave(): void { this.proxy.toLeave(); }

  toLoot({ playerID, quality, times }: TemporalMineLootInfo): void {
    goFight([], () => {
      this.prepare([{ item: ORE_LOOT_BY_QUALITY[quality][0], num: amountOf(ORE_LOOT_BY_QUALITY, quality, times) }]);
      this.proxy.toLoot(playerID);
    });
  }

  /** Fights a robber: for the own ore, or for another one's. What was won back of the own one comes by itself. */
  toHelpOrRevert({ playerID, id }: TemporalMineHelpInfo): void {
    const [item, num] = ORE_TAKEBACK_HELP_EXTRA;
    goFight([], () => {
      this.prepare([{ item, num }], playerID === Game.player.id ? id : 0);
      this.proxy.toHelpUser(playerID, id);
    });
  }

  /** Asks others to win the own ore back. */
  toSendHelp({ id }: TemporalMineHelpInfo): void {
    this.proxy.toSendHelp(id);
    Logics.messageLogic.showSystemTips(T.called);
  }

  private prepare(rewards: DungeonResult['rewards'], reverted = 0): void {
    this.fightRewards = rewards;
    this.reverted = reverted;
  }

  // ---- what the server tells

  onQueryDiggingInfo(loots: number, digs: number, refreshes: number, helps: number): void {
    this.lootTimes = loots;
    this.digTimes = digs;
    this.refreshTimes = refreshes;
    this.helpTimes = helps;
    this.changed();
  }

  onQueryOreSlotInfo(text: string): void {
    this.oreSlots = readMine('slot', text);
    this.changed();
  }

  onQueryMyOreSlotInfo(text: string): void {
    const [mine] = readMine('slot', text);
    // An ore has a quality: without one it tells that there is none.
    this.myOre = mine?.quality ? mine : undefined;
    Common.timMgr.clearTask(this.completion);
    const { timMgr } = Common;
    if (this.isDigging)
      this.completion = timMgr.setMoment(
        this,
        this.toQueryOreSlotInfo,
        mine.completeTimeStamp > timMgr.serverTime ? mine.completeTimeStamp : timMgr.serverTime + AGAIN_MS,
      );
    this.changed();
  }

  onQueryLootList(text: string): void {
    this.lootInfos = readMine('loot', text);
    this.changed();
  }

  onQueryHelpList(text: string): void {
    this.helpInfos = readMine('help', text);
    this.changed();
  }

  onQueryLogs(text: string): void {
    this.logInfos = readMine('log', text);
    this.changed();
  }

  onPrepareQuality(quality: number): void {
    this.prepareQuality = quality || -1;
    Common.evtMgr.dispatch(TemporalMineEName.rolled);
  }

  onDigFeedback(): void {
    this.prepareQuality = -1;
    this.toQueryOreSlotInfo();
  }

  onGainRewardFeedback(text: string): void {
    const result = Number(text.split('-')[0]);
    if (result === COLLECTED) {
      Common.evtMgr.dispatch(TemporalMineEName.collected);
      return this.toQueryOreSlotInfo();
    }
    const [general, ...known] = T.GAINREWARD_ERROR_STRING;
    Logics.messageLogic.showMouseTips(known[result - 1] ?? `${general}${result}`);
  }

  onLootNotify(_record: number): void {
    Logics.messageLogic.showSystemTips(T.wasLooted);
    this.toQueryOreSlotInfo();
    this.toQueryHelpList();
  }

  /** A fight could not begin: the server tells it by numbers of its own, and no try is lost. */
  onBattleError(...codes: readonly number[]): void {
    const code = codes.filter(Boolean).join('-');
    Logics.messageLogic.showSystemTips(code ? `${T.noFight} (${code})` : T.noFight);
    this.prepare([]);
    if (this.fight.isIn) this.toLeave();
    this.toQueryOreSlotInfo();
  }

  onBattleResult(result: number): void {
    this.fight.isDecided = true;
    const hasWon = result === WON;
    if (hasWon && this.reverted) once(() => this.proxy.toGainTakebackReward(this.reverted));
    openShared(hasWon ? 'DupoverSuccessPanel' : 'DupoverFailPanel', {
      id: 0, rewards: hasWon ? this.fightRewards : [], usedSeconds: 0, times: 1, seconds: RESULT_SECONDS, then: 'leave', go: () => this.toLeave(),
    } satisfies DungeonResult);
    this.prepare([]);
  }

  onGainTakeback(): void {
    Logics.messageLogic.showSystemTips(StringUtils.format(T.wonBack, moneyText(amountOf(ORE_TAKEBACK_BY_QUALITY, this.oreQuality, this.oreTimes))));
    this.toQueryHelpList();
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(TemporalMineEName.refreshUI);
  }
}

export const temporalMineLogic = new TemporalMineLogic();

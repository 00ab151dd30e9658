import { CoreEName } from '#core/EName';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { DuplicateExitButton, mapTrace } from '#game/dungeon/mapPanels';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { beginStay, endStay, leaveStay, mayLeave } from '#game/map/stay';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { once } from '#game/net/once';
import { can, type Refusal } from '#game/shop/costs';
import { TimeUtils } from '#game/utils/TimeUtils';
import { travelsFirst } from '#game/map/mountainSea';
import { DAY_CHALLENGES, type Floor, floors, GOD_RANKING, isTaken } from './floors';
import { ShanHaiDupProxy } from './ShanHaiDupProxy';
import { ShanHaiDupStringTable as T } from './ShanHaiDupStringTable';

const KEEPER = 113;
const SERVERS = 3;
/** So often the player asks how the god before him fares. */
const WATCHES_MS = 3000;
/** What a challenge has brought may be told after its end; else it is asked for. */
const PAYS_MS = 2000;
/** The ids of the gods' maps end with their floors. */
const FLOOR_DIGITS = 100;

export const ShanHaiDupEName = {
  /** Progress, tries, prizes or who has broken a shield. */
  changed: CoreEName.getNext(),
  ranked: CoreEName.getNext(),
};

/** Ten floors of sleeping gods, whom all servers fight together. */
export class ShanHaiDupModule extends ModuleBase {
  readonly proxy = new ShanHaiDupProxy(this);
  override readonly dots = new Dots(GameFunNumber.SHANHAIGOD, {
    prizes: () => floors.rows().filter(({ id }) => this.isCanGetAward(id)).map(({ id }) => id),
    challenge: () => this.curLeftChallenges > 0,
  });

  curLeftChallenges = 0;
  curfinishFloor = 0;
  /** Life left on the god of the next floor. */
  curLifeProg = 0;
  /** The player's own challenge: when he is put out, his floor, and whether its shield is broken. */
  exitMapTime = 0;
  curChallengeFloor = 0;
  isPoDun = false;
  /** Who has broken the shield of each floor, from 0. */
  readonly breakShieldPlayers: (string | undefined)[] = [];
  /** The best servers. */
  rankInfoArrs: readonly RankRecord[] = [];
  private flags = 0;
  private watching = -1;
  /** A challenge has begun, and nobody has told yet what it has brought. */
  private isUnpaid = false;

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.SHANHAIGOD, 'shanhaidup.ShanHaiDupDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.shanhaigodchange, this.toMainLand);
    this.listen(ModuleEvent.rank_info, this.onRanking);
  }

  protected override newDay(): void {
    this.proxy.query();
    this.proxy.queryServerInfo();
    this.proxy.queryBreakShield();
    this.onMapChanged();
  }

  /** On a god's map: what is left of him and of the time, and the way out. */
  override onMapChanged(): void {
    const isInside = Logics.mapLogic.isInShanHaiGodMap();
    const hasLeft = this.watching >= 0 && !isInside;
    if (this.watching < 0 && isInside) {
      this.isUnpaid = true;
      // He begins to fight once nothing lies over the god.
      Common.dlgMgr.closeAll(Logics.mapLogic.leftAtMs);
    }
    Common.timMgr.clearTask(this.watching);
    this.watching = isInside ? Common.timMgr.setInterval(this, this.watch, WATCHES_MS) : -1;
    if (hasLeft) Common.timMgr.setTimeout(this, this.askForPrize, PAYS_MS);
    if (isInside) {
      this.watch();
      beginStay(this, {
        leave: () => this.proxy.leaveMap(),
        givesUp: () => (Logics.mapLogic.mapId % FLOOR_DIGITS > this.curfinishFloor ? T.goesOn : undefined),
      });
      DuplicateExitButton.show(this, () => leaveStay());
      mapTrace.show(this, 'shanhaidup.ShanHaiDupTraceView');
    } else {
      DuplicateExitButton.hide(this);
      endStay(this);
      mapTrace.hide(this);
    }
  }

  private watch(): void {
    this.proxy.queryTime();
    this.proxy.queryServerInfo();
  }

  private askForPrize(): void {
    if (this.isUnpaid && this.watching < 0) this.proxy.challengePrizeShow();
    this.isUnpaid = false;
  }

  get maxFLoor(): number { return floors.rows().length; }
  isHaveGetAward(floor: number): boolean { return isTaken(this.flags, floor); }
  isCanGetAward(floor: number): boolean { return floor <= this.curfinishFloor && !this.isHaveGetAward(floor); }
  /** All gods are awake: challenges that are left can be turned into prizes. */
  get hasChallengePrize(): boolean { return this.curfinishFloor >= this.maxFLoor && this.curLeftChallenges > 0; }

  /** How much life a floor's god has left, from 0 to 1. */
  lifeOf({ id, bosstype }: Floor): number {
    if (id !== this.curfinishFloor + 1) return id <= this.curfinishFloor ? 0 : 1;
    return Math.min(1, this.curLifeProg / (monstertype.row(bosstype)?.maxlife ?? 1));
  }

  /** The god's shield stands. */
  isShielded({ id, needlev }: Floor): boolean { return Boolean(needlev) && id > this.curfinishFloor && !this.breakShieldPlayers[id - 1]; }

  prizesOf(set: number): Reward[] {
    return Logics.commonduplicateLogic.getPriceInMonsterFallJson(set).map(({ itemtype, mindrop }) => ({ item: itemtype, num: mindrop }));
  }

  // ---- presses

  /** Why a floor cannot be challenged. */
  refusal(floor: number): Refusal | undefined {
    if (floor <= this.curfinishFloor) return T.floorPassed;
    if (floor > this.curfinishFloor + 1) return T.floorBelowFirst;
    return this.curLeftChallenges > 0 ? undefined : T.noAttemptsLeft;
  }

  /** To the mountain sea, and there to somebody who keeps a door. */
  private toMainLand(keeper: number): void {
    if (!mayLeave(() => this.toMainLand(keeper))) return;
    Logics.driverLogic.take('hand');
    this.proxy.enterMainLand(keeper);
  }

  toChallenge(floor: number): void {
    if (!travelsFirst(KEEPER)) goFight([() => this.refusal(floor), fightChecks.alive, fightChecks.mayFly], () => {
      this.proxy.enterMap();
      // It uses up a try.
      this.proxy.query();
    });
  }

  awardKillPrize({ id, killprize }: Floor): void {
    if (!this.isCanGetAward(id) || !can(fightChecks.room(cellsFor(this.prizesOf(killprize)))(), 'tell')) return;
    once(() => this.proxy.awardKillPrize(id - 1));
    this.proxy.query();
  }

  /** Turns challenges that are left into prizes. */
  awardChallengePrize(): void {
    once(() => this.proxy.awardChallengePrize());
    this.proxy.query();
    this.isUnpaid = true;
    Common.timMgr.setTimeout(this, this.askForPrize, PAYS_MS);
  }

  queryRank(): void {
    Logics.rankLogic.requestRankData(GOD_RANKING, 1, SERVERS);
    Logics.rankLogic.requestMyRank(GOD_RANKING);
  }

  // ---- what the server tells

  onOwn(used: number, flags: number): void {
    this.curLeftChallenges = Math.max(0, DAY_CHALLENGES - used);
    this.flags = flags;
    const { commonLogic } = Logics;
    commonLogic.shanhaigodChallengeTime = used;
    commonLogic.shanhaigodLeftTime = this.curLeftChallenges;
    this.tell();
  }

  onProgress(cleared: number, life: number): void {
    // The gods sleep again.
    if (cleared < this.curfinishFloor) this.breakShieldPlayers.length = 0;
    this.curfinishFloor = cleared;
    this.curLifeProg = life;
    this.tell();
  }

  onRun(time: number, floor: number, isBroken: boolean): void {
    this.exitMapTime = time ? TimeUtils.millSecondByTimeString(time, 'YYYYMMDDhhmmss') : 0;
    this.curChallengeFloor = floor;
    this.isPoDun = isBroken;
    if (isBroken && floor && !this.breakShieldPlayers[floor - 1]) this.proxy.queryBreakShield();
    this.tell();
  }

  /** "item-amount|" for each thing that was won. */
  onPrize(text: string): void {
    this.isUnpaid = false;
    const won = text.split('|').filter(Boolean);
    if (won.length) openShared('CommonAwardDialog', won);
  }

  /** "floor-name", with "|" between them. */
  onBreakers(text: string): void {
    this.breakShieldPlayers.length = 0;
    for (const entry of text.split('|').filter(Boolean)) {
      const at = entry.indexOf('-');
      this.breakShieldPlayers[Number(entry.slice(0, at)) - 1] = entry.slice(at + 1);
    }
    this.tell();
  }

  /** Somebody has broken the shield of the floor that is being fought. */
  onNewBreaker(name: string): void {
    this.breakShieldPlayers[this.curfinishFloor] = name;
    this.isPoDun = true;
    this.tell();
  }

  private onRanking(type: number, records: readonly RankRecord[]): void {
    if (type !== GOD_RANKING) return;
    this.rankInfoArrs = records;
    Common.evtMgr.dispatch(ShanHaiDupEName.ranked);
  }

  private tell(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(ShanHaiDupEName.changed);
  }
}

export const shanHaiDupModule = new ShanHaiDupModule();

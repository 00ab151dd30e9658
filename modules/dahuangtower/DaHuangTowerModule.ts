import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { dungeon, DungeonEName } from '#game/dungeon/dungeon';
import { fightChecks } from '#game/dungeon/goFight';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { TimeUtils } from '#game/utils/TimeUtils';
import { DaHuangTowerStringTable as T } from './DaHuangTowerStringTable';
import { bigPrizes, DHTowerConst as C, isTaken, placesOnPage, ROAD, RoadAct, roadHours, TENTHS } from './road';

/** What the road holds grows all the time: it is asked for again a minute after it was last told. */
const queryDur = 60_000;
/** Who comes this far with this task of the story done learns the treasure's skills before he climbs on. */
const LESSON = { floors: 3, task: 4228 } as const;

export const DaHuangTowerEName = {
  /** Floors, prizes or the pass have changed. */
  updateView: CoreEName.getNext(),
  /** There is more or less of what grows by the hour. */
  showFlyExp_Yuanbao: CoreEName.getNext<[kind: 1 | 2]>(),
};
/** What that is. */
export const Growing = { exp: 1, ingots: 2 } as const;

/** The road to the gods: floor after floor by itself, prizes that grow by the hour, one more on each third floor, and a pass for what lies aside. */
export class DaHuangTowerModule extends ModuleBase {
  readonly floors = dungeon(ROAD, {
    // What a floor has laid aside, too.
    asks: ['toQueryDuplicateCheckPointNum', () => this.toQueryInfo()],
    trace: 'dahuangtower.DaHuangTowerTracePannel',
    won: { view: 'dahuangtower.DaHuangTowerNextView', seconds: 3, then: 'next' },
    lost: { view: 'dahuangtower.DaHuangTowerExitView' },
    refusal: (floor) => this.refusalOf(floor),
  });
  override readonly dots = new Dots(F.DAHUANGTOWER, {
    time: () => this.timeExp + this.timeZuanshi > 0,
    big: () => placesOnPage.filter((place) => this.canTakeBig(10 * this.bigPrizePage + place)),
    next: () => !this.checkDuplicateMax() && !this.floors.unmet(this.difficuty + 1),
    pass: () => this.battlePassLev < C.ZLMaxLev && !this.passRefusal(),
    saved: () => this.battlePassLev > 0 && this.saveYuanBao + this.saveSuiPian > 0,
  }, DaHuangTowerEName.updateView);

  timeExp = 0;
  timeZuanshi = 0;
  bigPrizePage = 1;
  /** Nothing until the server has told: how far he is may be told before. */
  private bigPrizeMask: number | undefined;
  battlePassLev = 0;
  battlePassBuyNum = 0;
  saveYuanBao = 0;
  saveSuiPian = 0;
  private queryTimer = -1;
  /** The player has asked for his pass: the server's answer is still to come. */
  private asksForPass = false;

  protected override registerUI(): void {
    this.floors.register();
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.fengshenroad_msgback, this.onMsgBack);
    // Tokens are sold.
    this.listen(ModuleEvent.dailyRecharge, this.toQueryInfo);
    this.listen(DungeonEName.progress, (type) => {
      if (type !== ROAD) return;
      this.changed();
      if (this.pausesForSkills) Common.dlgMgr.getDialogByName('dahuangtower', 'DaHuangTowerNextView')?.close();
    });
  }

  override loginOk(): void {
    this.floors.query();
    // After a new start of the page the player stands there already.
    if (!this._isLoginOk) this.onMapChanged();
  }

  /** On the road the player fights by himself, whatever its maps say. */
  override onMapChanged(): void {
    if (Logics.mapLogic.isDaHuangTowerFengShenMap()) Logics.autoFightLogic.star();
  }

  // ---- questions

  /** The highest floor that was won. */
  get difficuty(): number { return this.floors.cleared; }
  checkDuplicateMax(): boolean { return this.difficuty >= this.floors.count; }
  get pausesForSkills(): boolean {
    return this.difficuty === LESSON.floors && Logics.taskLogic.isTaskFinished(LESSON.task) && Logics.mapLogic.isDaHuangTowerFengShenMap();
  }

  /** The table ends before the page that the server tells: all were taken. */
  checkAllFinish(): boolean { return !bigPrizes.row(10 * this.bigPrizePage + 1); }
  isBigTaken(key: number): boolean { return this.checkAllFinish() || isTaken(this.bigPrizeMask ?? 0, key % 10); }

  canTakeBig(key: number): boolean {
    const row = bigPrizes.row(key);
    return row !== undefined && this.bigPrizeMask !== undefined && row.needfloor <= this.difficuty && !this.isBigTaken(key);
  }

  /** What an hour brings once a floor is won. */
  hourOf(floor: number): { exp: number; diamonds: number } { return roadHours.row(floor) ?? { exp: 0, diamonds: 0 }; }

  private refusalOf(floor: number): Refusal | undefined { return this.floors.isMet(floor) ? fightChecks.room(1)() : T.cannotFight; }

  /** The tokens that the next level of the pass still lacks. */
  passRefusal(): Refusal | undefined {
    return shortOf([{ item: C.ZLId, num: C.ZLNeedNum[this.battlePassLev] ?? 0 }]);
  }

  // ---- presses

  toFight(): void {
    if (can(this.checkDuplicateMax() ? T.allWon : undefined, 'tell')) this.floors.fight(this.difficuty + 1, [fightChecks.alive]);
  }

  toQueryInfo(): void { Game.commander.msgAction.fengshenRoad_Send(RoadAct.query); }
  /** Experience and ingots need no room. */
  toAwardTime(): void { if (this.dots.has('time')) once(() => Game.commander.msgAction.fengshenRoad_Send(RoadAct.time)); }
  toAwardBigPrize(key: number): void { if (this.canTakeBig(key)) this.claim(RoadAct.bigPrize, key); }
  /** Tells whether it was asked for. */
  toAwardSavePrize(): boolean { return this.claim(RoadAct.saved); }

  private claim(act: number, key = 0): boolean {
    if (!Logics.itemLogic.checkPackageCount(1, 'tell')) return false;
    once(() => Game.commander.msgAction.fengshenRoad_Send(act, key));
    return true;
  }

  toUpLevBattlePass(): void {
    if (this.battlePassLev >= C.ZLMaxLev || !can(this.passRefusal(), 'tell')) return;
    this.asksForPass = this.battlePassLev === 0;
    once(() => Game.commander.msgAction.fengshenRoad_Send(RoadAct.raise));
  }

  // ---- what the server tells

  /** "-|moment|EXP|ingots|hours|taken|page|bought|pass|KNB|shards" */
  private onMsgBack(text: string): void {
    const [, at = 0, exp = 0, zuanshi = 0, , mask = 0, page = 1, bought = 0, pass = 0, knb = 0, shards = 0] = text.split('|').map(Number);
    const grown = [...(exp === this.timeExp ? [] : [Growing.exp]), ...(zuanshi === this.timeZuanshi ? [] : [Growing.ingots])];
    const isNewPass = this.asksForPass && pass > 0;
    this.timeExp = exp;
    this.timeZuanshi = zuanshi;
    this.bigPrizeMask = mask;
    this.bigPrizePage = page;
    this.battlePassBuyNum = bought;
    this.battlePassLev = pass;
    this.saveYuanBao = Math.floor(knb / TENTHS);
    this.saveSuiPian = Math.floor(shards / TENTHS);
    Common.timMgr.clearTask(this.queryTimer);
    const wait = at ? TimeUtils.millSecondByTimeString(at, 'YYYYMMDDhhmmss') + queryDur - Common.timMgr.serverTime : 0;
    this.queryTimer = wait > 0 ? Common.timMgr.setTimeout(this, () => this.toQueryInfo(), wait) : -1;
    this.changed();
    for (const kind of grown) Common.evtMgr.dispatch(DaHuangTowerEName.showFlyExp_Yuanbao, kind);
    if (!isNewPass) return;
    this.asksForPass = false;
    Common.dlgMgr.getDialogByName('dahuangtower', 'DHTowerZhanLingDialog')?.close();
    Common.dlgMgr.openByName('dahuangtower', 'DHTowerGetZLDialog');
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(DaHuangTowerEName.updateView);
  }
}

export const towerModule = new DaHuangTowerModule();

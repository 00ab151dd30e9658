import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { goAfter } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { npcs } from '#game/actors/actorTables';
import { once } from '#game/net/once';
import { levels } from '#game/player/levels';
import { can } from '#game/shop/costs';
import { bringsExp } from '#game/task/levelWays';
import { FightStringTable as T } from './FightStringTable';
import { FREE_DOUBLES, GM_LEVEL, KILL_NPC, KillAct, KING_CARD, tasksAtOnce } from './rules';

/** So long the window stands open before the next task is taken or handed in. */
const WAITS_MS = 5000;
/** When nothing has moved for so long, the way is tried again, a few times. */
const IDLE_MS = 5000;
const TRIES = 3;
/** The privilege that brings him to monsters of the map on which he is. */
const FLIES_FROM = 2;
/** Free cells that a prize may need. */
const CELLS = 2;

export const EyeryDayTaskEName = { refreshUI: CoreEName.getNext() };

/** Twenty kill tasks a day, from one man in town. They can run by themselves, until the player takes over. */
export class EyeryDayTaskModule extends ModuleBase {
  sumnum = 0;
  daynum = 0;
  /** Free doubles that are left today. */
  freedubblenum = 0;
  private oncenum = 0;
  /** Whether tasks were finished at once today. */
  vipgetnum = 0;
  /** The monster of the task in hand; 0 without one. */
  needmonster = 0;
  killnum = 0;
  maxkill = 0;
  expboolnum = 0;
  /** When it takes or hands in the next one; 0: it is at something else. */
  actsAtMs = 0;
  private timer = -1;
  private watch = -1;
  private tries = 0;

  /** The window of all that is hunted for a prize. */
  readonly hub = hub(F.VLTASK, (lent) => [{ fun: F.VLTASK, name: T.title, page: 'vltask.VLTaskView', dot: () => this.dots.any }, ...lent]);
  override readonly dots = new Dots(F.VLTASK, { done: () => this.isnowtaskok });

  get isok(): boolean { return this.sumnum > 0 && this.daynum >= this.sumnum; }
  get istask(): boolean { return this.needmonster !== 0; }
  /** It runs by itself. */
  get isauto(): boolean { return Logics.driverLogic.driver === 'hunt'; }
  get isnowtaskok(): boolean { return this.istask && this.killnum >= this.maxkill; }
  get canDouble(): boolean { return this.freedubblenum > 0 || Logics.commonLogic.gmlev >= GM_LEVEL; }
  get atOnce(): number { return tasksAtOnce(Logics.commonLogic.gmlev, Logics.vipCardLogic.hasCard(KING_CARD), this.sumnum - this.daynum); }
  getExpCount(): number { return levels.row(Game.player.level)?.standardexp ?? 0; }

  protected override registerUI(): void { this.hub.register('vltask.EveryDayTaskDialog'); }
  protected override registerEvent(): void {
    this.listen(ModuleEvent.vlqueryinfo, this._OnqueryInfo);
    bringsExp(F.VLTASK, () => (this.isok ? 0 : this.getExpCount()));
    this.listen(ModuleEvent.openvltask, this.onVisit);
  }

  protected override newDay(): void { this.query(); }

  query(): void { for (const act of [KillAct.day, KillAct.current, KillAct.pool]) proxy.ask(act); }

  // ---- by hand

  /** Takes a task, or hands it in; who is elsewhere is led to the man first. */
  getTask(): void { if (this.isThere()) once(() => proxy.ask(KillAct.take)); }
  getAward(isDouble: boolean): void {
    if (!can(isDouble && !this.canDouble ? T.noDoubles : undefined, 'tell') || !this.isThere()) return;
    if (Logics.itemLogic.checkPackageCount(CELLS, 'tell')) once(() => proxy.ask(KillAct.award, Number(isDouble)));
  }

  /** From here on the player goes himself. */
  fight(): void {
    this.stop();
    this.toFight();
  }

  finishAtOnce(): void {
    this.stop();
    if (can(this.atOnceRefusal(), 'tell') && Logics.itemLogic.checkPackageCount(CELLS, 'tell')) once(() => proxy.ask(KillAct.atOnce));
  }

  private atOnceRefusal(): string | undefined {
    if (!this.atOnce) return T.needsPrivilege;
    return this.vipgetnum ? T.usedUp : undefined;
  }

  takePool(): void { if (can(Logics.commonLogic.gmlev < GM_LEVEL ? T.poolLocked : undefined, 'tell')) once(() => proxy.ask(KillAct.takePool)); }

  /** Leads to the task's monsters. Whether there are any. */
  toFight(): boolean {
    const place = Game.jsons.getMonsterLocation(this.needmonster);
    if (!place) return false;
    // Who has got in there is not led away from its bosses.
    if (!can(Logics.mapLogic.isshengshoudian() ? T.inTemple : undefined, 'tell')) return true;
    this.closeWindow();
    this.announce(place.mapid);
    // On their own map too, but for one who runs by himself without the privilege.
    if (this.isauto) Logics.taskLogic.getAutoTask.autoHunt(this.needmonster, place.mapid !== Logics.mapLogic.mapId || Logics.commonLogic.gmlev >= FLIES_FROM);
    else goAfter(this.needmonster, { map: place.mapid, fly: () => this.fly(place.mapid) });
    return true;
  }

  private fly(map: number): boolean {
    const { autoFightLogic, fightBossLogic, mapLogic } = Logics;
    const flies = fightBossLogic.leadToCamp(this.needmonster, map);
    if (!flies && map === mapLogic.mapId) autoFightLogic.meet(this.needmonster);
    return flies;
  }

  private isThere(): boolean {
    if (Logics.npcLogic.isBeside(KILL_NPC)) return true;
    this.visit();
    return false;
  }

  private visit(): void {
    this.closeWindow();
    this.announce(npcs.row(KILL_NPC)?.mapid);
    Logics.autoFightLogic.stop();
    Logics.taskLogic.getAutoTask.autoVisit(KILL_NPC, this.isauto ? 'hunt' : 'hand');
  }

  /** The coming change of the map is none of the player's. */
  private announce(map?: number): void {
    if (map !== Logics.mapLogic.mapId) Logics.commonLogic.isvlfly = true;
  }

  private get window() {
    const window = Common.dlgMgr.getDialogByName('vltask', 'EveryDayTaskDialog');
    return window?.isPopup ? window : undefined;
  }

  private closeWindow(): void {
    if (this.window) Common.dlgMgr.close(this.window);
  }

  // ---- by itself

  start(): void {
    if (this.isauto) return;
    Logics.driverLogic.take('hunt', () => this.onLost());
    this.tries = 0;
    this.watch = Common.timMgr.setInterval(this, this.tryAgain, IDLE_MS);
    this.goOn();
    this.publish();
  }

  stop(why?: string): void {
    if (this.isauto && why) Logics.messageLogic.showSystemTips(why);
    Logics.driverLogic.leave('hunt');
  }

  /** It has been stopped, or somebody else leads the role. */
  private onLost(): void {
    this.wait(false);
    Common.timMgr.clearTask(this.watch);
    this.publish();
  }

  private goOn(): void {
    if (!this.isauto) return;
    this.wait(false);
    if (this.istask && !this.isnowtaskok) {
      if (!this.toFight()) this.stop(T.unknown);
    } else if (this.isok && !this.istask) this.stop(T.done);
    else if (Logics.npcLogic.isBeside(KILL_NPC)) this.onVisit();
    else this.visit();
  }

  /** The player has come to the man who gives the tasks. */
  private onVisit(): void {
    const { driverLogic, npcLogic } = Logics;
    const open = (): void => void DialogUtils.show(F.VLTASK, F.VLTASK);
    if (!this.isauto) {
      // What the player has opened on his way stays before him.
      if (!this.window) driverLogic.whenFree('open', () => { if (npcLogic.isBeside(KILL_NPC)) open(); });
      return;
    }
    this.wait(true);
    // It goes on without its window: the player reads in another one, or writes.
    if (!driverLogic.isHeld('open')) open();
  }

  private wait(isOn: boolean): void {
    Common.timMgr.clearTask(this.timer);
    this.actsAtMs = isOn ? Common.timMgr.serverTime + WAITS_MS : 0;
    if (isOn) this.timer = Common.timMgr.setTimeout(this, this.act, WAITS_MS);
  }

  private act(): void {
    if (Logics.driverLogic.isHeld('choose')) return this.wait(true);
    this.actsAtMs = 0;
    if (this.isnowtaskok) this.getAward(this.canDouble);
    else if (!this.istask) this.getTask();
  }

  /** The player was held up: there was no way, his pack is full. Who has fallen goes on once he is up again, unless that is on another map. */
  private tryAgain(): void {
    const { autoFightLogic, driverLogic, mapLogic, taskLogic, walkLogic } = Logics;
    if (
      driverLogic.isHeld('choose') ||
      this.actsAtMs ||
      autoFightLogic.autoFighting ||
      taskLogic.getAutoTask.isProcessing ||
      mapLogic.isAutoRuning ||
      walkLogic.player?.moving
    )
      return;
    // For room in his pack he waits beside the man as long as it takes.
    const needsRoom = this.isnowtaskok && Logics.npcLogic.isBeside(KILL_NPC) && !Logics.itemLogic.checkPackageCount(CELLS);
    if (!needsRoom) this.tries += 1;
    if (this.tries > TRIES) this.stop(T.lost);
    else this.goOn();
  }

  // ---- what the server tells

  private _OnqueryInfo({ param1, param2, param3, param4, param5, param6 }: ActionAnswer): void {
    const { state: before, killnum: made, needmonster: hunted } = this;
    if (param1 === KillAct.day) {
      this.sumnum = param2;
      this.daynum = param3;
      this.freedubblenum = FREE_DOUBLES - param4;
      this.oncenum = param5;
      this.vipgetnum = param6;
    } else if (param1 === KillAct.current || param1 === KillAct.take) {
      this.needmonster = param2;
      this.killnum = param3;
      this.maxkill = param4;
    } else if (param1 === KillAct.pool) this.expboolnum = param2;
    this.publish();
    if (this.needmonster === hunted && this.killnum > made && !this.isnowtaskok) this.onKill();
    if (this.state === before) return;
    this.tries = 0;
    this.goOn();
  }

  /** Who has killed one by hand is led to the next, unless he is on his way elsewhere. */
  private onKill(): void {
    const { autoFightLogic, driverLogic, mapLogic } = Logics;
    if (driverLogic.driver === 'hand' && !driverLogic.isHeld('choose') && !autoFightLogic.autoFighting && !mapLogic.isAutoRuning)
      driverLogic.byItself(() => this.toFight());
  }

  private get state(): string { return this.isnowtaskok ? 'done' : this.istask ? 'fights' : 'none'; }

  private publish(): void {
    Logics.commonLogic.vlTaskInfo = {
      taskTotalTime: this.sumnum,
      todayFinished: this.daynum,
      taskTotalFinishedTime: this.oncenum,
      currTaskBossID: this.needmonster,
      taskCurrKill: this.killnum,
      taskCurrMaxNeed: this.maxkill,
      autoTask: this.isauto,
    } as typeof Logics.commonLogic.vlTaskInfo;
    this.dots.dataChanged();
    Common.evtMgr.dispatch(EyeryDayTaskEName.refreshUI);
  }
}

/** What a request changes and its answer does not tell. */
const changes: Readonly<Record<number, readonly number[] | undefined>> = {
  [KillAct.award]: [KillAct.day, KillAct.current, KillAct.pool],
  [KillAct.atOnce]: [KillAct.day, KillAct.current, KillAct.pool],
  [KillAct.takePool]: [KillAct.pool],
};

export const proxy = {
  ask(act: number, value = 0): void {
    const { msgAction } = Game.commander;
    msgAction.vlTaskFun(act, value);
    for (const changed of changes[act] ?? []) msgAction.vlTaskFun(changed, 0);
  },
};
export const module = new EyeryDayTaskModule();

import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { type BossRow, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { FightTarget } from '#game/fight/FightTarget';
import { hasFallen } from '#game/fight/DeathLogic';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { TransferResult } from '#game/map/TransferKind';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { StatusType } from '#game/status/StatusType';
import { isBossSort } from '#game/story/MonsterSort';
import './taskEvents';
import { PAUSE_MS } from './AutoTask';
import { Defeats } from './Defeats';
import { isAway, staysMs } from './presence';
import { leavesBosses, leavesMap } from './planOf';
import { obstacleOf } from './standstill';
import { targetsLeft, targetsOf, type TaskRow, tasks, TaskState } from './taskTables';
import { worthyMonster } from './worthyMonster';

const CHECK_MS = 5000;
/** While a chapter of the story is done and the next has not begun, everything waits longer. */
const BETWEEN_CHAPTERS_MS = 60_000;
const FIRST_MS = 500;
const NEWCOMER_MS = 3000;
const PICKUP_MS = 500;
const FIRST_PICKUP_MS = 100;
const CLICK_MS = 1000;
const IDLE_MS = 600_000;
const ARRIVAL_MS = 500;
const BOSS_ARRIVAL_MS = 300;
/** With the next map on a slow line. A flight that was refused is forgotten then. */
const FLIGHT_MS = 30_000;

/** Whom a flight leads to. */
interface Foe {
  /** A boss, or whoever is there. */
  type: number;
  /** The map where that one lives, if it is known. */
  map?: number | undefined;
  afterMs?: number;
  /** The player has sent him, and wants to see the fight. */
  isWish?: boolean;
  /** Others were faster. */
  isOver?: boolean;
}

/** Keeps a character busy whose player does nothing: with the story, or fighting where he stands. */
export class AutoTaskLogic extends LogicBase {
  /** The player counts as there. */
  isOperate = true;
  private readonly openingComes = new AwaitedAnswer();
  private readonly opening = new SingleView('task', 'FirstTaskPanel', (view) => {
    this.openingComes.came();
    Game.uiSprite.addChild(view);
  });
  /** A newcomer has been told where the story begins. */
  private hasBegun = false;
  private lastClickMs = 0;
  private delay = -1;
  private checks = -1;
  private pickup = -1;
  readonly defeats = new Defeats();
  private resumesAtMs = 0;
  /** What held the main task back when he last looked for something to do: the player has been told. */
  private known = '';
  private readonly flight = new AwaitedAnswer(undefined, FLIGHT_MS);
  /** Whom the player fights there. */
  private foe: Foe = { type: FightTarget.anybody };

  override loginOk(): void {
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_DEFEATS);
    if (this._isLoginOk) return;
    this.lastClickMs = Common.timMgr.serverTime;
    stage.on(Events.mouseDown, this, this.onClick);
    Common.evtMgr.listen(hasFallen, this, this.onFallen);
    Common.evtMgr.listen(ModuleEvent.StartAutoHang, this, this.hangout);
    Common.evtMgr.listen(ModuleEvent.answerwildbossinfo, this, this.answerBossInfo);
    Common.evtMgr.listen(ModuleEvent.msgTransferSuccessedChangeMap, this, this.onArrived);
    if (!Game.firstLogin) this.startIn(FIRST_MS);
  }

  override onMapChanged(): void {
    if (this.flight.isAwaited && this.foe.isWish && this.isBesideFoe) Common.dlgMgr.closeAll(Logics.mapLogic.leftAtMs);
    // The player flies within that map and comes back to it, too.
    if (this.hasBegun || !Game.firstLogin || Logics.mapLogic.mapId !== MapIdConst.FIRST_MAP) return;
    this.hasBegun = true;
    this.startIn(NEWCOMER_MS);
    this.openingComes.ask();
    this.opening.show();
  }

  /** A newcomer reads where he is. */
  get isBeginning(): boolean { return this.opening.shown !== undefined; }

  /** A chapter of the story is done and has no next one yet. */
  isAutoTask(): boolean {
    const { taskLogic } = Logics;
    const { currentMainTask: task } = taskLogic;
    return Boolean(task?.schedule) && taskLogic.isTaskFinished(task!.id);
  }

  openAutoTask(): void {
    Logics.driverLogic.take('story');
    this.startIn(this.isAutoTask() ? BETWEEN_CHAPTERS_MS : PAUSE_MS);
    this.startChecks();
    Logics.autoFightLogic.star();
    Logics.taskLogic.setAutoTaskState(true);
    this.autoFindTaskToDoLowLevel();
  }

  closeAutoTask(): void {
    this.stopTimers();
    Logics.autoFightLogic.stop();
    Logics.taskLogic.stopAutoTask();
    Logics.taskLogic.setAutoTaskState(false);
  }

  /** The player is at work himself: it goes on when he has stopped. */
  cancelAutoTaskLowLevel(): void {
    this.stopTimers();
    this.startIn(this.isAutoTask() ? BETWEEN_CHAPTERS_MS : PAUSE_MS);
  }

  /** The player presses his task: that is no work of his own that would have to be waited for. */
  endPause(): void {
    Common.timMgr.clearTask(this.delay);
    this.delay = -1;
    this.startChecks();
  }

  /** The player strikes himself. Against those whom his next task wants it is the story's; the assistant and the day's kills he only helps. */
  fightByHand(): void {
    if (!Logics.driverLogic.isAtWork && !this.taskHere()) Logics.driverLogic.take('hand');
  }

  /** What he is at, or does next, if it wants somebody beaten on this map. */
  private taskHere(): TaskRow | undefined {
    const { mapLogic, taskLogic } = Logics;
    return [tasks.row(taskLogic.execTaskID), this.nextTask].find((row): row is TaskRow => {
      const info = row ? taskLogic.progressOf(row.id) : null;
      return info !== null && targetsLeft(row!, info).some(({ kind }) => Game.jsons.getMonsterLocation(kind)?.mapid === mapLogic.mapId);
    });
  }

  private onFallen(): void {
    const { deathLogic, mapLogic, taskLogic } = Logics;
    const task = this.taskHere();
    if (!task) return;
    const foes = targetsOf(task).map(({ kind }) => monstertype.row(kind));
    const isBoss = mapLogic.isFightBossMap() || foes.some((foe) => isBossSort(foe?.sort ?? 0));
    this.defeats.count(task.id, isBoss, Math.max(0, ...foes.map((foe) => foe?.fightpower ?? 0)));
    if (!this.defeats.isWaiting(task.id)) return;
    // The player does not run back there.
    deathLogic.forgetCamp();
    taskLogic.stopAutoTask();
    this.known = '';
  }

  /** The main task, or while that waits for a stronger player whatever else leads on. */
  private get nextTask(): TaskRow | null {
    const { leadingOn, nextMainTask: first } = Logics.taskLogic;
    return first && this.defeats.isWaiting(first.id) ? (leadingOn.find((row) => !obstacleOf(row)) ?? first) : first;
  }

  /** A dungeon, an event or another server keeps him until he is out. Bosses whom others fight, too, keep nobody who no longer does. */
  private get isInside(): boolean {
    const { mapLogic } = Logics;
    return Game.webParam.isRemoted || (mapLogic.isDuplicate() && (mapLogic.isCopyMap() || !mapLogic.isFightBossMap()));
  }

  /** Left alone he would go on from here: with a task, or to monsters that give him what it still asks for. */
  get leadsOn(): boolean {
    const { nextMainTask: row } = Logics.taskLogic;
    if (!row || this.isInside || this.isAutoTask() || Logics.taskLogic.isTaskFinished(row.id)) return false;
    const obstacle = obstacleOf(row);
    return !obstacle || obstacle.hunts === true;
  }

  private startIn(ms: number): void {
    Common.timMgr.clearTask(this.delay);
    this.resumesAtMs = frames.time + ms;
    this.delay = Common.timMgr.setTimeout(this, () => {
      this.delay = -1;
      // He reads where the story begins, before anybody speaks.
      if (this.openingComes.isAwaited || this.opening.shown) return this.startIn(FIRST_MS);
      if (this.checks !== -1) return;
      this.startChecks();
      this.autoFindTaskToDoLowLevel();
    }, ms);
  }

  private startChecks(): void {
    Common.timMgr.clearTask(this.checks);
    this.checks = Common.timMgr.setInterval(this, this.autoFindTaskToDoLowLevel, this.isAutoTask() ? BETWEEN_CHAPTERS_MS : CHECK_MS);
  }

  private stopTimers(): void {
    Common.timMgr.clearTask(this.delay);
    Common.timMgr.clearTask(this.checks);
    Common.timMgr.clearTask(this.pickup);
    this.delay = this.checks = this.pickup = -1;
  }

  private onClick(): void {
    if (Logics.situationsLogic.isInSituation || Logics.npcLogic.isTalking) return;
    this.cancelAutoTaskLowLevel();
    const now = Common.timMgr.serverTime;
    if (now - this.lastClickMs < CLICK_MS) return;
    this.lastClickMs = now;
    this.isOperate = true;
  }

  // ---- the story goes on ----

  /** The player is looked after: now, or in a moment. */
  get isOn(): boolean { return this.checks !== -1 || this.isPaused; }

  /** The player has clicked a moment ago, or has only just come. */
  get isPaused(): boolean { return this.delay !== -1; }
  /** For so long. */
  get pauseMs(): number { return this.isPaused ? this.resumesAtMs - frames.time : 0; }

  /** Goes on with the main task, when the player is at nothing else. */
  autoFindTaskToDoLowLevel(): void {
    const { autoFightLogic, commonLogic, driverLogic, mapLogic, taskLogic, walkLogic } = Logics;
    const { nextTask: row } = this;
    const info = row ? taskLogic.progressOf(row.id) : null;
    const isFree = driverLogic.yields(row !== null && leavesBosses(row, info));
    if (!autoFightLogic.autoFight || driverLogic.isHeld('choose')) return;
    const { getAutoTask: plan } = taskLogic;
    const { isProcessing } = plan;
    if (walkLogic.player?.moving && (isProcessing || mapLogic.isAutoRuning)) return;
    if (autoFightLogic.findMapItemToPick(true)) return this.pickUpIn(PICKUP_MS);
    // He wards somebody off: else he would never be left in peace.
    if (autoFightLogic.autoFighting && autoFightLogic.autoFighttarget === FightTarget.selected) return;
    if (!row || !isFree || commonLogic.chessboardtaskauto || this.isInside || this.isAutoTask()) return;
    const other = plan.otherThan(row);
    if (other) return isProcessing && autoFightLogic.autoFighting ? undefined : taskLogic.autoTask(other.id);
    const obstacle = this.meetObstacle();
    if (obstacle && row === taskLogic.nextMainTask) return obstacle.hunts ? this.huntMeanwhile() : undefined;
    // Meanwhile he wards off whoever comes.
    if (staysMs() > 0 && leavesMap(row, info)) return;
    const isAtIt = taskLogic.execTaskID === row.id && isProcessing && autoFightLogic.autoFighting;
    const wanted = info ? targetsLeft(row, info) : [];
    const isAstray =
      autoFightLogic.autoFighting && wanted.length > 0 && Logics.targetLogic.target && !wanted.some(({ kind }) => kind === Logics.targetLogic.target!.typeId);
    if (info?.state !== TaskState.accepted || !isAtIt || isAstray) taskLogic.autoTask(row.id);
  }

  /** What holds the main task back. The player is told once. */
  private meetObstacle(): ReturnType<typeof obstacleOf> {
    const { nextMainTask: row } = Logics.taskLogic;
    const obstacle = row ? obstacleOf(row) : undefined;
    const name = obstacle ? `${row!.id} ${obstacle.why}` : '';
    if (name !== this.known) obstacle?.tell?.();
    this.known = name;
    return obstacle;
  }

  /** The player lacks a few levels, or strength, for the next task: left alone, he gains them in the fields. */
  private huntMeanwhile(): void {
    if (!Logics.taskLogic.getAutoTask.isProcessing && !Logics.autoFightLogic.autoFighting && isAway()) this.hunt();
  }

  /** To the strongest monsters in the fields that he can match. */
  hunt(): void {
    const monster = worthyMonster();
    if (monster) Logics.taskLogic.getAutoTask.autoHunt(monster);
  }

  private pickUpIn(ms: number): void {
    if (this.pickup === -1) this.pickup = Common.timMgr.setTimeout(this, this.checkPickupItem, ms);
  }

  /** Waits until the last thing won is picked up. */
  checkPickupItem(): void {
    this.pickup = -1;
    if (Logics.situationsLogic.isInSituation || Logics.autoFightLogic.findMapItemToPick()) return this.pickUpIn(PICKUP_MS);
    this.autoFindTaskToDoLowLevel();
    Logics.guideLogic.checkAllGuide();
    Common.evtMgr.dispatch(ModuleEvent.auto_task_star);
  }

  isFinishedTask(): boolean {
    return Logics.taskLogic.isTaskFinished(4223);
  }

  // ---- fighting where the player stands ----

  private hangout(): void {
    this.fightHere();
    if (Common.timMgr.serverTime - this.lastClickMs >= IDLE_MS) this.isOperate = false;
  }

  private fightHere(): void {
    const { autoFightLogic, commonLogic, distributeLogic, dropitemlogic, mapLogic, statusLogic, taskLogic } = Logics;
    if (commonLogic.gmlev < 2) {
      if (!autoFightLogic.autoFighting) autoFightLogic.star();
      return;
    }
    if ((autoFightLogic.autoFighting && this.hasTarget()) || taskLogic.isShowTimerbar) return;
    if (dropitemlogic.isAllMapItemPick()) return this.pickUpIn(FIRST_PICKUP_MS);
    if (statusLogic.hasStatus(Game.player.id, StatusType.dead) || mapLogic.isAutoRuning) return;
    const boss = commonLogic.godIslandBossRecommend;
    if (mapLogic.isGodIslandWildMap() && boss) Game.commander.godIslandBoss.toFight(boss.id);
    else if (!distributeLogic.isFunctionOpen(GameFunNumber.FIGHTBOSS) || !mapLogic.isWildBossMap()) autoFightLogic.star();
    else Common.evtMgr.dispatch(ModuleEvent.askwildbossinfo);
  }

  private hasTarget(): boolean {
    const { autoFightLogic, battleLogic, fightersLogic, hookLogic } = Logics;
    return Boolean(battleLogic.targetEnemy ?? fightersLogic.getTargetFighterInRange(hookLogic.hookRange, autoFightLogic.autoFighttarget));
  }

  /** Fights a boss who stands near, else goes to the first of those who live. */
  private answerBossInfo(bosses: readonly BossRow[]): void {
    if (!bosses.length) return;
    const { autoFightLogic, fightBossLogic, fightersLogic, hookLogic } = Logics;
    const near = bosses.find(({ id }) => fightersLogic.getTargetFighterInRange(hookLogic.hookRange, bossType(id)));
    if (near) return autoFightLogic.star(bossType(near.id));
    this.fightOnArrival(bossType(bosses[0].id), { afterMs: BOSS_ARRIVAL_MS });
    fightBossLogic.wildBoss_SameLayerFly(bosses[0].id);
  }

  /** He fights where the flight that was just asked for leads to. */
  fightOnArrival(type: number = FightTarget.anybody, more: Omit<Foe, 'type'> = {}): void {
    this.foe = { type, ...more };
    // The time of an earlier flight, that led nowhere, does not count.
    this.flight.came();
    this.flight.ask();
  }

  /** The fight to which he has flown is over: where it has not begun yet it does not. False: he has flown elsewhere since. */
  callOff(map: number): boolean {
    const isHis = this.foe.map === map && this.foe.type === FightTarget.anybody;
    if (isHis) this.foe.isOver = true;
    return isHis;
  }

  /** From a dungeon that is over he first comes back to where he entered it. */
  private get isBesideFoe(): boolean {
    const { map } = this.foe;
    return !map || map === Logics.mapLogic.mapId || Logics.mapLogic.isFightBossMap();
  }

  private onArrived(_kind?: number, result: number = TransferResult.done): void {
    const { foe } = this;
    if (result === TransferResult.done && !this.isBesideFoe) return;
    if (!this.flight.came() || result !== TransferResult.done) return;
    Common.timMgr.setTimeout(this, () => { if (!foe.isOver) Logics.autoFightLogic.meet(foe.type); }, foe.afterMs ?? ARRIVAL_MS);
  }
}

import { configboss, npcs } from '#game/actors/actorTables';
import { MapGather } from '#game/actors/MapGather';
import { fieldRow } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { FightTarget } from '#game/fight/FightTarget';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { isBound, mayLeave } from '#game/map/stay';
import { TransferResult } from '#game/map/TransferKind';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Driver } from './DriverLogic';
import { isPlayerNear } from './isPlayerNear';
import { huntFor, type Place, planOf, type Step } from './planOf';
import { staysMs } from './presence';
import type { TaskLogic } from './TaskLogic';
import { targetsLeft, type TaskRow, tasks, TaskSort, TaskState, TaskType } from './taskTables';

/** Main tasks up to this one interrupt a fight. */
const LAST_INTERRUPTING = 4222;
const AGAIN_MS = 500;
/** Nothing to gather is in view: it grows again. */
const GROWS_MS = 1000;
/** A click stops what the role does by himself for so long. */
export const PAUSE_MS = 10_000;
const FLIES_AT_ONCE = 2;
const KILL_REACH = 5;
const FIGHT_REACH = 15;

const NO_TASK = -1;

/** Carries out one task after the other, step by step: goes there, talks, fights, gathers. */
export class AutoTask {
  /** What the player is at, also while the server has the word. */
  execTaskID = NO_TASK;
  isProcessing = false;
  private steps: Step[] = [];
  private step: Step | undefined;
  /** Somebody has spoken about the task, and the player has not answered: he had a window open, or has turned away. */
  private isUnanswered = false;
  private timer = -1;
  /** The task for which the player is being asked whether he will fly. */
  private offered = NO_TASK;

  constructor(private readonly book: TaskLogic) {
    Common.evtMgr.listen(ModuleEvent.map_autorun_end, this, this.onAutoRunEnd);
    Common.evtMgr.listen(ModuleEvent.msgTransferSuccessed, this, this.onFlight);
  }

  /** Whom the present step leads to; -1 nobody. Runs end before him. */
  get currentStepNPCID(): number { return this.isProcessing ? (this.step?.npc ?? -1) : -1; }

  get isGathering(): boolean { return this.isProcessing && this.step?.kind === 'gather'; }

  /** What the player is at beside another task: it goes on first. */
  otherThan({ id }: TaskRow): TaskRow | undefined {
    const isAtIt = (this.isProcessing || this.isUnanswered) && this.execTaskID !== id && !this.book.isOver(this.execTaskID);
    return isAtIt ? tasks.row(this.execTaskID) : undefined;
  }

  /** A talk about these tasks has closed without an answer. Who turns away from one that was only offered doesn't want it. */
  leaveOpen(talkedOf: readonly number[]): void {
    this.isUnanswered = talkedOf.includes(this.execTaskID) && this.execTaskID in this.book.trackTasks;
  }

  /** Plans a task anew and begins with it. */
  autoTask(taskID: number): void {
    const row = tasks.row(taskID);
    if (!row) return Game.trace(`autoTask: taskData is null, taskID: ${taskID}`);
    if (row.minlev > Game.player.level)
      return Game.trace(`autoTask: taskData minlev over $.player.level, minlev: ${row.minlev}  playerlevel: ${Game.player.level}`);
    this.stopAutoTask();
    const { autoFightLogic, mapLogic } = Logics;
    if (row.sort === TaskSort.main && taskID <= LAST_INTERRUPTING && autoFightLogic.autoFighting) {
      autoFightLogic.stop();
      if (mapLogic.isAutoRuning) mapLogic.stopAutoRun();
    }
    this.begin(taskID, planOf(row, this.book.progressOf(taskID)));
  }

  /** Visits somebody: from another map he flies there. */
  autoVisit(npcId: number, driver: Driver = 'hand'): void {
    const row = npcs.row(npcId);
    if (driver !== 'hand') this.stopAutoTask();
    else if (row?.mapid === Logics.mapLogic.mapId || mayLeave(() => this.autoVisit(npcId))) Logics.driverLogic.take(driver);
    else return;
    if (row)
      this.begin(NO_TASK, [
        { kind: 'run', to: { map: row.mapid, column: row.posx, row: row.posy }, about: 0, npc: npcId },
        { kind: 'talk', npc: npcId },
      ]);
  }

  /** Talks to somebody about nothing in particular. */
  autoTalk(npcId: number): void {
    this.stopAutoTask();
    this.begin(NO_TASK, [{ kind: 'talk', npc: npcId }]);
  }

  /** Whoever leads the role has it fight monsters of a kind, for no task. The player himself goes after them (`goAfter`). */
  autoHunt(monster: number, flies = false): void {
    this.stopAutoTask();
    this.begin(NO_TASK, huntFor(monster, flies));
  }

  /** Ends the plan and forgets its task. */
  stopAutoTask(): void {
    this.end();
    this.execTaskID = NO_TASK;
  }

  /** The plan is over; whoever goes on later finds its task. */
  private end(): void {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
    this.isProcessing = this.isUnanswered = false;
    this.steps = [];
    this.step = undefined;
  }

  /** The fight that is under way serves a task: the player stays at it. */
  fightOn(taskID: number, monster: number): void {
    this.stopAutoTask();
    this.execTaskID = taskID;
    this.isProcessing = true;
    this.step = { kind: 'kill', monster };
    // He may have begun among anybody.
    Logics.autoFightLogic.star(monster);
  }

  /** More of what the present step asks for, or what is left without it: the record has changed. */
  goOn(): void {
    const { execTaskID, step } = this;
    const [row, info] = [tasks.row(execTaskID), this.book.getTaskInfo(execTaskID)];
    if (this.isGathering) this.process();
    // On the way enough of the next kind may have fallen too.
    else if (step?.kind === 'kill' && row && info && !targetsLeft(row, info).some(({ kind }) => kind === step.monster)) this.autoTask(execTaskID);
  }

  /** The player has sent him elsewhere: what is waited for here waits. */
  pause(): void {
    if (this.timer === -1) return;
    Common.timMgr.clearTask(this.timer);
    this.later(PAUSE_MS);
  }

  /** The player stands on another map: a hunt goes on there, tasks are planned anew. */
  onNewMap(): void {
    if (this.isProcessing && this.execTaskID === NO_TASK && this.step?.kind === 'run') this.process();
  }

  private begin(taskID: number, steps: Step[]): void {
    this.execTaskID = taskID;
    this.steps = steps;
    this.isProcessing = true;
    this.next();
  }

  private next(): void {
    this.step = this.steps.shift();
    if (this.step) this.process();
    else this.end();
  }

  private readonly process = (): void => Logics.driverLogic.byItself(this.takeStep);

  private readonly takeStep = (): void => {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
    const { step, execTaskID } = this;
    const row = tasks.row(execTaskID);
    if (!step || this.book.isOver(execTaskID)) return this.end();
    if (Logics.driverLogic.isHeld('step')) return this.later(AGAIN_MS);
    // What the player has won comes first.
    if (Logics.autoFightLogic.findMapItemToPick()) return this.later(AGAIN_MS);
    switch (step.kind) {
      case 'run': return this.run(step, row);
      case 'talk': return this.talk(step.npc, row);
      case 'kill': return this.kill(step.monster);
      // Monsters of the client's own wait there.
      case 'gather': return row?.type === TaskType.ownMonsters ? Logics.autoFightLogic.star(step.monster) : this.gather(step.monster);
      case 'use': return this.use(step.item);
    }
  };

  private later(ms: number): void {
    this.timer = Common.timMgr.setTimeout(this, this.process, ms);
  }

  // ---- going ----

  private run(step: Step & { kind: 'run' }, row: TaskRow | undefined): void {
    const { autoFightLogic, commonLogic, driverLogic, fightBossLogic, mapLogic, npcLogic, walkLogic } = Logics;
    const { map, column, row: line } = step.to;
    const isHere = map === mapLogic.mapId;
    // It goes on once the player is out.
    if (!isHere && isBound()) return;
    if (!isHere && (staysMs() > 0 || (mapLogic.isFightBossMap() && fightBossLogic.opensBox()))) return this.later(AGAIN_MS);
    // The coming change of the map is none of the player's: it does not end the day's kills.
    if (!isHere && driverLogic.driver === 'hunt') commonLogic.isvlfly = true;
    autoFightLogic.stop();
    if (step.flies && this.flyToCamp(step, isHere)) return;
    const [next] = this.steps;
    // Whom the story hides, or who comes into view only in a moment, is not flown to again.
    const isFar = row?.autofly && step.npc !== undefined && !npcLogic.find(step.npc) && !npcLogic.isBeside(step.npc);
    // A talk finds its way by itself.
    if (isHere && isFar) return this.fly(step.to, Boolean(mapTable.row(map)?.linemap));
    if (!map || (isHere && (next?.kind === 'talk' || (next && isPlayerNear(column, line, 0))))) return this.next();
    if (walkLogic.ignoreWalking) return this.later(AGAIN_MS);
    // Those are entered only through the boss hall.
    if (!isHere && !row?.find && mapLogic.isWildBossMap(map)) return this.goToBoss(map, step.fights ? step.about : (row?.monster1 ?? step.about));
    if (!isHere) return row?.autofly && row.autofly !== FLIES_AT_ONCE ? this.offerFlight(step.to, row) : this.fly(step.to);
    mapLogic.autoRunToMpos(map, column, line, step.fights ? { fights: step.about } : {});
    if (this.step === step && !mapLogic.isAutoRuning) this.tellBlocked();
  }

  /** `choosesLine`: of a map with several lines to the emptiest. */
  private fly({ map, column, row }: Place, choosesLine = false): void {
    const { mapLogic } = Logics;
    if (mapLogic.transferForTask(map, column, row, choosesLine)) return;
    // Among bosses he may have blinked instead, and goes on from there. Else the map has told why one cannot fly now.
    if (mapLogic.isCanFly()) this.later(AGAIN_MS);
    else this.book.stopAutoTask();
  }

  /** The player is asked once, however often the task is gone on with meanwhile. Who would rather stay is left in peace for a while. */
  private offerFlight(to: Place, { id, name }: TaskRow): void {
    if (this.offered === id) return;
    this.offered = id;
    askPlayer(`Bay tới ${mapTable.row(to.map)?.name ?? ''} để làm nhiệm vụ ${name}?`, (isAgreed) => {
      if (this.offered === id) this.offered = NO_TASK;
      if (this.execTaskID !== id) return;
      if (isAgreed) this.fly(to);
      else Logics.driverLogic.take('hand');
    });
  }

  private onFlight(_kind: number, result: number): void {
    if (this.isProcessing && this.step?.kind === 'run' && result === TransferResult.badPlace) this.tellBlocked();
  }

  /** Once: should nobody bring him there, he goes on by himself. */
  private flyToCamp(step: Step & { kind: 'run' }, isHere: boolean): boolean {
    const { about: monster, to: { map } } = step;
    step.flies = false;
    if ((!isHere && Logics.mapLogic.isWildBossMap(map)) || !Logics.fightBossLogic.leadToCamp(monster, map)) return false;
    if (isHere) this.later(AGAIN_MS);
    return true;
  }

  private goToBoss(map: number, monster: number): void {
    const { autoFightLogic, fightBossLogic } = Logics;
    const key = fieldRow(monster, map);
    if (!fightBossLogic.checkConditionAchieve(configboss.row(key), true)) return this.book.stopAutoTask();
    autoFightLogic.star(monster);
    fightBossLogic.leadTo(key);
  }

  private tellBlocked(): void {
    this.book.stopAutoTask();
    Logics.messageLogic.showSystemTips(StringTable.noWayThere);
  }

  private onAutoRunEnd(): void {
    if (!this.isProcessing || (this.step && this.step.kind !== 'run')) return;
    this.next();
  }

  // ---- doing ----

  private talk(npc: number, row: TaskRow | undefined): void {
    const { autoFightLogic, mapLogic, npcLogic } = Logics;
    const info = row && this.book.getTaskInfo(row.id);
    if (row?.type === TaskType.killThenTalk && info?.state === TaskState.accepted) {
      const { mapid, posx = 0, posy = 0 } = row;
      if (!mapid || (mapid === mapLogic.mapId && isPlayerNear(posx, posy, FIGHT_REACH))) {
        if (!autoFightLogic.autoFighting) autoFightLogic.star();
      } else if (mapid === mapLogic.mapId) mapLogic.autoRunToMpos(mapid, posx, posy, { fights: FightTarget.anybody });
      else this.fly({ map: mapid, column: posx, row: posy });
      return;
    }
    autoFightLogic.stop();
    // The way there still belongs to this step: it ends before whom it leads to.
    if (row) this.book.answerNPC(npc, row.id, row.id);
    else npcLogic.mapTalkTo(npc);
    this.end();
  }

  private kill(monster: number): void {
    const place = Game.jsons.getMonsterLocation(monster);
    if (!place || place.mapid !== Logics.mapLogic.mapId || !isPlayerNear(place.posx, place.posy, KILL_REACH)) return this.end();
    Logics.autoFightLogic.star(monster);
  }

  private gather(monster: number): void {
    if (this.book.isShowTimerbar) return;
    const plant = nearestPlant(monster);
    if (plant) this.book.gather(plant);
    else this.later(GROWS_MS);
  }

  private use(type: number): void {
    const item = Logics.itemLogic.getItemByType(type);
    if (item) this.book.useItem(item);
    // The player was quicker: what comes next is on its way.
    else if (this.book.progressOf(this.execTaskID)?.state === TaskState.finishable) this.end();
    else {
      this.book.stopAutoTask();
      Logics.messageLogic.showSystemTips('Không còn vật cần dùng. Hãy hỏi lại người đã giao nhiệm vụ.');
    }
  }
}

function nearestPlant(type: number): MapGather | undefined {
  const { player } = Logics.storyLogic;
  let nearest: MapGather | undefined;
  let least = Infinity;
  for (const actor of Logics.storyLogic.getAllActor().values()) {
    if (!(actor instanceof MapGather) || actor.typeId !== type || !player) continue;
    const far = Point2DUtils.getDistance(player.nodeX, player.nodeY, actor.nodeX, actor.nodeY);
    if (far >= least) continue;
    nearest = actor;
    least = far;
  }
  return nearest;
}

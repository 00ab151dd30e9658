import type { MapGather } from '#game/actors/MapGather';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { isBound } from '#game/map/stay';
import { DialogUtils } from '#game/module/DialogUtils';
import { openFirst } from '#game/module/openUnasked';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import type { TaskAction } from '#game/net/TaskAction';
import type { TaskInfo } from '#game/net/TaskInfo';
import { TaskAct } from '#game/net/TaskRecords';
import { tellUnusable } from '#game/net/unusable';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { AutoTask } from './AutoTask';
import { doBeside } from './isPlayerNear';
import { TaskPanels } from './TaskPanels';
import { leavesBosses, leavesMap } from './planOf';
import { FAR_AWAY, targetsLeft, type TaskRow, tasks, tasksBylevel, TaskSort, TaskState, TaskType } from './taskTables';
import { TaskUtils } from './TaskUtils';
import { TimerBars } from './TimerBars';

/** Updates of such a short time are looked at together. */
const CHECK_MS = 300;
/** The incense of this task is given time to spread. */
const SLOW_TASK = 4220;
const SLOW_CHECK_MS = 2000;
const LINK_MS = 500;
const AGAIN_ON_MAP_MS = 1000;
const BAR_SECONDS = 2;
const SECOND_MS = 1000;
/** One gathers from this close, in nodes. */
const GATHER_REACH = 3;
/** These remind of the first recharge, and of the weapon that comes with it. */
const rechargeTasks: readonly number[] = [4233, 4308];
const weaponTasks: readonly number[] = [4209, 4304, 4322];
/** What people show over their heads: a task to give. 2, something to hand in, beats it, and it beats 1, one under way. */
const TO_GIVE = 4;

type Infos = Record<number, TaskInfo>;

/** The player's tasks, as the server tells of them, what follows from them, and which of them the client goes on with. */
export class TaskLogic extends LogicBase {
  /** Every task that the player has or had, by id. */
  currentTasks: Infos = {};
  /** The server has told of all tasks. */
  private isKnown = false;
  /** What the player can take now. */
  availableTasks: Record<number, TaskRow> = {};
  /** What the player has in hand, and what of that is gathering. */
  trackTasks: Infos = {};
  gatherTasks: Infos = {};
  private mainTask: TaskRow | null = null;
  private readonly followed = new Followed<'tasks'>();
  readonly getAutoTask = new AutoTask(this);
  readonly bars = new TimerBars();
  readonly panels = new TaskPanels();
  /** The opening story is over, once and for all; nothing while no main task has told. */
  private _isFinishNew: boolean | undefined;
  private _autoState = true;
  /** What the pending look at the tasks follows from. */
  private changes: { task: TaskInfo | null; isNewState: boolean } = { task: null, isNewState: false };
  private _checkAvailebleTaskTimer = -1;
  /** A branch that the planner is at, and that has come into another state. */
  private favour = 0;
  /** When the time of a task in hand is over, by the server's clock. */
  private readonly ends = new Map<number, number>();
  private secondsTimer = -1;
  /** The tasks of nobody that were asked for, one after the other, each once until one is done. */
  private readonly offers = new Set<number>();
  /** The server may have nothing to say to one: the next has its turn. */
  private readonly offer = new AwaitedAnswer(() => this.takeOffer());
  /** The player has as many tasks in hand as he may. */
  private isFull = false;

  /** The task that the client is carrying on by itself; -1 none. */
  get execTaskID(): number { return this.getAutoTask.execTaskID; }
  get taskPanel() { return this.panels.tracker; }
  get isShowTimerbar(): boolean { return this.bars.isShown; }

  // ---- what others ask and want ----

  /** What is shown, clicked and gone on with first. Followed. */
  get currentMainTask(): TaskRow | null {
    this.followed.read('tasks');
    return this.mainTask;
  }
  set currentMainTask(row: TaskRow | null) {
    this.mainTask = row;
    this.followed.changed('tasks');
  }

  getTaskInfo(id: number): TaskInfo | null {
    return this.currentTasks[id] ?? null;
  }

  isTaskFinished(id: number): boolean {
    return this.currentTasks[id]?.state === TaskState.complete;
  }

  /** How far the player is with a task: nothing while he can take it, for the first time or again. */
  progressOf(id: number): TaskInfo | null {
    const [row, info] = [tasks.row(id), this.getTaskInfo(id)];
    return row && info?.state === TaskState.complete && this.isAvailable(row) ? null : info;
  }

  /** It is done, and cannot be taken again. */
  isOver(id: number): boolean {
    return this.progressOf(id)?.state === TaskState.complete;
  }

  /** The main task that is gone on with: the first in hand, else the first that he can take now, or later. Followed. */
  get nextMainTask(): TaskRow | null {
    this.followed.read('tasks');
    const isMain = ({ sort }: TaskRow): boolean => sort === TaskSort.main;
    const inHand = Object.keys(this.trackTasks).map((id) => tasks.row(id)!).find(isMain);
    if (inHand) return inHand;
    const offered = Object.values(this.availableTasks).filter((row) => isMain(row) && row.maxlev >= Game.player.level);
    return offered.find((row) => this.suits(row)) ?? offered[0] ?? this.currentMainTask;
  }

  /** What leads on right now: main tasks, and what takes their place after the story. What is in hand comes first. */
  get leadingOn(): TaskRow[] {
    const after = new Set(tasksBylevel.rows().map(({ id }) => id));
    const inHand = Object.keys(this.trackTasks).map((id) => tasks.row(id)!);
    const offered = Object.values(this.availableTasks).filter((row) => !this.trackTasks[row.id] && this.suits(row));
    return [...inHand, ...offered].filter(({ id, sort }) => sort === TaskSort.main || after.has(id));
  }

  /** A task is for players of his level and realm. */
  suits({ minlev, maxlev, minrealm = 0 }: TaskRow): boolean {
    const { level } = Game.player;
    return minlev <= level && maxlev >= level && minrealm <= Logics.commonLogic.moxiuLev;
  }

  /** Goes on with a task; without one with the main task. */
  autoTask(taskID = 0): void {
    const id = taskID || (this.currentMainTask?.id ?? 0);
    Logics.driverLogic.take('story');
    const row = tasks.row(id);
    const info = this.currentTasks[id];
    this.getAutoTask.stopAutoTask();
    if (!row || (row.minrealm ?? 0) > Logics.commonLogic.moxiuLev) return;
    const isAccepted = info?.state === TaskState.accepted;
    if (isAccepted && row.type === TaskType.timedTalk && !info.remain) {
      Game.commander.task.notifyTaskFailed(id);
      return;
    }
    const { autoFightLogic, targetLogic } = Logics;
    const served = autoFightLogic.autoFighting && isAccepted ? targetsLeft(row, info).find(({ kind }) => kind === targetLogic.target?.typeId) : undefined;
    if (served) this.getAutoTask.fightOn(id, served.kind);
    else this.getAutoTask.autoTask(id);
  }

  /** The player has taken over: nothing drags him back. */
  stopAutoTask(): void {
    this.getAutoTask.stopAutoTask();
  }

  /** The player goes away from where he was still to do something: he is not flown back there at once. */
  leaveUndone(): void {
    const row = tasks.row(this.execTaskID);
    if (row && !leavesMap(row, this.progressOf(row.id))) this.stopAutoTask();
  }

  setAutoTaskState(on: boolean): void {
    this._autoState = on;
  }

  /** Walks up to somebody and talks to him. */
  talkToNPC(npcId: number): void {
    Logics.npcLogic.mapTalkTo(npcId);
  }

  /** Answers somebody about a task. Without option and task it is a goodbye, and nothing is sent. */
  answerNPC(npcId: number, option: number, taskId: number): void {
    Logics.npcLogic.answer(npcId, option, taskId);
  }

  removeTimerBar(): void {
    this.bars.remove();
  }

  // ---- gathering and using ----

  gather(actor: MapGather): void {
    const { actsByItself } = Logics.driverLogic;
    doBeside(actor, GATHER_REACH, () => this.gatherNow(actor, actsByItself));
  }

  /** What is gathered counts for the task that wants it. */
  private gatherNow(actor: MapGather, byItself: boolean): void {
    const row = Object.keys(this.gatherTasks).map((id) => tasks.row(id)).find((one) => one?.monster1 === actor.typeId);
    if (!row || !this.mayShowBar(byItself)) return;
    this.bars.show({
      seconds: BAR_SECONDS, text: row.requ ?? '', task: row.id, item: row.item1 || -1, actor: actor.id,
      done: () => {
        const info = this.currentTasks[row.id];
        if (info?.state !== TaskState.accepted) return;
        info.progress1 += 1;
        this.setTaskFinishable(row.id);
      },
    });
  }

  /** Uses something for the task that wants it, else for the main one. */
  useItem(item: Item): void {
    const wanted = Object.keys(this.trackTasks).map((id) => tasks.row(id)).find((one) => one?.type === TaskType.useItem && one.item1 === item.itemTypeId);
    const row = wanted ?? this.currentMainTask;
    if (!row || !this.mayShowBar(Logics.driverLogic.actsByItself)) return;
    this.bars.show({ seconds: BAR_SECONDS, text: row.requ ?? '', task: row.id, item: item.itemTypeId, actor: 0, done: () => Logics.itemLogic.useItem(item) });
  }

  private mayShowBar(byItself: boolean): boolean {
    const role = Logics.storyLogic.player;
    role?.stopMoving(false);
    if (!Logics.statusLogic.hasCannotShowTimerBarStatus(Game.player.id)) return true;
    this.bars.remove();
    // What the role tries by himself, between two blows, he tries again.
    if (!byItself) Logics.messageLogic.showMouseTips(StringTable.cannotGather);
    return false;
  }

  /** Tells the server that the client's own part of a task is done. */
  setTaskFinishable(id: number): void {
    Game.commander.task.updateTask(id, TaskState.finishable);
  }

  /** A monster of the client's own has fallen. */
  updateTaskBySimulator(monsterType: number): void {
    const row = this.currentMainTask;
    const info = row && this.currentTasks[row.id];
    if (row?.type !== TaskType.ownMonsters || row.monster1 !== monsterType || info?.state !== TaskState.accepted) return;
    info.progress1 += 1;
    Logics.messageLogic.taskProgress(row.id, info.progress1, info);
    if (info.progress1 >= (row.amount1 ?? 0)) this.setTaskFinishable(row.id);
    else this.refreshTasks();
    Common.evtMgr.dispatch(ModuleEvent.task_data_change, info);
  }

  // ---- the server's word ----

  onTaskAction({ id, data, infos }: TaskAction): void {
    switch (id) {
      case TaskAct.all: return this.onAll(infos);
      case TaskAct.update: return this.onUpdate(infos);
      case TaskAct.drop:
      case TaskAct.failed: return this.onDropped(data);
      case TaskAct.full:
        this.isFull = true;
        return Logics.messageLogic.showSystemTips('Đã đạt giới hạn, hãy hoàn thành các N.Vụ đã nhận trước!');
      case TaskAct.refresh: return this.refreshTasks();
    }
  }

  private onAll(infos: readonly TaskInfo[]): void {
    this.currentTasks = Object.fromEntries(infos.filter(({ id }) => tasks.row(id)).map((info) => [info.id, info]));
    Common.evtMgr.dispatch(ModuleEvent.openFunDataChange, !this.isKnown);
    this.isKnown = true;
    this.ends.clear();
    for (const info of infos) this.noteEnd(info);
    this.checkSoon(null, false);
  }

  private onUpdate(infos: readonly TaskInfo[]): void {
    let task: TaskInfo | null = null;
    let isNewState = false;
    const { getAutoTask: plan } = this;
    for (const info of infos) {
      const row = tasks.row(info.id);
      // Tables may lag behind the server: the others go on.
      if (!row) {
        tellUnusable(`task ${info.id} has no row in the table task`);
        continue;
      }
      const isFarAway = row.startnpc === FAR_AWAY || row.finishnpc === FAR_AWAY;
      const isNew = this.currentTasks[info.id]?.state !== info.state;
      if (
        plan.execTaskID < 0 &&
        Logics.driverLogic.driver === 'story' &&
        info.state === TaskState.finishable &&
        infos.length === 1 &&
        row.sort === TaskSort.main &&
        isFarAway
      )
        plan.execTaskID = info.id;
      if (info.id === plan.execTaskID) {
        if (row.sort !== TaskSort.branch) task = info;
        else if (isNew) this.favour = info.id;
      }
      isNewState ||= isNew;
      this.store(row, info);
    }
    this.checkSoon(task, isNewState);
  }

  /** Stores first: whoever hears of it finds it so. */
  private store(row: TaskRow, info: TaskInfo): void {
    const stored = this.currentTasks[info.id];
    const before = stored?.state;
    if (stored) stored.update(info);
    else this.currentTasks[info.id] = info;
    const now = this.currentTasks[info.id];
    this.noteEnd(now);
    if (this.offers.has(info.id)) this.offer.came();
    if (info.state === TaskState.complete) this.forgetOffers();
    Logics.messageLogic.taskProgress(row.id, now.progress1 + now.progress2 + now.progress3, now);
    const raise = (name: 'task_accept' | 'task_finishable' | 'task_complete') => Common.evtMgr.dispatch(ModuleEvent[name], now);
    if (before === undefined) {
      if (row.sort === TaskSort.main) remindOfOffers(row.id);
      if (info.state !== TaskState.complete) raise('task_accept');
    } else if (before !== info.state) {
      if (info.state === TaskState.complete) {
        raise('task_complete');
        this.onComplete(row);
      } else if (before === TaskState.complete) raise('task_accept');
      else if (info.state === TaskState.finishable) raise('task_finishable');
    }
    Common.evtMgr.dispatch(ModuleEvent.task_data_change, now);
  }

  // ---- tasks against time ----

  private noteEnd({ id, state, remain }: TaskInfo): void {
    if (state !== TaskState.accepted || !remain) return void this.ends.delete(id);
    this.ends.set(id, Common.timMgr.serverTime + SECOND_MS * remain);
    if (this.secondsTimer === -1) this.secondsTimer = Common.timMgr.setInterval(this, this.countDown, SECOND_MS);
  }

  /** The tracker shows the seconds; who comes too late may try once more. */
  private countDown(): void {
    for (const [id, end] of this.ends) {
      const info = this.currentTasks[id];
      if (info) info.remain = Math.max(0, Math.ceil((end - Common.timMgr.serverTime) / SECOND_MS));
      if (info?.remain) continue;
      this.ends.delete(id);
      if (info) Game.commander.task.notifyTaskFailed(id);
    }
    this.updateQuickPanel();
    if (this.ends.size) return;
    Common.timMgr.clearTask(this.secondsTimer);
    this.secondsTimer = -1;
  }

  private onComplete({ id, sort, finishlink }: TaskRow): void {
    const { posX, posY, onLineTime } = Game.player;
    report('taskDone', id, Logics.mapLogic.mapId, posX, posY, Common.timMgr.fps, onLineTime);
    if (sort !== TaskSort.main || !finishlink || finishlink === '0') return;
    const [funId, ...parameters] = finishlink.split('|');
    const open = (): void => void DialogUtils.show(Number(funId), parameters.length > 1 ? parameters : parameters[0]);
    Common.timMgr.setTimeout(this, () => {
      // It may be open already: there the player has just done what was asked. Another window is left to him.
      if (DialogUtils.getDialogOpened(Number(funId))) open();
      else DialogUtils.whenLoaded(Number(funId), () => Logics.driverLogic.whenFree('talk', open));
    }, LINK_MS);
  }

  private onDropped(id: number): void {
    const row = tasks.row(id);
    const info = this.currentTasks[id];
    if (!row || !info) return;
    this.ends.delete(id);
    this.isFull = false;
    // What was done before stays done.
    if (info.times) info.state = TaskState.complete;
    else delete this.currentTasks[id];
    if (this.execTaskID === id) this.stopAutoTask();
    Common.evtMgr.dispatch(ModuleEvent.task_data_change, info);
    this.refreshTasks();
  }

  // ---- what follows ----

  private checkSoon(task: TaskInfo | null, isNewState: boolean): void {
    this.changes = { task, isNewState };
    if (this._checkAvailebleTaskTimer === -1)
      this._checkAvailebleTaskTimer = Common.timMgr.setTimeout(this, this.check, task?.id === SLOW_TASK ? SLOW_CHECK_MS : CHECK_MS);
  }

  /** Goes on: with the same task, else with what the one last talked to has, else with whatever is next. */
  private check(): void {
    this._checkAvailebleTaskTimer = -1;
    this.refreshTasks();
    const { autoTaskLogic, driverLogic, npcLogic, situationsLogic } = Logics;
    // The player goes on when the scene is over.
    if (situationsLogic.isInSituation) {
      this._checkAvailebleTaskTimer = Common.timMgr.setTimeout(this, this.check, CHECK_MS);
      return;
    }
    // The paid assistant decides where the player goes.
    if (driverLogic.driver === 'assistant') return;
    const { task, isNewState } = this.changes;
    const { favour } = this;
    this.favour = 0;
    // What somebody was promised is carried to its end before the story goes on.
    if (favour && !this.isTaskFinished(favour)) return this.getAutoTask.autoTask(favour);
    if (favour) this.getAutoTask.stopAutoTask();
    if (task && isNewState && task.state !== TaskState.complete) return this.getAutoTask.autoTask(task.id);
    if (task?.state === TaskState.complete) {
      this.stopAutoTask();
      if (tasks.row(task.id)?.sort === TaskSort.main && this.currentMainTask?.sort !== TaskSort.main) {
        openFirst('task', 'MainTaskEndDialog', () => void Common.dlgMgr.openByName('task', 'MainTaskEndDialog'));
        // The player reads this first.
        return autoTaskLogic.cancelAutoTaskLowLevel();
      }
    }
    if (this.getAutoTask.isProcessing) this.getAutoTask.goOn();
    else if (driverLogic.driver !== 'story') return;
    else if (!npcLogic.autoTalkToCurrentNPC() && this._autoState && !autoTaskLogic.isPaused) autoTaskLogic.autoFindTaskToDoLowLevel();
  }

  private refreshTasks(): void {
    this.currentMainTask = null;
    this.refreshTracked();
    const hasTracked = this.currentMainTask !== null;
    this.refreshAvailable(hasTracked);
    const main = this.currentMainTask as TaskRow | null;
    if (this._isFinishNew !== true && main) this._isFinishNew = !main.schedule;
    this.markPeople();
    this.takeOffer();
    this.updatePanelStageStatus();
  }

  private refreshTracked(): void {
    this.trackTasks = {};
    this.gatherTasks = {};
    for (const info of Object.values(this.currentTasks)) {
      const row = tasks.row(info.id);
      if (!row || info.state === TaskState.complete) continue;
      this.trackTasks[info.id] = info;
      if (row.type === TaskType.gather && info.state === TaskState.accepted) this.gatherTasks[info.id] = info;
      if (row.sort === TaskSort.main) this.currentMainTask = row;
    }
  }

  /** Of the main tasks that can be taken the last one counts, and only when none is in hand. After the story others lead on. */
  private refreshAvailable(hasTracked: boolean): void {
    this.availableTasks = {};
    for (const row of tasks.rows()) {
      if (!this.isAvailable(row)) continue;
      this.availableTasks[row.id] = row;
      if (row.sort === TaskSort.main && !hasTracked) this.currentMainTask = row;
    }
    if (this.currentMainTask) return;
    const next = tasksBylevel.rows().map(({ id }) => tasks.row(id)).find((row) => row && (this.trackTasks[row.id] || this.isAvailable(row)));
    if (!next) return;
    this.currentMainTask = next;
    if (!this.trackTasks[next.id]) this.availableTasks[next.id] = next;
  }

  private isAvailable({ id, pretask, times }: TaskRow): boolean {
    if (pretask && !this.isTaskFinished(pretask)) return false;
    const info = this.currentTasks[id];
    return !info || (info.state === TaskState.complete && times > 1 && info.times < times);
  }

  /** Where nobody need be visited, what there is to do beside the story begins by itself: it counts from then on. */
  private takeOffer(): void {
    if (!this.isKnown || this.isFull || this.offer.isAwaited) return;
    const isFree = (row: TaskRow): boolean =>
      row.sort === TaskSort.branch && row.startnpc === FAR_AWAY && !this.offers.has(row.id) && this.suits(row) && TaskUtils.showTime(row.id);
    const next = Object.values(this.availableTasks).find(isFree);
    if (!next) return;
    this.offers.add(next.id);
    this.offer.ask();
    this.answerNPC(FAR_AWAY, next.id, next.id);
  }

  private forgetOffers(): void {
    this.offers.clear();
    this.offer.came();
    this.isFull = false;
  }

  private markPeople(): void {
    const marks: Record<number, number> = {};
    const mark = (npc: number, state: number) => { if (marks[npc] !== TaskState.finishable) marks[npc] = state; };
    for (const info of Object.values(this.trackTasks)) mark(tasks.row(info.id)!.finishnpc, info.state);
    for (const { startnpc, minlev } of Object.values(this.availableTasks)) if (minlev <= Game.player.level) mark(startnpc, TO_GIVE);
    Logics.storyLogic.setNPCState(marks);
  }

  // ---- panels ----

  /** The opening story has a panel of its own; afterwards the tracker lists what there is to do. */
  updatePanelStageStatus(): void {
    const { mapLogic } = Logics;
    const isAway = mapLogic.isDuplicate() || Game.webParam.isRemoted;
    this.panels.show(isAway ? '' : this._isFinishNew === false && this.currentMainTask ? 'DaramTaskPanel' : 'TaskPanel');
    this.updateQuickPanel();
  }

  /** The panels tell anew what there is to do. */
  updateQuickPanel(): void {
    this.followed.changed('tasks');
  }

  // ---- world events ----

  override loginOk(): void {
    this.forgetOffers();
    Game.commander.task.queryAllTask();
    if (this._isLoginOk) return;
    for (const grown of [ModuleEvent.player_attribute_level_change, ModuleEvent.player_moxiulevel_change]) Common.evtMgr.listen(grown, this, this.refreshTasks);
    Common.evtMgr.listen(ModuleEvent.vipCardInfoChange, this, this.updateQuickPanel);
  }

  /** Who falls, or is stunned, finishes nothing. */
  override onStatusChanged({ roleID }: StatusChangedInfo): void {
    if (this.isShowTimerbar && roleID === Game.player.id && Logics.statusLogic.hasCannotPlayMagicStatus(roleID)) this.bars.remove();
  }

  override onMapChanged(): void {
    this.bars.remove();
    this.updatePanelStageStatus();
    const task = this.execTaskID;
    if (Logics.autoTaskLogic.isAutoTask()) return;
    const row = tasks.row(task);
    if (row && leavesBosses(row, this.progressOf(task))) return this.stopAutoTask();
    // What was under way waits until the player is out again.
    if (isBound() && (!row || leavesMap(row, this.progressOf(task)))) return;
    Common.timMgr.setTimeout(this, () => {
      if (this.execTaskID !== task) return;
      if (task > 0) this.autoTask(task);
      else this.getAutoTask.onNewMap();
    }, AGAIN_ON_MAP_MS);
  }
}

function remindOfOffers(task: number): void {
  if (rechargeTasks.includes(task)) Common.evtMgr.dispatch(ModuleEvent.showShouChongTipView, 1);
  if (weaponTasks.includes(task)) Common.evtMgr.dispatch(ModuleEvent.showFaQiShenJiTipView);
}

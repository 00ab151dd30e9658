/*
 * Draws a main task and carries it on when pressed. draw fills the texts, then showWhy places the
 * reason below them, fits the line and lights it when the task can be handed in; a timer repeats
 * that last part each second, so the reason keeps up between draws. The guide's hotspot is
 * registered in draw under a name made from the task's number, and the listener in onEnable
 * compares against the same name.
 */
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { showWays } from '#game/module/sources';
import { specialTasks } from '#game/module/TextLinkUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { realmCount } from '#game/task/realmTasks';
import { runTask } from '#game/task/runTask';
import { whyWaiting } from '#game/task/standstill';
import { type TaskRow, TaskState, TaskType } from '#game/task/taskTables';
import { TaskStringtable } from '#game/task/TaskStringtable';
import { TaskUtils } from '#game/task/TaskUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { MainTaskRenderUI } from '#layouts/task/MainTaskRenderUI';
import { fitLine, isInSight, lineLight } from './TaskLineRender';

/** The newcomer's guide points at tasks below this one. */
const GUIDED_BELOW = 4230;
/** From here on `condition` names a condition, below a realm level. */
const CONDITIONS = 100;
const WHY_GAP = 3;
const spotOf = (task: number): string => `task_quickquickTaskPanelTxtCommit${task}`;

/** The main task: what to do now, and a press that does it. */
export class MainTaskRender extends MainTaskRenderUI<{ type: number; task: TaskRow }> {
  private readonly done = lineLight(this.__imgbg, 'rw_');
  private readonly guide = lineLight(this.__imgbg, 'tsan_');

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, this.press);
    // showWhy reads the task without a check, so the timer must not call it before there is data.
    this.every(1000, () => { if (this.dataSource) this.showWhy(); });
    for (const name of [ModuleEvent.commonConditionChange, ModuleEvent.moxiuMaskTaskUpDate]) this.listen(name, () => this.refresh());
    this.listen(ModuleEvent.currguide_id, (spot) => {
      const isMeant = spot === spotOf(this.dataSource?.task.id);
      if (isMeant && Logics.guideLogic.currGuide) Common.hotSpotManager.showGuideFocus();
      this.guide.show(isMeant);
    });
    this.whileShown(() => {
      this.done.show(false);
      this.guide.show(false);
      Common.hotSpotManager.unregisterHotspot(this.__taskcontent);
    });
  }

  override draw(): void {
    super.draw();
    const { task } = this.dataSource;
    const info = Logics.taskLogic.getTaskInfo(task.id);
    // A completed task counts as not taken here, so it shows its description like one whose info
    // is null.
    const isTaken = info !== null && info.state !== TaskState.complete;
    this.__taskname.text = StringUtils.format(TaskStringtable.taskName, task.name);
    this.__taskcontent.innerHTML = isTaken ? this.contentOf(task) : `<font color='#fff2cb'>${task.desc}</font>`;
    // With minlev 80 a player of level 79 sees the note, one of level 80 does not; a task with
    // minrealm never shows it.
    const isTooLow = !isTaken && !task.minrealm && Game.player.level < task.minlev;
    this.__taskprogess.innerHTML = isTooLow ? `<font color='#ff3d3d'>${StringUtils.format(TaskStringtable.opensAtLevel, task.minlev)}</font>` : '';
    this.__underline.visible = task.type !== TaskType.kill && Boolean(task.upway || specialTasks.row(task.id));
    // Measured after the text is set: width and place of the underline follow from the words just
    // drawn.
    this.__underline.size(this.__taskcontent.contextWidth, 2);
    this.__underline.y = this.__taskcontent.y + this.__taskcontent.contextHeight;
    this.showWhy();
    if (task.id < GUIDED_BELOW) this.point(task.id);
  }

  /** Below it stands why he does not go on with it. */
  private showWhy(): void {
    const { __taskcontent: content, __why: why } = this;
    const text = this.dataSource.task === Logics.taskLogic.nextMainTask ? (whyWaiting() ?? '') : '';
    why.text = text;
    why.y = content.y + content.contextHeight + WHY_GAP;
    // The lowest text that has words is what the line is fitted to.
    fitLine(this, text ? why : content);
    this.done.show(Logics.taskLogic.getTaskInfo(this.dataSource.task.id)?.state === TaskState.finishable);
  }

  private contentOf(task: TaskRow): string {
    const info = Logics.taskLogic.getTaskInfo(task.id);
    const { condition = 0 } = task;
    if (condition >= CONDITIONS) return Logics.commonLogic.getGoalDesc(condition, 14);
    // Just what stands before the first bar is shown; a text without one stays whole.
    const [text] = TaskUtils.getTaskString(task, info, false, false, task.type === TaskType.kill).split('|');
    // Conditions 1 to 99 get the realm count appended; 0, or none, leaves the text bare.
    return condition ? text + realmCount(condition) : text;
  }

  private point(task: number): void {
    const text = GuideStringTable.doTask;
    const options = {
      rot: stage.onMobile ? 180 : 0,
      ask: () => (isInSight(this) ? this.__taskcontent : null),
      autoCallback: () => {
        // Looked up when the callback runs, so a guide that has ended meanwhile starts nothing,
        // and the task is the one the line holds by then.
        if (Logics.guideLogic.currGuide) runTask(this.dataSource.task);
      },
      autoCallbackTime: Logics.guideLogic.autoTime,
    };
    Common.hotSpotManager.registerHotspot(spotOf(task), this.__taskcontent, text, 1, this, options);
  }

  /** Where there are ways to meet the task, they are shown, until it is met. */
  private press(): void {
    const { task } = this.dataSource;
    Common.hotSpotManager.resetCurrentHotspot();
    // A finishable task skips the ways even when it has some, and so does a task without any.
    if (!task.upway || Logics.taskLogic.getTaskInfo(task.id)?.state === TaskState.finishable) return runTask(task);
    Logics.driverLogic.leave('hunt', 'hand');
    showWays(task.upway, GameFunNumber.MAINTASK);
  }
}

import { Logics } from '#game/Logics';
import { runTask } from '#game/task/runTask';
import { type TaskRow, TaskState } from '#game/task/taskTables';
import { TaskStringtable } from '#game/task/TaskStringtable';
import { TaskUtils } from '#game/task/TaskUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { BranchTaskRenderUI } from '#layouts/task/BranchTaskRenderUI';
import { fitLine, LineLight } from './TaskLineRender';

/** These count as much as the story. */
const important: readonly number[] = [4408, 4409, 4410, 4411, 4412];
/** On the way, with nothing to count. */
const UNDER_WAY = 5;

/** Something that somebody has asked for. */
export class BranchTaskRender extends BranchTaskRenderUI<{ type: number; task: TaskRow }> {
  private readonly done = new LineLight(this.__imgbg, 'rw_');

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => runTask(this.dataSource.task));
    this.whileShown(() => this.done.show(false));
  }

  override draw(): void {
    super.draw();
    const { task } = this.dataSource;
    const info = Logics.taskLogic.progressOf(task.id);
    const [what, count] = TaskUtils.getTaskString(task, info, false, true).split('|');
    const state = info?.state === TaskState.accepted && !count ? UNDER_WAY : (info?.state ?? 0);
    this.__taskname.text = StringUtils.format(TaskStringtable.taskName, task.name);
    this.__taskcontent.innerHTML = count ? `${what} ${count}` : what;
    this.__taskprogess.text = TaskStringtable.TASK_TITLE_SECOND_STRINGS[state] ?? '';
    this.__type.skin = `task/img_zjmrw_${important.includes(task.id) ? 'zhu' : 'zhi'}.png`;
    fitLine(this);
    this.done.show(info?.state === TaskState.finishable);
  }
}

import { assign } from '#engine/assign';
import { Tween } from '#engine/Tween';
import { Logics } from '#game/Logics';
import { runTask } from '#game/task/runTask';
import { type TaskRow, TaskState } from '#game/task/taskTables';
import { TaskStringtable } from '#game/task/TaskStringtable';
import { TaskUtils } from '#game/task/TaskUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { BranchTaskRenderUI } from '#layouts/task/BranchTaskRenderUI';
import { fitLine, lineLight } from './TaskLineRender';

/** These count as much as the story. */
const important: readonly number[] = [4408, 4409, 4410, 4411, 4412];
/** On the way, with nothing to count. */
const UNDER_WAY = 5;

const BEAT = { times: 2, scale: 1.2, ms: 450 };
/** Something that somebody has asked for. */
export class BranchTaskRender extends BranchTaskRenderUI<{ type: number; task: TaskRow }> {
  /** What the player has taken last, until its line has drawn the eye to it. */
  static justTaken = 0;
  private readonly done = lineLight(this.__imgbg, 'rw_');
  /** The task for which it beats. */
  private beatsFor = 0;
  private beat: Tween | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => runTask(this.dataSource.task));
    this.whileShown(() => {
      this.done.show(false);
      this.stand();
    });
  }

  override draw(): void {
    super.draw();
    const { task } = this.dataSource;
    const info = Logics.taskLogic.progressOf(task.id);
    // Nothing that he does for a favour counts before he has taken it: until then its line tells who has something on his mind, as that of the story does.
    const [what, count] = ((!info && task.desc) || TaskUtils.getTaskString(task, info, false, true)).split('|');
    const state = info?.state === TaskState.accepted && !count ? UNDER_WAY : (info?.state ?? 0);
    this.__taskname.text = StringUtils.format(TaskStringtable.taskName, task.name);
    this.__taskcontent.innerHTML = count ? `${what} ${count}` : what;
    this.__taskprogess.text = TaskStringtable.TASK_TITLE_SECOND_STRINGS[state] ?? '';
    this.__type.skin = `task/img_zjmrw_${important.includes(task.id) ? 'zhu' : 'zhi'}.png`;
    fitLine(this);
    this.done.show(info?.state === TaskState.finishable);
    // Lines change places: what began at another one goes on here.
    if (this.beatsFor !== task.id) this.stand();
    if (!this.beatsFor && BranchTaskRender.justTaken === task.id) {
      this.beatsFor = task.id;
      this.grow(BEAT.times);
    }
  }

  private grow(times: number): void {
    if (!times) {
      if (BranchTaskRender.justTaken === this.beatsFor) BranchTaskRender.justTaken = 0;
      return this.stand();
    }
    const { __eff: frame, __imgbg: ground } = this;
    frame.size(ground.width, ground.height).pos(ground.width / 2, ground.height / 2);
    assign(frame, { visible: true, scaleX: 1, scaleY: 1 });
    this.beat = Tween.to(frame, { scaleX: BEAT.scale, scaleY: BEAT.scale }, BEAT.ms, null, () => this.grow(times - 1));
  }

  private stand(): void {
    this.beat?.clear();
    this.beatsFor = 0;
    this.__eff.visible = false;
  }
}

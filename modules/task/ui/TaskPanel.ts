import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { ModuleEvent } from '#game/ModuleEvent';
import { hasRealmTaskToHandIn, realmTasks } from '#game/task/realmTasks';
import { type TaskRow, tasks, TaskSort } from '#game/task/taskTables';
import { featureLines, LineType, reminders, type TaskLine } from '#game/task/trackerLines';
import { TaskUtils } from '#game/task/TaskUtils';
import { TaskViewUI } from '#layouts/task/TaskViewUI';
import { BranchTaskRender } from './BranchTaskRender';
import { recommendedMap } from './MainAutoFightTaskRender';
import { Slide } from './Slide';
import { TaskLineContent } from './TaskLineContent';

const [SHOWN, AWAY] = [0, 400];
/** Its list: phones have room for the story and what the next realm asks for. And what of the frame is seen with it. */
const most = (): number => (stage.onMobile ? 184 : 340);
const SEEN = { x: 50, width: 310 };
/** Its tabs and two tasks. */
const LEAST = 150;

/** Lists what the player is working on. */
export class TaskPanel extends TaskViewUI {
  override viewType = 1;
  override autoDestroyAtClosed = true;
  private readonly content = new TaskLineContent();
  private readonly slide = new Slide(this, this.__content, SHOWN, stage.onMobile ? -AWAY : AWAY);
  private lines: readonly TaskLine[] = [];
  private story: TaskRow | undefined;

  protected override onAwake(): void {
    super.onAwake();
    this.content.size(this.__content.width, this.__content.height);
    this.__content.addChild(this.content);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.TeamUpDialogClose, () => { this.__btnTeam.selected = false; });
    this.listen(ModuleEvent.task_accept, ({ id }) => {
      if (id === this.story?.id) this.story = undefined;
      else if (tasks.row(id)?.sort !== TaskSort.main) BranchTaskRender.justTaken = id;
    });
    // Families of bosses count one after another.
    this.listen(ModuleEvent.bossNumRefresh, () => Logics.taskLogic.updateQuickPanel());
    standAs(this, 'tasks', {
      area: () => ({ ...SEEN, y: 0, height: this.__content.y + this.content.height }),
      least: LEAST,
      fit: (height) => { this.content.height = this.content.wholeLines(Math.min(most(), height - this.__content.y)); },
    });
    Common.hotSpotManager.registerHotspot('task_view_render', this, '', 2, this, { rot: stage.onMobile ? 180 : 0 });
    this.keepDrawn(this.list);
  }

  /** What a line reads besides, as it is drawn, concerns it alone. */
  private list(): void {
    this.lines = linesOf();
    this.callLater(this.update);
  }

  /** Where the story goes on it stands before the player again, whatever he has looked up below it. */
  private update(): void {
    if (!this.isPopup) return;
    this.content.updateInfos(this.lines);
    const story = this.lines[0]?.task;
    if (story !== this.story) this.content.scrollTo(0, 0);
    this.story = story;
  }
}

/** When the game's own lines have something to tell. */
const own = {
  [LineType.activeness]: () => Logics.commonLogic.huoyueTaskInfo !== undefined,
  [LineType.autoFight]: () => recommendedMap() !== undefined,
  [LineType.tips]: () => reminders().length > 0,
  [LineType.realmConditions]: () => Logics.distributeLogic.isFunctionOpen(GameFunNumber.MOXIU) && (realmTasks() ?? []).some(Boolean),
} as const;
const ownKinds = () => ([LineType.activeness, LineType.autoFight, LineType.tips, LineType.realmConditions] as const).filter((type) => own[type]());

/** So many levels later a favour is small, and stands behind all else: in his first hours the player grows faster than he reads. */
const OUTGROWN = 15;
/** So many levels later nobody offers it here any more. */
const FORGOTTEN = 45;

const lineOf = (task: TaskRow): TaskLine => ({ type: LineType.branch, task });

/**
 * First the story and what helps towards it, and what a press brings nearer to the next realm, which opens much; then what people have asked for
 * or would ask for, then what features tell.
 */
function linesOf(): TaskLine[] {
  const { availableTasks, nextMainTask: main, trackTasks } = Logics.taskLogic;
  const { level } = Game.player;
  const isOutgrown = ({ minlev }: TaskRow): boolean => level - minlev > OUTGROWN;
  const offered = Object.values(availableTasks).filter(({ minlev }) => minlev <= level && level - minlev <= FORGOTTEN);
  const inHand = Object.keys(trackTasks).map((id) => tasks.row(id)!);
  const branches = [...inHand, ...offered].filter((task) => task.sort !== TaskSort.main && task !== main && TaskUtils.showTime(task.id));
  const moreOfStory = inHand.filter((task) => task.sort === TaskSort.main && task !== main);
  const others = [...featureLines(), ...ownKinds().map((type) => ({ type }))];
  const realmCalls = hasRealmTaskToHandIn() || Logics.commonLogic.realmTaskIsCompelete;
  const leading: number[] = [LineType.levels, ...(realmCalls ? [LineType.realmConditions] : [])];
  return [
    ...(main ? [main, ...moreOfStory] : []).map((task) => ({ type: LineType.main, task })),
    ...others.filter(({ type }) => leading.includes(type)),
    ...branches.filter((task) => !isOutgrown(task)).map(lineOf),
    ...others.filter(({ type }) => !leading.includes(type)),
    ...branches.filter(isOutgrown).map(lineOf),
  ];
}

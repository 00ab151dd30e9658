import { stage } from '#engine/Stage';
import { npcs } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { standAs } from '#game/mainscreen/screenPlan';
import { isTall } from '#game/mainscreen/screenSpace';
import { isSourceOpen, sources } from '#game/module/sources';
import { ModuleEvent } from '#game/ModuleEvent';
import { runTask } from '#game/task/runTask';
import { whyWaiting } from '#game/task/standstill';
import { FAR_AWAY, type TaskRow, tasks, TaskState } from '#game/task/taskTables';
import { TaskUtils } from '#game/task/TaskUtils';
import { showRewards } from '#game/ui/cell/showRewards';
import { DaramTaskViewUI } from '#layouts/task/DaramTaskViewUI';
import { DaramTaskListRender } from './DaramTaskListRender';
import { RealmtaskView } from './RealmtaskView';
import { Slide } from './Slide';

const [SHOWN, AWAY] = [5, 345];
const REALM_X = 5;
/** Who is on his way is pointed at the button again after so long, unless something happens before. */
const POINTS_AGAIN_MS = 30_000;

/** The opening story, chapter by chapter: what to do, what it brings, and a button that goes on. */
export class DaramTaskPanel extends DaramTaskViewUI {
  override viewType = 1;
  private readonly ways = this.__linkLIst.of(DaramTaskListRender);
  private task: TaskRow | null = null;
  private realm: RealmtaskView | undefined;
  private endWaiting = (): void => {};
  private readonly slide = new Slide(this, this.__imgbg, SHOWN, stage.onMobile ? -AWAY : AWAY, () => this.update());

  protected override onAwake(): void {
    super.onAwake();
    if (stage.onMobile) this.compact();
    standAs(this, 'story', { area: () => ({ x: 0, y: 0, width: this.width, height: this.__imgbg.y + this.__imgbg.height }) });
  }

  /** Phones have room for what to do and the button that does it. */
  private compact(): void {
    for (const part of [this.__taskdesc, this.__title2, this.__list]) part.visible = false;
    this.__taskcontent.y = 61;
    this.__why.y = 83;
    this.__txtDesc.y = 116;
    this.__btnCommit.y = 108;
    this.__linkLIst.y = 136;
    this.__img.height = this.__imgbg.height = 162;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.TeamUpDialogClose, () => { this.__btnTeam.selected = false; });
    this.onClick(this.__btnCommit, () => this.commitTask());
    this.onClick(this.__taskname, () => this.commitTask());
    // The box below does not wait until the body has slid away.
    this.onClick(this.__btnhide, () => this.showRealm());
    this.listen(ModuleEvent.gameResizeChange, () => this.showRealm());
    this.listen(ModuleEvent.MONSTERKILLED, () => this.update());
    this.listen(ModuleEvent.task_data_change, () => this.update());
    Common.hotSpotManager.registerHotspot('task_view', this, '', 2, this);
    this.whileShown(() => Common.hotSpotManager.unregisterHotspot(this.__btnCommit));
    this.keepDrawn(this.follow);
    this.every(1000, () => { this.__why.text = whyWaiting() ?? ''; });
  }

  /** What is read as the task is told, its prizes for one, does not begin it anew. */
  private follow(): void {
    this.task = Logics.taskLogic.currentMainTask;
    this.callLater(this.update);
  }

  private update(): void {
    const { task } = this;
    if (!task || !this.isPopup) return;
    const info = Logics.taskLogic.progressOf(task.id);
    const { schedule = 1 } = task;
    const chapters = tasks.rows().filter((row) => row.schedule).length;
    const giver = task.startnpc === FAR_AWAY ? undefined : npcs.row(task.startnpc);
    const [objective] = TaskUtils.getTaskString(task, info).split('|');
    this.__imgProgress.width = Math.max(10, (272 * (schedule - (info ? 0.5 : 1))) / chapters);
    this.__taskname.text = task.name;
    this.__taskdesc.text = (info ? task.duringtext : undefined) ?? task.desc;
    this.__taskcontent.innerHTML = info || !giver ? objective : `Đến gặp ${giver.name}`;
    this.__txtDesc.text = `Hồi ${schedule}/${chapters}`;
    this.__btnCommit.label = !info ? 'Nhận nhiệm vụ' : info.state === TaskState.finishable ? 'Trả nhiệm vụ' : 'Đến Ngay';
    this.ways.array = (task.upway ?? '').split('|').flatMap((id) => sources.row(id) ?? []).filter(isSourceOpen);
    this.updateAward(task.id);
    this.guide(task.id);
    this.showRealm();
  }

  /** Whoever has come so far sees below it what his realm asks for, where there is room. */
  private showRealm(): void {
    const isOpen = isTall() && Logics.distributeLogic.isFunctionOpen(GameFunNumber.MOXIU);
    if (isOpen && !this.realm) this.realm = this.addChild(new RealmtaskView()).pos(REALM_X, this.height);
    if (this.realm) this.realm.visible = isOpen && this.slide.isShown;
  }

  private updateAward(task: number): void {
    if (!stage.onMobile) showRewards(this.__list, TaskUtils.getTaskAward(task));
  }

  private guide(task: number): void {
    const options = {
      rot: stage.onMobile ? 180 : 0,
      autoCallback: () => void (Logics.driverLogic.driver !== 'story' || this.commitTask()),
      autoCallbackTime: Logics.guideLogic.autoTime,
      // While somebody speaks, his own button counts; who is at the furnace is not called away.
      ask: () =>
        !this.slide.isShown || Logics.npcLogic.isTalking || Common.dlgMgr.getDialogByName('resolveequip', 'ResolveEquipDialog')?.isPopup
          ? null
          : this.__btnCommit,
    };
    Common.hotSpotManager.registerHotspot(`quickTaskPanelTxtCommit${task}`, this.__btnCommit, GuideStringTable.doTask, 2, this, options);
  }

  commitTask(): void {
    const task = Logics.taskLogic.currentMainTask;
    if (!task) return;
    runTask(task);
    Common.hotSpotManager.unregisterHotspot(this.__btnCommit);
    this.endWaiting();
    this.endWaiting = this.after(POINTS_AGAIN_MS, this.update);
  }
}

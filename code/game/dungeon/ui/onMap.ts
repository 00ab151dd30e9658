import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { goToBoss } from '#game/eventmap/goToBoss';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { inTasksPlace, isTall } from '#game/mainscreen/screenSpace';
import { ModuleEvent } from '#game/ModuleEvent';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import type { ViewBase } from '#game/ui/ViewBase';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { DungeonTraceViewUI } from '#layouts/duplicate/DungeonTraceViewUI';
import { DuplicateExitButtonUI } from '#layouts/duplicate/DuplicateExitButtonUI';
import { DuplicateStringTable as T } from '../DuplicateStringTable';
import { DungeonEName } from '../dungeon';
import { type DuplicateRow, prizesOf, stageOf } from '../dungeonTables';

/** The server mostly tells the end of the time; who still stands there so much later leaves by himself. */
const GRACE_MS = 5000;

/** Puts what a map's player presses in a row: the way out first, others so far `along`. Low screens have no room for it beside the reminders. */
export function placeAtExit(view: ViewBase, along = 0): void {
  atEachSize(view, () => {
    if (stage.onMobile) Common.layoutMgr.register(view, { x: -8 - along, y: 165 }, 'abs', 'rt', 'rt');
    else if (isTall()) Common.layoutMgr.register(view, { x: 116 + along, y: 154 }, 'abs', 'lt', 'lt');
    // Between the map's panel and what speaks above the lower bar.
    else Common.layoutMgr.register(view, { x: -8 - along, y: -262 }, 'abs', 'rb', 'rb');
  });
}

/** Now, and whenever the window has a new size, as long as the view is shown. */
function atEachSize(view: ViewBase, arrange: () => void): void {
  arrange();
  Common.evtMgr.listen(ModuleEvent.gameResizeChange, view, arrange);
  view.once(Events.hidden, view, () => Common.evtMgr.cancel(ModuleEvent.gameResizeChange, view, arrange));
}

/** The way out of a map. */
export class DuplicateExitButton extends DuplicateExitButtonUI {
  leave = (): void => {};

  protected override onEnable(): void {
    super.onEnable();
    placeAtExit(this);
    this.onClick(this.__btn, () => this.leave());
  }
}

/** Two rows of icons, which may still be on their way. */
const ICONS_FOOT = 212;

/** Puts a map's panel where no reminder comes: below the role's plate, beside the icons at the left edge; on low screens in the place of the tasks. */
export function placeTrace(view: ViewBase): void {
  atEachSize(view, () => {
    inTasksPlace.delete(view);
    if (stage.onMobile) Common.layoutMgr.register(view, { x: 112, y: 190 }, 'abs', 'lt', 'lt');
    else if (isTall()) Common.layoutMgr.register(view, { x: 116, y: 204 }, 'abs', 'lt', 'lt');
    else {
      Common.layoutMgr.register(view, { x: 0, y: Math.max(ICONS_FOOT, Logics.mainScreenLogic.iconsFoot) }, 'abs', 'rt', 'rt');
      inTasksPlace.add(view);
    }
    showTasks();
  });
  view.once(Events.hidden, inTasksPlace, () => {
    inTasksPlace.delete(view);
    showTasks();
  });
}

function showTasks(): void {
  const { taskPanel } = Logics.taskLogic;
  if (taskPanel) taskPanel.visible = !inTasksPlace.size;
}

/** The panel of a dungeon: goals, time and rewards. Features that have more to tell extend it. */
export class DungeonTraceView extends DungeonTraceViewUI {
  /** At its foot a button leads back to the fight, where nothing else stands. */
  protected readonly leadsBack: boolean = true;

  protected override onEnable(): void {
    super.onEnable();
    placeTrace(this);
    this.__btnExit.visible = Logics.commonduplicateLogic.form.exit === 'own';
    this.onClick(this.__btnExit, () => Logics.commonduplicateLogic.onDuplicateExitTriggered());
    this.onClick(this.__btnFight, () => goToBoss({ type: Logics.commonduplicateLogic.curCommonDuplicateConfig()?.monstertype1 ?? 0 }));
    this.listen(DungeonEName.run, this.fill);
    this.every(1000, this.tick);
    this.fill();
  }

  /** What a stage brings, to show below. */
  protected rewardsOf(row: DuplicateRow): readonly Reward[] { return prizesOf(row); }
  /** The boss whose head stands there, by its type. */
  protected bossOf(_row: DuplicateRow): number { return 0; }
  protected timeText(msLeft: number): string { return StringUtils.format(T.TIME_LEFT, TimeUtils.formatTimeSec2(Math.ceil(msLeft / 1000))); }
  /** A further line. */
  protected more(_secondsLeft: number): string { return ''; }

  private fill(): void {
    const logic = Logics.commonduplicateLogic;
    const row = logic.curCommonDuplicateConfig();
    if (!row) return;
    this.__btnFight.visible = this.leadsBack && !this.__btnExit.visible && !logic.isOver;
    this.__labName.text = row.name ?? StringUtils.format(T.STAGE, stageOf(row.id));
    this.__labGoal.innerHTML = logic.isWon ? T.DONE : logic.groups().map(({ type, killed, needed }) => StringUtils.format(T.KILLED, monstertype.row(type)?.name ?? '', killed, needed)).join('<br/>');
    showIcon(this.__imgHead, 'monsterhead', monstertype.row(this.bossOf(row))?.rid ?? 0);
    showRewards(this.__listAward, this.rewardsOf(row).slice(0, 3));
  }

  private tick(): void {
    const logic = Logics.commonduplicateLogic;
    const left = logic.timeleft();
    const { isTimed } = logic;
    this.__labTime.text = isTimed ? this.timeText(Math.max(0, left)) : '';
    this.__labMore.text = isTimed ? this.more(left / 1000) : '';
    if (isTimed && left < -GRACE_MS) logic.toExit();
  }
}

/*
 * Shows the title's tasks by chapter: a page of up to seven chapters, and beside it the tasks and
 * the prize of the picked one. Arrows, swipes and presses change only `page` and `chapter`; `fill`
 * then derives everything visible from these two and the module's progress. Claims go through the
 * module, and the view is filled again when the refresh event comes. Whether something can be
 * claimed is asked of the chapter rules each time, so buttons, warnings and arrows agree.
 */
import { listOf } from '#engine/counts';
import { turnBySwipe } from '#engine/swipe';
import { Logics } from '#game/Logics';
import { showFirst } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { can } from '#game/shop/costs';
import { sway } from '#game/ui/sway';
import { leadTo } from '#game/task/realmTasks';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { TouXianContentRenderUI } from '#layouts/touxianui/TouXianContentRenderUI';
import { TouXianTaskViewUI } from '#layouts/touxianui/TouXianTaskViewUI';
import { TouXianTypeRenderUI } from '#layouts/touxianui/TouXianTypeRenderUI';
import { canTake, canTakePrize, chapterCount, chapterOf, isDone, isTaken, rowsOf, type TitleTask, waitsIn } from '../chapters';
import { TouXianEName } from '../TouXianEName';
import { module } from '../TouXianModule';
import { TouXianStringTable as T } from '../TouXianStringTable';

/** Chapters on a page. */
const PAGE = 7;
/** Up to this chapter an arrow points at tasks that can be claimed. */
const GUIDED = 5;
/** How far the arrows move. */
const SWAY = 15;
const pageOf = (chapter: number): number => Math.ceil(chapter / PAGE);
/**
 * Taken once when the file loads. That works only as long as the module keeps this one object and
 * lets it answer from its present state.
 */
const { progress } = module;

/** The tasks of the title, chapter by chapter. */
export class TouXianTaskView extends TouXianTaskViewUI {
  private page = 1;
  /** The chapter whose tasks are in view. */
  private chapter = 1;
  private readonly chapters = this.__list.of<{ chapter: number; isSelected: boolean }>(TouXianTypeRender, 'selectable');
  private readonly tasks = this.__taskList.of<{ row: TitleTask }>(TouXianContentRender);

  protected override onEnable(): void {
    super.onEnable();
    // The index counts within the page: on page 2 the first row is 7 + 0 + 1, chapter 8.
    this.chapters.pressHandler = (index: number) => this.pick(PAGE * (this.page - 1) + index + 1);
    this.onClick(this.__upbtn, () => this.turnTo(this.page - 1));
    this.onClick(this.__downbtn, () => this.turnTo(this.page + 1));
    this.whileShown(turnBySwipe(this, this.__upbtn, this.__downbtn));
    this.onClick(this.__btnGain, () => module.takePrize(this.chapter));
    this.whileShown(sway(this.__spArrowDown, 'y', SWAY));
    this.whileShown(sway(this.__imgArrowRight, 'x', SWAY));
    this.listen(TouXianEName.refreshTaskUI, this.fill);
    // Both are set before the first fill, which reads them; each time the view is enabled it
    // starts again at the current chapter.
    this.page = pageOf(module.curlayer);
    this.chapter = module.curlayer;
    this.keepDrawn(this.fill);
  }

  private get lastPage(): number {
    // One chapter ahead may be looked at. Working on 6 leaves one page, while working on 7 already
    // gives two if chapter 8 exists.
    return Math.min(pageOf(chapterCount()), pageOf(module.curlayer + 1));
  }

  /** The page's first chapter, or the one that he works on, is picked. */
  private turnTo(page: number): void {
    // Leaving before the field changes keeps `page` within the pages that can be shown.
    if (page < 1 || page > this.lastPage) return;
    this.page = page;
    // With chapter 8 current, turning to page 1 picks 1 and turning to page 2 picks 8.
    this.pick(pageOf(module.curlayer) === page ? module.curlayer : PAGE * (page - 1) + 1);
  }

  private pick(chapter: number): void {
    // A refusal is told and the old chapter stays. The view is filled in either case, which puts
    // the selection back where it belongs.
    if (can(chapter > module.curlayer ? T.chapterLater : undefined, 'tell')) this.chapter = chapter;
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { chapter, page } = this;
    const first = PAGE * (page - 1) + 1;
    // The last page may be short: with nine chapters, page 2 begins at 8 and gets min(7, 9 - 8 +
    // 1), two rows.
    this.chapters.array = listOf(Math.min(PAGE, chapterCount() - first + 1), (i) => ({ chapter: first + i, isSelected: first + i === chapter }));
    for (const button of [this.__upbtn, this.__downbtn]) button.visible = this.lastPage > 1;
    this.__upbtn.disabled = page <= 1;
    this.__downbtn.disabled = page >= this.lastPage;
    this.__upwarning.visible = page > 1 && waitsIn(first - 1, progress);
    // Looks from the next page up to one past the current chapter. On page 1 with chapter 8
    // current that is 8 and 9; on page 2 the count would be -5 and becomes 0.
    this.__downwarning.visible = listOf(Math.max(0, module.curlayer + 1 - PAGE * page), (i) => PAGE * page + i + 1).some((one) => waitsIn(one, progress));
    const { prize, tasks } = rowsOf(chapter);
    // What can be claimed comes first, then what is unfinished, then what is taken. The sort is
    // stable, so equals keep the order of the table.
    const order = (row: TitleTask): number => (canTake(row, progress) ? 0 : isTaken(progress.mask(chapter), row) ? 2 : 1);
    this.tasks.array = [...tasks].sort((a, b) => order(a) - order(b)).map((row) => ({ row }));
    this.__spArrowDown.visible = module.curlayer <= GUIDED && tasks.some((row) => canTake(row, progress));
    this.__imgArrowRight.visible = canTakePrize(chapter, progress);
    // Only a chapter without rows has no prize; the prize's part of the view is then left as it
    // was.
    if (!prize) return;
    const isGone = isTaken(progress.mask(chapter), prize);
    this.__imgHasGain.visible = isGone;
    // The button also stands there while tasks are unclaimed; `takePrize` then tells the player
    // what is missing.
    this.__btnGain.visible = !isGone;
    this.__gainBubble.visible = this.__imgArrowRight.visible;
    this.__imgChapter.skin = `touxiantask/${prize.img}.png`;
    showRewards(this.__listAward, rewardsOf(prize.item ?? ''));
  }
}

export class TouXianTypeRender extends TouXianTypeRenderUI<{ chapter: number; isSelected: boolean }> {
  override draw(): void {
    super.draw();
    const { chapter, isSelected } = this.dataSource;
    this.__name.text = `Chương ${chapter}`;
    this.__imgSelect.visible = isSelected;
    this.__warn.visible = waitsIn(chapter, progress);
    // Gray is only a look: the row can still be pressed, and `pick` refuses it.
    this.gray = chapter > module.curlayer;
  }
}

/** A task: how far he is, what it brings, and the way to it. */
export class TouXianContentRender extends TouXianContentRenderUI<{ row: TitleTask }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.press);
  }

  private press(): void {
    const { row } = this.dataSource;
    // Decided anew at the press, by the same rule that chose the label.
    if (canTake(row, progress)) module.take(row);
    else leadTo(row.conditiontype ?? 0, F.TOUXIANTASK);
  }

  override draw(): void {
    super.draw();
    const { row } = this.dataSource;
    const isGone = isTaken(progress.mask(chapterOf(row)), row);
    const isReady = canTake(row, progress);
    // A claimed task reads as met whatever its condition says now, since a count for today goes
    // back to 0 at midnight.
    this.__desc.innerHTML = Logics.commonLogic.conditionText(row.conditiontype ?? 0, { isMet: isGone || isDone(row, progress), today: Boolean(row.param) });
    showRewards(this.__items, rewardsOf(row.item ?? ''));
    this.__imgHas.visible = isGone;
    this.__btn.visible = !isGone;
    this.__btn.label = isReady ? 'Nhận' : 'Đến Ngay';
    showFirst(this, this.__btn, (task) => canTake(task.row, progress));
    this.__warn.visible = isReady;
  }
}

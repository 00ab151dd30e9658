/*
 * Shows one day of the first week's tasks: a row of day tabs, the big prize of the chosen day and
 * the list of its tasks. A choice among the tabs writes the day to module.task_selectDay and
 * redraws through fill, which reads it back from there, as does the button of the big prize. The
 * list items carry just a day and an index, so every row asks the module for its own state
 * whenever it draws. A press on a row either takes the reward or leads on to what is still
 * lacking.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showWays } from '#game/module/sources';
import { can } from '#game/shop/costs';
import { showFirst } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { decimal } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { SevenDayGiftTaskRenderUI } from '#layouts/sevendaygift/SevenDayGiftTaskRenderUI';
import { SevenDayGiftTaskViewUI } from '#layouts/sevendaygift/SevenDayGiftTaskViewUI';
import { module } from '../SevenDayGiftModule';
import { SevenDayGiftStringTable as T } from '../SevenDayGiftStringTable';
import { bigPrizeOf, DAYS, RECHARGED_TODAY, taskRow, TASKS } from '#game/activity/firstWeek';
import { SevenDayGiftTaskTabRender, showDays } from './dayTabs';

const { format, formatScore } = StringUtils;
const GROUNDS = { usual: 'common/img_ggdk_row.png', ready: 'common/img_ggdk_row2.png' };
/** Its words stand between what it brings and the button. */
const WORDS = { x: 24, perPrize: 72, end: 356 };
const today = (): number => Common.timMgr.openServerDay;

/** The tasks of each day, below the big prize for all six. Begins at a day where something waits. */
export class SevenDayGiftTaskView extends SevenDayGiftTaskViewUI {
  private readonly days = this.__days.of(SevenDayGiftTaskTabRender, 'selectable');
  private readonly tasks = this.__list.of(SevenDayGiftTaskRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      this.days.release();
      this.tasks.release();
    });
    this.onClick(this.__btn, () => module.task_awardBigPrize(module.task_selectDay));
    // Today goes first, even if an earlier day waits too: on day 5, with rewards left on days 2
    // and 5, the page begins at 5; with one left on day 2 alone, at 2. If nothing waits it begins
    // at today.
    const waiting = module.task_checkDay(today()) ? today() : DAYS.find((day) => module.task_checkDay(day));
    showDays(this.days, waiting ?? today(), (day) => {
      // This must be set before the redraw, since fill takes the day from the module and not as an
      // argument.
      module.task_selectDay = day;
      this.keepDrawn(this.fill);
    });
  }

  private fill(): void {
    const day = module.task_selectDay;
    const taken = TASKS.filter((index) => module.task_checkNormalHasAward(day, index)).length;
    this.days.refresh();
    this.__labPrize.text = `Quà lớn ${format(T.day, day)}`;
    this.__labTasks.text = format(T.tasks, taken, TASKS.length);
    showRewards(this.__listAward, rewardsOf(bigPrizeOf(day)));
    // The button and its bubble go together, and the mark below replaces them once the prize is
    // taken. Before the prize is earned neither shows.
    this.__btn.visible = this.__bubble.visible = module.task_checkBigPrizeCanAward(day);
    this.__over.visible = module.task_checkBigPrizeHasAward(day);
    // An index without a row for this day gets no line. The id joins both numbers, so day 3 with
    // index 2 becomes 302 and does not meet the same index of another day.
    this.tasks.array = TASKS.filter((index) => taskRow(day, index)).map((index) => ({ id: 100 * day + index, day, index }));
  }
}

/** Money is counted in hundredths of K Xu. */
const countOf = (type: number, value: number): string => (type === RECHARGED_TODAY ? `${decimal(value / 100)}K` : formatScore(value));

interface Task {
  id: number;
  day: number;
  index: number;
}

/** A task: any of its conditions is enough. While none is met, its button leads to ways. */
export class SevenDayGiftTaskRender extends SevenDayGiftTaskRenderUI<Task> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.press);
  }

  override draw(): void {
    super.draw();
    const { day, index } = this.dataSource;
    const [hasIt, canTake] = [module.task_checkNormalHasAward(day, index), module.task_checkNormalCanAward(day, index)];
    this.__bg.skin = canTake ? GROUNDS.ready : GROUNDS.usual;
    this.__labDesc.innerHTML = this.conditions
      .map(({ id, desc, type }) => {
        const { commonLogic } = Logics;
        // The progress comes from the counter kept under the condition's id, the goal from the
        // condition's own row.
        const [have, need] = [commonLogic.getVLCompeleteNum(id), commonLogic.getVLFinishNum(conditionRows.row(id))];
        // Progress is cut off at the goal, so 7 of 5 reads as 5 of 5, in the finished wording.
        // Both numbers pass through countOf, which keeps them in the same unit.
        return `${format(T.coloured, desc)} ${format(have >= need ? T.progressDone : T.progress, countOf(type, Math.min(have, need)), countOf(type, need), ` ${module.getOffsetStr(type)}`)}`;
      })
      .join(` ${T.or} `);
    const prizes = rewardsOf(taskRow(day, index)?.item1 ?? '');
    this.__listAward.repeatX = prizes.length;
    showRewards(this.__listAward, prizes);
    // The words give way to the prizes while their right edge stays at 356: two prizes put x at 24
    // + 2 * 72 = 168 and leave a width of 356 - 168 = 188.
    const x = WORDS.x + WORDS.perPrize * prizes.length;
    assign(this.__labDesc, { x, width: WORDS.end - x });
    // The button stays for an unfinished task as well, because there it leads to the ways of
    // finishing it.
    this.__btn.visible = !hasIt;
    this.__btn.label = canTake ? T.take : T.go;
    showFirst(this, this.__btn, (task) => module.task_checkNormalCanAward(task.day, task.index));
    this.__imgwarning.visible = canTake;
    this.__over.visible = hasIt;
  }

  /**
   * A task names its conditions as ids joined by "|". An id without a row drops out, so the text
   * and the ways are built from known conditions.
   */
  private get conditions() {
    const { day, index } = this.dataSource;
    return (taskRow(day, index)?.conditionid ?? '').split('|').flatMap((id) => conditionRows.row(id) ?? []);
  }

  /**
   * The order matters: a reward that can be taken comes before everything else, then a day still
   * to come is refused, and after that the player is shown where to go.
   */
  private press(): void {
    const { day, index } = this.dataSource;
    if (module.task_checkNormalCanAward(day, index)) return module.task_award(day, index);
    if (!can(day > today() ? T.closed : undefined, 'tell')) return;
    // Since one condition is enough, the ways of all of them are offered together. Conditions
    // without a realmjump add nothing, and if none has one the player gets a plain message
    // instead.
    const ways = this.conditions.flatMap(({ realmjump }) => (realmjump ? [realmjump] : [])).join('|');
    if (ways) showWays(ways, GameFunNumber.SEVENDAYGIFT);
    else Logics.messageLogic.showSystemTips(T.notReached);
  }
}

/*
 * Draws the season's page: the star and title reached, what the next star adds, the points towards
 * it, and a list of tasks for each group. The view holds no state of the season; it reads the
 * shared module and draws again on `updateBubble`. Clicks go to the server through the module or
 * its proxy, so the page changes when the answer has changed the module. A change of the player's
 * properties redraws just the strength number.
 */
import type { Clip } from '#engine/Clip';
import type { Sprite } from '#engine/Sprite';
import { GROUPS, groupOf, placeIn, type SeasonTask, stars, STARS_OF_A_TITLE, titleOf } from '#game/activity/mountainSeaSeason';
import { conditionRows } from '#game/data/conditions';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { isFirst, showLook } from '#game/ui/buttonLooks';
import { numbered } from '#game/ui/numbered';
import type { ItemList } from '#game/ui/ItemList';
import { MessageUtils } from '#game/utils/MessageUtils';
import { digits, percent, progressText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ShanHaiProcessRenderUI } from '#layouts/shanhaiprocessui/ShanHaiProcessRenderUI';
import { ShanHaiProcessViewUI } from '#layouts/shanhaiprocessui/ShanHaiProcessViewUI';
import { ShanHaiProcessEName } from '../ShanHaiProcessEName';
import { module } from '../ShanHaiProcessModule';
import { ShanHaiProcessStringTable as T } from '../ShanHaiProcessStringTable';

const { format } = StringUtils;
const [MET, UNMET] = ['#45E100', '#ff3d3d'];

/** The title reached stands beside the next one; the first and the last one in the middle. */
const TITLE_X = { beside: 32, alone: 149 };
/** Beside the words of a list's heading, seen from the list. */
const HEADING_ENDS = [{ x: 196, y: -19 }, { x: 230, y: -19 }] as const;

/** A task of the season. */
export class ShanHaiProcessRender extends ShanHaiProcessRenderUI<SeasonTask> {
  /**
   * One button has two uses, chosen at the click: with the condition met it claims the points,
   * otherwise it opens the place where the task is done, if there is one. The day is not checked
   * here, because `draw` disables the button until then.
   */
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      const { id, condition, jump } = this.dataSource;
      if (Logics.commonLogic.isCompeletVL(condition)) once(() => module.proxy.toAwardPoint(groupOf(id), placeIn(id)));
      else if (jump) DialogUtils.show(jump);
    });
  }

  override draw(): void {
    super.draw();
    const { dataSource: task } = this;
    // What he has comes from the condition's id, what is needed from the condition's row.
    const [have, need] = [Logics.commonLogic.getVLCompeleteNum(task.condition), Logics.commonLogic.getVLFinishNum(conditionRows.row(task.condition))];
    const isMet = have >= need;
    this.__labdesc1.innerHTML = `${MessageUtils.formatString(task.desc)} ` + format(T.count, isMet ? MET : UNMET, progressText(have, need));
    const isTaken = module.checkHasGain(task);
    const isItsDay = module.isItsDay(task);
    // The day is named just while it still matters: neither for a taken task nor once the day has
    // come.
    this.__labdesc2.innerHTML = format(T.points, task.addpoint) + (isTaken || isItsDay ? '' : format(T.fromDay, task.needday));
    this.__over.visible = isTaken;
    this.__btn.visible = !isTaken;
    this.__btn.label = isMet ? T.take : T.go;
    // Gold for a met condition. Among the unmet ones, jade is kept for the first row of the first
    // group, so that one way forward stands out; the rest stay quiet.
    showLook(this.__btn, isMet ? 'gold' : groupOf(task.id) === GROUPS[0] && isFirst(this, () => true) ? 'jade' : 'quiet');
    // Until the day comes both uses are off, the claim and the jump.
    this.__btn.disabled = !isItsDay;
    this.__btnwarn.visible = !isTaken && module.checkCanGain(task);
  }
}

/** Stars of the season and what they bring, and the tasks that lead there. */
export class ShanHaiProcessView extends ShanHaiProcessViewUI {
  private readonly lists = numbered<ItemList>(this, '__list').map((list) => list.of(ShanHaiProcessRender));
  private readonly stars = numbered<Clip>(this, '__clip');

  protected override onEnable(): void {
    super.onEnable();
    this.__labdesc.text = T.note;
    this.onClick(this.__btn, () => module.raise());
    this.every(1000, () => {
      // Rounded up, so 400 ms before the end it still shows one second. The month is read at each
      // tick, so the countdown follows when the next one begins.
      const seconds = Math.ceil((module.month.endTime - Common.timMgr.serverTime) / 1000);
      this.__labtime.text = format(T.left, TimeUtils.timeSecTostring(seconds));
    });
    this.listen(ShanHaiProcessEName.updateBubble, this.redraw);
    this.listen(ModuleEvent.player_property_change, () => this.callLater(this.weigh));
    // Their rows fill the lists from one heading to the next: each list is turned from its own heading.
    for (const list of this.lists) list.marksAt = HEADING_ENDS;
    this.redraw();
    this.whileShown(() => { for (const list of this.lists) list.release(); });
  }

  private redraw(): void {
    this.keepDrawn(this.fill);
    this.keepDrawn(this.fillTasks);
    this.keepDrawn(this.weigh);
  }

  private weigh(): void {
    this.__fontFight.value = Game.player.getShanHai();
  }

  private fill(): void {
    const { star, processValue } = module;
    // Either row may be missing: `now` before the first star, `next` after the last one. The lines
    // below fall back on that basis.
    const [now, next] = [stars.row(star), stars.row(star + 1)];
    const title = titleOf(star);
    this.__fontlev.text = `${star} sao`;
    // Stars gained since the last title are lit: with ten to a title, star 23 lights three, and
    // star 20 none, as a new round begins. At the last star all are lit.
    this.stars.forEach((clip, i) => { clip.index = !next || i < star % STARS_OF_A_TITLE ? 1 : 0; });
    // Who has none yet sees the first, which he does not own, alone.
    this.__title.skin = titlePicture(Math.max(1, title));
    this.__title.gray = title === 0;
    this.__titleNext.skin = titlePicture(title + 1);
    // The next title needs both a star still to come and a title already reached; otherwise the
    // single picture moves to the middle.
    this.__titleNext.visible = this.__arrow.visible = next !== undefined && title > 0;
    this.__title.x = this.__titleNext.visible ? TITLE_X.beside : TITLE_X.alone;

    const columns = ['atk', 'def', 'life', 'fppercent'] as const;
    // Three rows of sprites whose order must match `columns`: index 0 is atk in each of them.
    const [values, gains, arrows] = ['__value', '__gain', '__up'].map((name) => numbered<Sprite & { text: string }>(this, name));
    columns.forEach((column, i) => {
      const shown = (amount: number): string => (column === 'fppercent' ? percent(amount) : digits(amount));
      const has = now?.[column] ?? 0;
      // A missing next row, or a next row without this column, counts as no change. With 100 now
      // and 150 next it shows +100 and a gain of 50; a gain of 0 hides the number and its arrow.
      const gain = (next?.[column] ?? has) - has;
      values[i].text = `+${shown(has)}`;
      gains[i].text = shown(gain);
      gains[i].visible = arrows[i].visible = gain > 0;
    });

    // At the last star the present row's need is shown. Without any need the bar is full.
    const { needpoint = 0 } = next ?? now ?? {};
    this.__labprocess.text = `${processValue}/${needpoint}`;
    // Points may exceed the need, so the bar stops at 1 while the text shows the true number: 45
    // of 60 gives 0.75, 90 of 60 gives 1.
    this.__imgprocess.value = needpoint ? Math.min(1, processValue / needpoint) : 1;
    this.__btn.visible = next !== undefined;
    this.__imgmax.visible = !next;
    this.__btnwarn.visible = module.dots.has('star');
  }

  /** What can be taken first, and what was taken last. */
  private fillTasks(): void {
    GROUPS.forEach((group, i) => {
      const rank = (task: SeasonTask): number => (module.checkHasGain(task) ? 2 : module.checkCanGain(task) ? 0 : 1);
      // Takeable is 0, waiting 1, taken 2, and equal ranks go by id. If 2001 is taken, 2002 waits
      // and 2003 can be taken, the order is 2003, 2002, 2001.
      this.lists[i].array = module.tasks(group).sort((a, b) => rank(a) - rank(b) || a.id - b.id);
    });
  }
}

/**
 * Declared below the class that uses it, which works because `fill` first runs when a view is
 * shown, long after this line.
 */
const titlePicture = (title: number): string => `common/img_shjd_text_${title}.png`;

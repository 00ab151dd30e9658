import { claim, isReady } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { ActivityListViewUI } from '#layouts/activity/ActivityListViewUI';
import { ActivityRowRender, BUTTONS, partPlace } from './ActivityRowRender';

/** Room below the banner of an activity, and without one. */
const HEIGHTS = { withInfo: 446, alone: 580 };
const HEAD = 26;
const FOOT = 56;
const STEP = { x: 20, width: 240 };

/**
 * The page of contents without one of their own: what can be had, line by line. Begins at the first line to act on. Shows the
 * heads of several columns, what can be done besides, and a button that takes all, where the content says so.
 */
export class ActivityListView extends ActivityListViewUI {
  private readonly rows = this.__list.of(ActivityRowRender);
  private readonly heads = [this.__head1, this.__head2, this.__head3];
  private readonly buttons = [this.__step1, this.__step2, this.__step3];
  private readonly dots = [this.__stepDot1, this.__stepDot2, this.__stepDot3];
  /** The room that it has outside the windows of events. */
  room: { width: number; bottom: number } | undefined;
  private begun: CommonActivityMainData | undefined;

  protected override onEnable(): void {
    this.begun = undefined;
    super.onEnable();
    this.whileShown(() => this.rows.release());
    this.buttons.forEach((button, i) => this.onClick(button, () => claim(this.data.content.steps!(this.data)[i])));
    this.onClick(this.__btnAll, () => this.data.content.all!(this.data));
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { data, rows } = this;
    const { heads = [], steps, all, lines, order } = data.content;
    const { width, bottom } = this.room ?? { width: this.width, bottom: data.infotype ? HEIGHTS.withInfo : HEIGHTS.alone };
    rows.width = width;
    const actions = steps?.(data) ?? [];
    rows.y = heads.length ? HEAD : 0;
    rows.height = bottom - rows.y - (actions.length || all ? FOOT : 0);
    this.heads.forEach((head, i) => {
      head.visible = i < heads.length;
      Object.assign(head, partPlace(i, heads.length || 1), { text: heads[i] ?? '' });
    });
    this.buttons.forEach((button, i) => {
      const step = actions[i];
      button.visible = step !== undefined && !step.isGone;
      this.dots[i].visible = button.visible && isReady(step);
      Object.assign(button, { x: STEP.x + i * STEP.width, y: bottom - FOOT + 8, label: step?.label ?? '' }, BUTTONS[step && (step.money || isReady(step)) ? 'ready' : 'later']);
    });
    this.__btnAll.visible = all !== undefined;
    this.__btnAll.y = bottom - FOOT + 8;
    const inRows = lines?.(data) ?? data.rewards().filter((row) => row.checkCanView()).map((row) => row.line());
    const shown = order?.(inRows) ?? inRows;
    rows.array = [...shown];
    if (this.begun === data) return;
    this.begun = data;
    rows.scrollTo(Math.max(0, shown.findIndex(({ parts }) => parts.some(isWaiting))));
  }
}

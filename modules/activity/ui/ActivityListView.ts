import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { ActivityListViewUI } from '#layouts/activity/ActivityListViewUI';
import { ActivityRowRender } from './ActivityRowRender';

/** Room below the banner of an activity, and without one. */
const HEIGHTS = { withInfo: 446, alone: 580 };

/** The page of contents without one of their own: what can be had, row by row. Begins at the first row to act on. */
export class ActivityListView extends ActivityListViewUI {
  private readonly rows = this.__list.of(ActivityRowRender);
  private begun: CommonActivityMainData | undefined;

  protected override onEnable(): void {
    this.begun = undefined;
    super.onEnable();
    this.whileShown(() => this.rows.release());
  }

  override updateAll(): void {
    const { data, rows } = this;
    const shown = data.rewards().filter((row) => row.checkCanView());
    rows.height = data.infotype ? HEIGHTS.withInfo : HEIGHTS.alone;
    rows.array = shown;
    if (this.begun === data) return;
    this.begun = data;
    rows.scrollTo(Math.max(0, shown.findIndex((row) => row.checkCanGain())));
  }
}

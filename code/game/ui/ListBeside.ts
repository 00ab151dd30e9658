import type { Sprite } from '#engine/Sprite';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import type { Line } from '#game/activity/contentTypes';
import { PageHost } from '#game/module/PageHost';

interface Room {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Lists these lines alone: the page shows the others. */
  lines?(): readonly Line[];
}

/** The shared list of an activity's lines, beside what its page has to show. The page calls `show` whenever it draws itself. */
export class ListBeside {
  private readonly host: PageHost;
  private shown: unknown;

  constructor(private readonly page: Sprite & { readonly data: CommonActivityMainData }, { x, y, height, ...room }: Room) {
    this.host = new PageHost(page, undefined, (list) => void page.addChild(Object.assign(list, { room: { ...room, bottom: height } }).pos(x, y)));
  }

  show(): void {
    const { data } = this.page;
    if (this.shown === data && this.host.page) return;
    this.shown = data;
    this.host.open('activity.ActivityListView', data);
  }
}

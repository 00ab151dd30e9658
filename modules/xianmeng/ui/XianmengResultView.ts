/*
 * Shows the guild's events in pages of 13. The events lie in the guild module by their number;
 * turning to a page asks for them if its first one is not there yet, and the answer comes back as
 * an event that redraws the page.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { XianmengResultViewUI } from '#layouts/xianmengui/XianmengResultViewUI';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { ANSWER_MS } from '../rules';
import type { GangResult } from '../XianmengRecords';
import { XianmengResultRender } from './XianmengResultRender';

const A_PAGE = 13;

/** What has happened in the guild. */
export class XianmengResultView extends XianmengResultViewUI {
  private readonly events = this.__list.of<GangResult | undefined>(XianmengResultRender);
  private page = 1;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.events, () => this.callLater(this.update));
    this.hear(this.__page, Events.change, this.turnTo);
    // Emptied before the first `turnTo`, which would otherwise find old events and not ask for new
    // ones.
    guild.gangResult = {};
    guild.eventCount = 0;
    this.turnTo(1);
    // That there are none is said after the answer has had its time; `update` takes it back if
    // events come later.
    this.after(ANSWER_MS, () => { this.__txtNone.visible = guild.eventCount === 0; });
  }

  private turnTo(page: number): void {
    this.page = page;
    // Events count from 1, so page 2 runs from 14 to 26.
    const first = A_PAGE * (page - 1) + 1;
    if (!guild.gangResult[first]) guild.proxy.toQueryGangEvent(first, first + A_PAGE - 1);
    this.update();
  }

  private update(): void {
    const { gangResult, eventCount } = guild;
    const first = A_PAGE * (this.page - 1) + 1;
    // A short page still gets 13 rows; the rest hold undefined and draw blank.
    this.events.array = listOf(A_PAGE, (i) => gangResult[first + i]);
    if (eventCount) this.__txtNone.visible = false;
    // 27 events make 3 pages, and none still make one.
    this.__page.maxPage = Math.max(1, Math.ceil(eventCount / A_PAGE));
    this.__page.currentPage = this.page;
  }
}

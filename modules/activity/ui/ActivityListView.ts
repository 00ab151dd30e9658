import { assign } from '#engine/assign';
import { claim, isReady, type Offer } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { calls, isWaiting } from '#game/activity/CommonActivityRewardData';
import { headsOf, type Line, type Step } from '#game/activity/contentTypes';
import { isTaken } from '#game/activity/Occasion';
import { lookOf, showLook } from '#game/ui/buttonLooks';
import { PartTab } from '#game/ui/PartTab';
import { ActivityListViewUI } from '#layouts/activity/ActivityListViewUI';
import { ActivityRowRender, buttonLook, HEIGHT, isAwaited, isGiven, lessIn, partPlace } from './ActivityRowRender';
import { partTabs } from './partTabs';

/** Room below the banner of an activity, and without one. */
const HEIGHTS = { withInfo: 446, alone: 580 };
const HEAD = 26;
const TABS = 54;
const FOOT = 56;
/** By so much a line may be higher than usual. */
const MORE = 40;
const STEP = { x: 20, width: 240, gap: 10 };

/** Where the list stands in another page. */
interface Room {
  width: number;
  bottom: number;
  /** Shows these lines alone; what can be done besides belongs to that page. */
  lines?(): readonly Line[];
}

/** Pale as long as it can't act; beside another golden button, of a line or the one that takes all, it is jade. */
function stepLook(step: Offer, isBesideGold: boolean): object {
  if (isAwaited(step)) return lookOf('pale', 'm');
  return isBesideGold && isReady(step) ? lookOf('jade', 'm') : buttonLook(step);
}

/**
 * The page of contents without one of their own: what can be had, line by line. Begins at the first line to act on, else at the first that is left. Shows tabs for
 * parts of the lines, the heads of several columns, what can be done besides, and a button that takes all, where the content says so.
 */
export class ActivityListView extends ActivityListViewUI {
  private readonly rows = this.__list.of(ActivityRowRender);
  private readonly heads = [this.__head1, this.__head2, this.__head3];
  private readonly buttons = [this.__step1, this.__step2, this.__step3];
  private readonly dots = [this.__stepDot1, this.__stepDot2, this.__stepDot3];
  private readonly tabs = this.__tabs.of(PartTab, 'selectable');
  /** The room that it has outside the windows of events. */
  room: Room | undefined;
  private begun: CommonActivityMainData | undefined;

  protected override onEnable(): void {
    this.begun = undefined;
    super.onEnable();
    this.whileShown(() => this.rows.release());
    this.tabs.selectHandler = () => this.showLines(true);
    this.buttons.forEach((button, i) => this.onClick(button, () => claim(this.data.content.steps!(this.data)[i])));
    this.onClick(this.__btnAll, () => this.data.content.all!(this.data));
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { data, rows } = this;
    const { steps, all } = data.content;
    const heads = headsOf(data.content);
    const tabs = partTabs(data.content, () => this.lines());
    const { width, bottom, lines } = this.room ?? { width: this.width, bottom: data.infotype ? HEIGHTS.withInfo : HEIGHTS.alone };
    rows.width = width;
    const actions = lines ? [] : steps?.(data) ?? [];
    rows.y = (heads.length ? HEAD : 0) + (tabs.length ? TABS : 0);
    // No line is cut where the list ends.
    rows.height = HEIGHT * Math.floor((bottom - rows.y - (actions.length || all ? FOOT : 0)) / HEIGHT);
    this.heads.forEach((head, i) => {
      head.visible = i < heads.length;
      head.text = heads[i] ?? '';
    });
    const end = rows.y + rows.height;
    this.showActions(actions, end + (bottom - end - this.__btnAll.height) / 2, width);
    // Activities of one window share the page.
    const isNew = this.begun !== data;
    this.begun = data;
    this.showTabs(tabs, isNew);
    this.showLines(isNew);
  }

  /** Below the lines, at `y`. */
  private showActions(actions: readonly Step[], y: number, width: number): void {
    const hasAll = this.data.content.all !== undefined;
    const isBesideGold = hasAll || this.lines().some(isGiven);
    // By themselves they stand in the middle.
    const first = hasAll ? STEP.x : (width - STEP.width * actions.length + STEP.gap) / 2;
    this.buttons.forEach((button, i) => {
      const step = actions[i];
      button.visible = step !== undefined && !step.isGone;
      this.dots[i].visible = button.visible && calls(step);
      assign(button, { x: first + i * STEP.width, y, label: step?.label ?? '' }, step && stepLook(step, isBesideGold));
    });
    this.__btnAll.visible = hasAll && this.lines().some(({ parts }) => parts.length);
    this.__btnAll.y = y;
  }

  private showTabs(tabs: ReturnType<typeof partTabs>, isNew: boolean): void {
    this.__tabs.visible = tabs.length > 0;
    if (isNew || this.tabs.array.length !== tabs.length) {
      this.tabs.array = tabs;
      this.tabs.selectedIndex = tabs.length ? Math.max(0, tabs.findIndex(({ dot }) => dot?.())) : -1;
    } else this.tabs.refresh();
  }

  private lines(): readonly Line[] {
    const { data, room } = this;
    const own = room?.lines?.();
    return own ? data.content.order?.(own) ?? own : data.lines();
  }

  private showLines(isNew: boolean): void {
    const { rows, tabs } = this;
    const shown = this.lines().filter(({ tab = 0 }) => !tabs.array.length || tab === tabs.selectedIndex);
    const isQuiet = this.data.content.all !== undefined && shown.filter(isGiven).length > 1;
    showLook(this.__btnAll, isQuiet ? 'gold' : 'quiet');
    // Few lines share the room of many.
    rows.spaceY = Math.min(MORE, Math.max(0, Math.floor(rows.height / (shown.length || 1)) - HEIGHT));
    rows.array = shown.map((line) => ({ ...line, isQuiet }));
    const count = headsOf(this.data.content).length || 1;
    this.heads.forEach((head, i) => assign(head, partPlace(i, count, lessIn(rows))));
    if (!isNew) return;
    const waiting = shown.findIndex(({ parts }) => parts.some(isWaiting));
    // Lists with an order of their own have what matters at the top.
    const left = this.data.content.order ? 0 : shown.findIndex((line) => !isTaken(line));
    rows.scrollTo(Math.max(0, waiting < 0 ? left : waiting));
  }
}

import { assign } from '#engine/assign';
import type { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { contentOf, Hub, type HubOpening, type HubPage, isShown, waitsIn } from '#game/module/hub';
import { PageHost } from '#game/module/PageHost';
import { can } from '#game/shop/costs';
import { isSameList } from '#game/utils/isSameList';
import type { DialogBase } from './DialogBase';
import type { ItemList } from './ItemList';
import { whenThere } from './showInstead';

/** Where pages stand in a window: below the title, behind its own controls. */
const PLACE = { x: 7, y: 36 };
const DEPTH = 1;
/** Tabs in a column. */
const TAB = { height: 50, gap: 8 };

interface Parts {
  /** Holds the tabs within a tab. */
  inner?: ItemList<HubPage>;
  /** Holds the pages; else they stand right on the window's frame. */
  area?: Sprite;
  /** Hears which page comes into view. */
  turned?(page: HubPage): void;
}

/**
 * The pages of a window with tabs: its own, or those that other features lend (`hub`). A page is made when its tab is chosen and
 * goes with the next one. The window calls `open` in its `onEnable` and `reOpen`.
 *
 *     private readonly pages = new HubPages(this, prayHub, this.__tabList.of(PrayTabRender, 'selectable'));
 */
export class HubPages {
  private readonly hub: Hub | undefined;
  private readonly pages: readonly HubPage[];
  private readonly host: PageHost;
  private readonly inner: ItemList<HubPage> | undefined;
  private readonly turned: Parts['turned'];
  private opening: HubOpening | undefined;
  private readonly chosen = new Map<ItemList<HubPage>, HubPage>();
  /** What each list would show. */
  private readonly offered = new Map<ItemList<HubPage>, readonly HubPage[]>();
  private readonly follower: { dataChanged(): void };

  constructor(
    private readonly dialog: DialogBase,
    pages: Hub | readonly HubPage[],
    private readonly tabs: ItemList<HubPage>,
    { inner, area, turned }: Parts = {},
  ) {
    this.turned = turned;
    this.hub = pages instanceof Hub ? pages : undefined;
    this.pages = pages instanceof Hub ? pages.pages : pages;
    this.inner = inner;
    this.host = new PageHost(area ?? dialog, () => dialog._scene3D, area ? undefined : (page) => void dialog.addChildAt(page.pos(PLACE.x, PLACE.y), DEPTH));
    dialog.beside.push(tabs, ...(inner ? [inner] : []));
    const update = (): void => this.update();
    this.follower = { dataChanged: () => dialog.callLater(update) };
    for (const list of [tabs, inner]) if (list) list.waits = waitsIn;
    tabs.selectHandler = (index: number) => this.choose(tabs, index);
    if (inner) inner.selectHandler = (index: number) => this.choose(inner, index);
    dialog.on(Events.hidden, this, this.close);
  }

  /** The page in view. */
  get shown(): Sprite | null {
    return this.host.page;
  }

  /** Shows the tabs that are there now, and the page that was asked for: by its function, alone or in a `HubOpening`. */
  open(asked?: unknown): void {
    this.opening = typeof asked === 'object' && asked !== null && 'page' in asked ? (asked as HubOpening) : { page: Number(asked) };
    if (this.hub) Common.evtMgr.listen(this.hub.changed, this, this.refresh);
    this.fill(this.tabs, this.pages);
  }

  /** Draws the tabs again, with their dots. */
  refresh(): void {
    this.tabs.refresh();
    this.inner?.refresh();
  }

  private close(): void {
    if (this.hub) Common.evtMgr.cancel(this.hub.changed, this, this.refresh);
    for (const list of [this.tabs, this.inner]) {
      if (!list) continue;
      list.selectedIndex = -1;
      list.release();
    }
    this.chosen.clear();
    this.offered.clear();
  }

  private fill(list: ItemList<HubPage>, pages: readonly HubPage[]): void {
    this.offered.set(list, pages);
    const shown = this.shownOf(pages);
    this.chosen.delete(list);
    list.selectedIndex = -1;
    // Many stand closer, so that all are in view; still more scroll.
    if (list.repeatX === 1) list.spaceY = Math.max(0, Math.min(TAB.gap, Math.floor((list.height - shown.length * TAB.height) / Math.max(1, shown.length - 1))));
    list.array = shown;
    // One tab alone tells nothing.
    this.show(list, shown.length > 1);
    const asked = shown.findIndex((page) => this.isAskedFor(page));
    list.selectedIndex = asked >= 0 ? asked : this.firstOf(shown);
    // The page that was asked for cannot be shown: its window tells why, and does not stay empty.
    if (list.selectedIndex < 0) list.selectedIndex = this.firstOf(shown);
    // Turned to something else that has no page yet, it does not keep the former one.
    if (list === this.tabs && list.selectedIndex < 0) this.host.close();
  }

  private show(list: ItemList<HubPage>, isShown: boolean): void {
    if (list.visible === isShown) return;
    list.visible = isShown;
    // A phone's screen is just wide enough for a window and the tabs that it shows.
    if (stage.onMobile && this.dialog._onOpened) this.dialog.center();
  }

  /** The tab to begin with. */
  private firstOf(shown: readonly HubPage[]): number {
    const isThere = (page: HubPage): boolean => hasContent(page) && !isClosed(page) && can(page.refusal?.());
    // The window's own dot and hint led here, also those that it counts page by page.
    const isOwn = (page: HubPage): boolean => (page.fun !== undefined && page.fun === this.hub?.fun) || (page.dot !== undefined && !page.isQuiet);
    const calling = shown.findIndex((page) => isOwn(page) && isThere(page) && waitsIn(page));
    if (calling >= 0) return calling;
    const serving = shown.findIndex((page) => isThere(page) && (page.serves?.() ?? true));
    return serving >= 0 ? serving : shown.findIndex(isThere);
  }

  private shownOf(pages: readonly HubPage[]): HubPage[] {
    return workOut(this.follower, () => pages.filter(isShown));
  }

  /** Tabs come and go while the window is open. */
  private update(): void {
    for (const [list, pages] of this.offered) {
      const shown = this.shownOf(pages);
      if (isSameList(shown, list.array)) continue;
      list.array = shown;
      this.show(list, shown.length > 1);
      const chosen = this.chosen.get(list);
      // What a page has offered is over: it goes with its tab, and the first one takes its place.
      if (chosen?.lists && !shown.includes(chosen)) this.fill(list, pages);
      // The first tabs may come after the window.
      else list.selectedIndex = chosen ? shown.indexOf(chosen) : this.firstOf(shown);
    }
  }

  private isAskedFor(page: HubPage): boolean {
    const asked = this.opening?.page;
    return asked !== undefined && (page === asked || page.fun === asked || (page.pages?.some((inner) => this.isAskedFor(inner)) ?? false));
  }

  private choose(list: ItemList<HubPage>, index: number): void {
    const tab = list.array[index];
    const before = this.chosen.get(list);
    if (!tab || tab === before) return;
    const { fun, pages } = tab;
    const { page, data } = contentOf(tab);
    const isRefused = isClosed(tab, 'tell') || !can(tab.refusal?.(), 'tell');
    if (isRefused || !hasContent(tab)) {
      if (!isRefused && fun !== undefined) DialogUtils.show(fun, data ?? null);
      // The page in view stays.
      list.selectedIndex = before ? list.array.indexOf(before) : -1;
      return;
    }
    this.chosen.set(list, tab);
    if (this.inner && !pages && list === this.tabs) {
      this.show(this.inner, false);
      this.offered.delete(this.inner);
    }
    if (pages && this.inner) return this.fill(this.inner, pages);
    const asked = this.isAskedFor(tab) ? this.opening?.data : undefined;
    this.opening = undefined;
    // Links and buttons without a page of their own say 0, and no number takes the place of an object.
    if (!page) return;
    this.turned?.(tab);
    this.host.open(page, typeof data === 'object' && typeof asked !== 'object' ? data : asked || data);
  }
}

const hasContent = ({ page, pages, lists }: HubPage): boolean => page !== undefined || pages !== undefined || lists === true;

/** A function that is not open yet may show its tab in grey; a tab with tabs within opens with the first of them. */
function isClosed({ fun, pages, when }: HubPage, tell?: 'tell'): boolean {
  if (!when && fun !== undefined && !Logics.distributeLogic.isFunctionOpen(fun, tell)) return true;
  const inner = pages?.filter(isShown) ?? [];
  return inner.length > 0 && inner.every((page) => isClosed(page)) && isClosed(inner[0], tell);
}

/** The page that a tab's button shows, and how it looks without a picture of one. */
const worn = new WeakMap<Button, { page: HubPage; plain: string }>();

/** How a tab's cell shows its page. */
export function showTab(page: HubPage, button: Button, dot: Sprite): void {
  worn.set(button, { page, plain: worn.get(button)?.plain ?? button.skin });
  dress(button);
  dot.visible = waitsIn(page);
}

/** A publisher may have no picture of a tab: until it has come, its name stands there. */
function dress(button: Button): void {
  const { page: { name, skin }, plain } = worn.get(button)!;
  const picture = whenThere(skin, button, dress, [button]);
  assign(button, picture ? { skin: picture, label: '' } : { skin: plain, label: name });
}

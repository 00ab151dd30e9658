import type { Sprite } from '#engine/Sprite';
import type { EquipLine } from '#game/items/equipLines';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { between, isPageSeen, pageRefusal, pagesOf, placesOn } from '#game/items/places';
import type { HubPage } from '#game/module/hub';
import { can } from '#game/shop/costs';
import type { ItemList } from '#game/ui/ItemList';
import { isSameList } from '#game/utils/isSameList';

export interface PageTabs {
  /** In which order players meet the pages, where it is another one than that of the places. */
  order?: readonly number[];
  /** Whether a page has a tab, in place of the line's own rule. */
  shows?(page: number): boolean;
  /** Which page comes first; else one where something waits. */
  begins?: 'first' | 'last';
  /** They stand from the last one that is open down to the first, which comes last: it begins with the former. */
  isFromTop?: boolean;
  /** What waits on a page besides its places. */
  waits?(page: number): boolean;
  /** The page in view has no dot of its own: its places and buttons show where something waits. */
  isQuietInView?: boolean;
}

interface Turning {
  gear: KnownGear;
  /** The place to begin with. */
  asked: number;
  offered?: PageTabs;
  waits(position: number): boolean;
  turn(page: number): void;
  drawn?(drawn: DrawnTabs): void;
}

/** The tabs as they stand, their pages in the order in which they open. */
interface DrawnTabs {
  /** How many pages are open. */
  open: number;
  /** The page in view. */
  chosen: number;
  /** Which tab a page has. */
  placeOf(page: number): number;
}

/** The middle of the first tab, and the way to the next. */
const TABS = { x: 80, pitch: 118 };

/** An arrow over the tab of a page that has just opened, until the player looks there. It outlives the screen. */
export class NewPageArrow {
  /** How many pages were open when the player last looked. */
  private known: number | undefined;
  private newest: number | undefined;

  point(arrow: Sprite, { chosen, open, placeOf }: DrawnTabs): void {
    if (this.known !== undefined && open > this.known) this.newest = open - 1;
    this.known = open;
    if (this.newest === chosen) this.newest = undefined;
    arrow.visible = this.newest !== undefined;
    if (this.newest !== undefined) arrow.x = TABS.x + TABS.pitch * placeOf(this.newest);
  }
}

/** Lets a screen turn among the pages of a line's places, and begins with one. Answers what draws the tabs anew. */
export function openPageTabs(tabs: ItemList<HubPage>, line: EquipLine, { asked, drawn, gear, offered = {}, turn, waits }: Turning): () => void {
  const pages = pagesOf(line);
  const isOwn = gear === ownGear;
  const { isFromTop = false } = offered;
  const inOrder = offered.order ?? pages.map((_, page) => page);
  const order = isFromTop ? inOrder.toReversed() : inOrder;
  const begins = isFromTop ? 'first' : offered.begins;
  let chosen: HubPage;
  const show = (tab: HubPage): void => turn(order[all.indexOf((chosen = tab))]);
  const all = order.map((page, i): HubPage => ({
    name: line.pages?.titles?.[page] ?? line.pages?.names?.[page] ?? `Trang ${page + 1}`, refusal: () => pageRefusal(line, page, gear),
    dot: () =>
      !(offered.isQuietInView && all[i] === chosen) &&
      ([pages[page], line.pages?.beside?.(page)].flatMap((places) => (places ? between(places) : [])).some(waits) || (isOwn && offered.waits?.(page) === true)),
  }));
  const isOpen = (tab: HubPage): boolean => !tab.refusal!();
  // What another player has not opened yet is nobody's business.
  const isSeen = (tab: HubPage, i: number): boolean => (isOwn ? (offered.shows?.(order[i]) ?? isPageSeen(line, order[i], ownGear)) : isOpen(tab));
  const begin = (): HubPage | undefined => firstOf(all.filter((tab, i) => isSeen(tab, i) && isOpen(tab)), begins);
  const wanted = all.find((tab, i) => asked && placesOn(line, order[i]).includes(asked) && (!isOwn || (isSeen(tab, i) && isOpen(tab))));
  const first = wanted ?? begin() ?? all[isFromTop ? all.length - 1 : 0];
  /** What another player has opened is told while the page is there already. */
  let isAwaited = !isOwn && !wanted;
  const draw = (): void => {
    const better = isAwaited ? begin() : undefined;
    if (better && better !== chosen) show(better);
    const shown = all.filter((tab, i) => tab === chosen || isSeen(tab, i));
    tabs.visible = shown.length > 1;
    const at = (i: number): number => (isFromTop ? all.length - 1 - i : i);
    drawn?.({ open: all.filter(isOpen).length, chosen: at(all.indexOf(chosen)), placeOf: (page) => shown.indexOf(all[at(page)]) });
    if (isSameList(shown, tabs.array)) return tabs.refresh();
    tabs.array = shown;
    tabs.selectedIndex = shown.indexOf(chosen);
  };
  tabs.selectHandler = (index: number) => {
    const tab = tabs.array[index];
    if (!tab || tab === chosen) return;
    isAwaited = false;
    if (can(tab.refusal!(), 'tell')) {
      show(tab);
      draw();
    } else tabs.selectedIndex = tabs.array.indexOf(chosen);
  };
  show(first);
  return draw;
}

/** The page to begin with, among those that are open. */
const firstOf = (open: readonly HubPage[], begins: PageTabs['begins']): HubPage | undefined =>
  (begins ? open.at(begins === 'first' ? 0 : -1) : (open.find((tab) => tab.dot!()) ?? open.at(-1)));

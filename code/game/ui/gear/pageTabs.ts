import type { Sprite } from '#engine/Sprite';
import type { EquipLine } from '#game/items/EquipLine';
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
export function openPageTabs(tabs: ItemList<HubPage>, line: EquipLine, turning: Turning): () => void {
  const pages = new TurnedPages(tabs, line, turning);
  return () => pages.draw();
}

class TurnedPages {
  private readonly offered: PageTabs;
  private readonly isOwn: boolean;
  /** The number of each tab's page. */
  private readonly order: readonly number[];
  /** Those of all pages, also of such as are not seen now. */
  private readonly all: readonly HubPage[];
  private chosen: HubPage | undefined;
  /** What another player has opened is told while the page is there already. */
  private isAwaited: boolean;

  constructor(private readonly tabs: ItemList<HubPage>, private readonly line: EquipLine, private readonly turning: Turning) {
    const { asked, gear, offered = {} } = turning;
    this.offered = offered;
    this.isOwn = gear === ownGear;
    const inOrder = offered.order ?? pagesOf(line).map((_, page) => page);
    this.order = offered.isFromTop ? inOrder.toReversed() : inOrder;
    this.all = this.order.map((page) => this.tabOf(page));
    const wanted = this.all.find((tab, i) => asked && placesOn(line, this.order[i]).includes(asked) && (!this.isOwn || this.mayBegin(tab)));
    this.isAwaited = !this.isOwn && !wanted;
    tabs.selectHandler = (index: number) => this.press(tabs.array[index]);
    this.show(wanted ?? this.begin() ?? this.all[offered.isFromTop ? this.all.length - 1 : 0]);
  }

  draw(): void {
    const { all, chosen, isAwaited, offered, tabs } = this;
    const better = isAwaited ? this.begin() : undefined;
    if (better && better !== chosen) this.show(better);
    const shown = all.filter((tab) => tab === this.chosen || this.isSeen(tab));
    tabs.visible = shown.length > 1;
    const at = (i: number): number => (offered.isFromTop ? all.length - 1 - i : i);
    this.turning.drawn?.({ open: all.filter(isOpen).length, chosen: at(all.indexOf(this.chosen!)), placeOf: (page) => shown.indexOf(all[at(page)]) });
    if (isSameList(shown, tabs.array)) return tabs.refresh();
    tabs.array = shown;
    tabs.selectedIndex = shown.indexOf(this.chosen!);
  }

  private tabOf(page: number): HubPage {
    const { gear, waits } = this.turning;
    const { line, offered } = this;
    const { beside, names, titles } = line.pages ?? {};
    const places = [pagesOf(line)[page], beside?.(page)].flatMap((some) => (some ? between(some) : []));
    const tab: HubPage = {
      name: titles?.[page] ?? names?.[page] ?? `Trang ${page + 1}`,
      refusal: () => pageRefusal(line, page, gear),
      dot: () => !(offered.isQuietInView && tab === this.chosen) && (places.some(waits) || (this.isOwn && offered.waits?.(page) === true)),
    };
    return tab;
  }

  private press(tab: HubPage | undefined): void {
    if (!tab || tab === this.chosen) return;
    this.isAwaited = false;
    if (can(tab.refusal!(), 'tell')) {
      this.show(tab);
      this.draw();
    } else this.tabs.selectedIndex = this.tabs.array.indexOf(this.chosen!);
  }

  private show(tab: HubPage): void {
    this.chosen = tab;
    this.turning.turn(this.pageOf(tab));
  }

  private pageOf(tab: HubPage): number { return this.order[this.all.indexOf(tab)]; }

  /** What another player has not opened yet is nobody's business. */
  private isSeen(tab: HubPage): boolean {
    const page = this.pageOf(tab);
    return this.isOwn ? (this.offered.shows?.(page) ?? isPageSeen(this.line, page, ownGear)) : isOpen(tab);
  }

  private mayBegin(tab: HubPage): boolean { return this.isSeen(tab) && isOpen(tab); }

  private begin(): HubPage | undefined {
    const { begins, isFromTop } = this.offered;
    return firstOf(this.all.filter((tab) => this.mayBegin(tab)), isFromTop ? 'first' : begins);
  }
}

const isOpen = (tab: HubPage): boolean => !tab.refusal!();

/** The page to begin with, among those that are open. */
const firstOf = (open: readonly HubPage[], begins: PageTabs['begins']): HubPage | undefined =>
  (begins ? open.at(begins === 'first' ? 0 : -1) : (open.find((tab) => tab.dot!()) ?? open.at(-1)));

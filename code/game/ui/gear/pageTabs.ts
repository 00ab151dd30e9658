import type { EquipLine } from '#game/items/equipLines';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { between, isPageSeen, pageRefusal, pagesOf, placesOn } from '#game/items/places';
import type { HubPage } from '#game/module/hub';
import { can } from '#game/shop/costs';
import type { ItemList } from '#game/ui/ItemList';

interface Turning {
  gear: KnownGear;
  /** The place to begin with. */
  asked: number;
  waits(position: number): boolean;
  turn(page: number): void;
  /** They were drawn: how many pages are open, and which tab each has. */
  drawn?(open: number, placeOf: (page: number) => number): void;
}

/** Lets a screen turn among the pages of a line's places, and begins with one. Answers what draws the tabs anew. */
export function openPageTabs(tabs: ItemList<HubPage>, line: EquipLine, { asked, drawn, gear, turn, waits }: Turning): () => void {
  const all = pagesOf(line).map((own, page): HubPage => ({
    name: line.pages?.names?.[page] ?? `Trang ${page + 1}`, refusal: () => pageRefusal(line, page, gear),
    dot: () => [own, line.pages?.beside?.(page)].flatMap((places) => (places ? between(places) : [])).some(waits),
  }));
  const isOpen = (tab: HubPage): boolean => !tab.refusal!();
  const first = all.find((_, page) => asked && placesOn(line, page).includes(asked)) ?? all.find((tab) => isOpen(tab) && tab.dot!()) ?? all.findLast(isOpen) ?? all[0];
  let chosen = first;
  const draw = (): void => {
    // What another player has not opened yet is nobody's business.
    const shown = all.filter((tab, page) => tab === chosen || (gear === ownGear ? isPageSeen(line, page, ownGear) : isOpen(tab)));
    tabs.visible = shown.length > 1;
    drawn?.(all.filter(isOpen).length, (page) => shown.indexOf(all[page]));
    if (shown.length === tabs.array.length) return tabs.refresh();
    tabs.array = shown;
    tabs.selectedIndex = shown.indexOf(chosen);
  };
  tabs.selectHandler = (index: number) => {
    const tab = tabs.array[index];
    if (!tab || tab === chosen) return;
    if (can(tab.refusal!(), true)) {
      turn(all.indexOf((chosen = tab)));
      draw();
    } else tabs.selectedIndex = tabs.array.indexOf(chosen);
  };
  turn(all.indexOf(first));
  return draw;
}

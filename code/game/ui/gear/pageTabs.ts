import type { EquipLine } from '#game/items/equipLines';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { between, pageRefusal, pagesOf, placesOn } from '#game/items/places';
import type { HubPage } from '#game/module/hub';
import { can } from '#game/shop/costs';
import type { ItemList } from '#game/ui/ItemList';

interface Turning {
  gear: KnownGear;
  /** The place to begin with. */
  asked: number;
  waits(position: number): boolean;
  turn(page: number): void;
}

/** Lets a screen turn among the pages of a line's places, and begins with one. Answers what draws the tabs anew. */
export function openPageTabs(tabs: ItemList<HubPage>, line: EquipLine, { asked, gear, turn, waits }: Turning): () => void {
  const pages = pagesOf(line);
  const all = pages.map((own, page): HubPage => ({
    name: line.pages?.names?.[page] ?? `Trang ${page + 1}`, refusal: () => pageRefusal(line, page, gear),
    dot: () => [own, line.pages?.beside?.(page)].flatMap((places) => (places ? between(places) : [])).some(waits),
  }));
  const isOpen = (tab: HubPage): boolean => !tab.refusal!();
  const first = all.find((_, page) => asked && placesOn(line, page).includes(asked)) ?? all.find((tab) => isOpen(tab) && tab.dot!()) ?? all.findLast(isOpen) ?? all[0];
  let chosen = first;
  tabs.selectHandler = (index: number) => {
    const tab = tabs.array[index];
    if (!tab || tab === chosen) return;
    if (can(tab.refusal!(), true)) turn(all.indexOf((chosen = tab)));
    else tabs.selectedIndex = tabs.array.indexOf(chosen);
  };
  turn(all.indexOf(first));
  return () => {
    const inSight = all.findLastIndex(isOpen) + 1 + (line.pages?.ahead ?? all.length);
    // What another player has not opened yet is nobody's business.
    const shown = gear === ownGear ? all.slice(0, inSight) : all.filter((tab) => tab === chosen || isOpen(tab));
    if (shown.length === tabs.array.length) return tabs.refresh();
    tabs.array = shown;
    tabs.selectedIndex = shown.indexOf(chosen);
  };
}

/*
 * Holds the prizes of the assistant's purchases and puts them into the cells of a window.
 */
import { Item } from '#game/items/Item';
import type { Reward } from '#game/items/rewards';
import type { ItemIconRender } from '#game/ui/ItemIconRender';

const SAND = 980_000_200;

/** What comes with the first purchase, with further ones, and each day. */
export const first: readonly Reward[] = [{ item: SAND, num: 6666 }, { item: 980_001_084, num: 1 }];
export const further: readonly Reward[] = [{ item: SAND, num: 3800 }, first[1]];
export const daily: Reward = { item: SAND, num: 500 };

/**
 * Cells are filled by position, so there must be at least as many as prizes; a spare cell is left
 * as it was.
 */
export function showPrizes(cells: readonly ItemIconRender[], prizes: readonly Reward[]): void {
  prizes.forEach(({ item, num }, i) => cells[i].showItem(Item.fromTypeId(item, num)));
}

import type { Recipe } from '#game/items/recipes';

/** How many of each can be made, from the lowest grade up: what is made counts for the next one. */
export function planMaking(rows: readonly Recipe[], countOf: (type: number) => number): { row: Recipe; count: number }[] {
  const held = new Map<number, number>();
  const have = (type: number): number => held.get(type) ?? countOf(type);
  return [...rows].sort((a, b) => a.id - b.id).flatMap((row) => {
    const { itemtype = 0, needitem1 = 0, needcount1 = 1 } = row;
    const count = Math.floor(have(needitem1) / needcount1);
    if (!count) return [];
    held.set(needitem1, have(needitem1) - count * needcount1);
    held.set(itemtype, have(itemtype) + count);
    return [{ row, count }];
  });
}

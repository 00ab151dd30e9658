import type { Item } from '#game/items/Item';
import { fullStack, STACKABLE } from '#game/items/ItemStores';
import { BOUND } from '#game/items/stores';
import { gearOrder, isBetter } from '#game/items/wearing';

/** The kinds of items in the order in which the pack shows them; kinds that are not named come before. */
const kinds: readonly number[] = [1, 6, 2, 3, 4, 5];
const USABLE = 2;

/** The order of two items in the pack; negative puts the first one first. */
export function packOrder(a: Item, b: Item, isBetterA?: boolean, isBetterB?: boolean): number {
  if (a.isEquip && b.isEquip) return gearOrder(a, b, isBetterA, isBetterB);
  const byKind = kinds.indexOf(a.clientSort) - kinds.indexOf(b.clientSort);
  if (byKind) return byKind;
  const byUse = (a.sort & USABLE) - (b.sort & USABLE);
  if (byUse) return byUse;
  const systemA = a.typeData.system?.split('|').map(Number);
  const systemB = systemA && b.typeData.system?.split('|').map(Number);
  if (systemB) return systemA[0] - systemB[0] || systemA[1] - systemB[1] || a.itemTypeId - b.itemTypeId;
  return (b.typeData.color ?? 0) - (a.typeData.color ?? 0) || a.itemTypeId - b.itemTypeId;
}

/** Sorted for the pack. Whether a piece is better is asked once for each. */
export function inPackOrder(items: readonly Item[]): Item[] {
  const asked = items.map((item) => ({ item, better: item.isEquip && isBetter(item) }));
  return asked.sort((a, b) => packOrder(a.item, b.item, a.better, b.better)).map(({ item }) => item);
}

/** Which stacks join which, so that each type takes as few cells as it can. Bound ones and others stay apart, and so do those that end at different times. */
export function joinedStacks(items: readonly Item[]): [from: Item, onto: Item][] {
  const joins: [from: Item, onto: Item][] = [];
  const growing = new Map<string, { onto: Item; amount: number }>();
  for (const item of items) {
    const full = fullStack(item);
    if (!(item.typeFlag & STACKABLE) || item.amount >= full) continue;
    const kind = `${item.itemTypeId} ${item.flag & BOUND} ${item.time}`;
    const stack = growing.get(kind);
    if (stack) joins.push([item, stack.onto]);
    const amount = (stack?.amount ?? 0) + item.amount;
    if (amount === full) growing.delete(kind);
    // What no longer fits is the next to grow.
    else growing.set(kind, stack && amount < full ? { onto: stack.onto, amount } : { onto: item, amount: amount % full });
  }
  return joins;
}

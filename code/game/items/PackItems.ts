import type { Item } from '#game/data/Item';

/** What lies in a pack, by item id. */
export class PackItems {
  readonly container: Record<number, Item> = {};

  countOf(typeId: number): number {
    let count = 0;
    for (const item of Object.values(this.container)) if (item.itemTypeId === typeId) count += item.amount;
    return count;
  }
}

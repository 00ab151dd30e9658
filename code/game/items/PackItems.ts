import type { Item } from './Item';

/** What lies in a pack or storage, by item id. */
export class PackItems {
  readonly container: Record<number, Item> = {};

  /** Cells in use. */
  get count(): number {
    return Object.keys(this.container).length;
  }

  get(id: number): Item | undefined {
    return this.container[id];
  }

  countOf(typeId: number): number {
    let count = 0;
    for (const id in this.container) if (this.container[id].itemTypeId === typeId) count += this.container[id].amount;
    return count;
  }
}

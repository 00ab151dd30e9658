import { Followed } from '#game/data/Followed';
import type { Item } from './Item';

/** Amounts by type of each pack, while nothing moves. */
let counted: Map<PackItems, Map<number, number>> | undefined;

/** What lies in a pack or storage, by item id. */
export class PackItems {
  readonly container: Record<number, Item> = {};
  private readonly followed = new Followed<number>();

  /** Cells in use. */
  get count(): number {
    return Object.keys(this.container).length;
  }

  get(id: number): Item | undefined {
    return this.container[id];
  }

  countOf(typeId: number): number {
    this.followed.read(typeId);
    if (counted) return this.amounts(counted).get(typeId) ?? 0;
    let count = 0;
    for (const id in this.container) if (this.container[id].itemTypeId === typeId) count += this.container[id].amount;
    return count;
  }

  /** There is another amount of this type. */
  changed(typeId: number): void {
    this.followed.changed(typeId);
  }

  /** Runs something that moves no item and asks for thousands of amounts: each pack is gone through once. */
  static whileStill(ask: () => void): void {
    counted = new Map();
    try {
      ask();
    } finally {
      counted = undefined;
    }
  }

  private amounts(known: Map<PackItems, Map<number, number>>): Map<number, number> {
    let amounts = known.get(this);
    if (amounts) return amounts;
    known.set(this, (amounts = new Map()));
    for (const { itemTypeId, amount } of Object.values(this.container)) amounts.set(itemTypeId, (amounts.get(itemTypeId) ?? 0) + amount);
    return amounts;
  }
}

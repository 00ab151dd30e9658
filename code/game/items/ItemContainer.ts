import { Followed } from '#game/data/Followed';
import type { Item } from './Item';

const none: readonly Item[] = [];

/** Items by id. The one place that changes what a store holds is the server's messages. */
export class ItemContainer {
  readonly container: Record<number, Item> = {};
  private readonly byType = new Map<number, Item[]>();
  /** Gear, by the place where it is worn. */
  private readonly byPlace = new Map<number, Set<Item>>();
  /** Amounts by type, and gear by place. */
  private readonly followed = new Followed<number>();
  private used = 0;

  /** Cells in use: EXP medicines take none. */
  get count(): number {
    return this.used;
  }

  get(id: number): Item | undefined {
    return this.container[id];
  }

  has(id: number): boolean {
    return this.container[id] !== undefined;
  }

  put(item: Item): void {
    const before = this.container[item.id];
    if (before === item) return;
    if (before) this.delete(item.id);
    this.container[item.id] = item;
    const same = this.byType.get(item.itemTypeId);
    if (same) same.push(item);
    else this.byType.set(item.itemTypeId, [item]);
    if (!item.isExpMedecine()) this.used += 1;
    if (item.equipposition) {
      const fitting = this.byPlace.get(item.equipposition);
      if (fitting) fitting.add(item);
      else this.byPlace.set(item.equipposition, new Set([item]));
    }
    this.changed(item);
  }

  delete(id: number): Item | undefined {
    const item = this.container[id];
    if (!item) return undefined;
    delete this.container[id];
    const same = this.byType.get(item.itemTypeId)!;
    if (same.length === 1) this.byType.delete(item.itemTypeId);
    else same.splice(same.indexOf(item), 1);
    if (!item.isExpMedecine()) this.used -= 1;
    this.byPlace.get(item.equipposition)?.delete(item);
    this.changed(item);
    return item;
  }

  /** Stores what a newer record tells. An item that lies here already takes it over, so whoever holds it sees the change. */
  renew(record: Item): Item {
    const known = this.container[record.id];
    if (!known) {
      this.put(record);
      return record;
    }
    if (known.itemTypeId === record.itemTypeId) {
      known.copy(record);
      this.followed.changed(known.itemTypeId);
    } else {
      this.delete(known.id);
      known.copy(record);
      this.put(known);
    }
    return known;
  }

  /** A stack that lies here has grown or shrunk. */
  setAmount(item: Item, amount: number): void {
    item.amount = amount;
    this.followed.changed(item.itemTypeId);
  }

  /** The amount of a type, over all its stacks. */
  countOf(typeId: number): number {
    this.followed.read(typeId);
    let amount = 0;
    for (const item of this.ofType(typeId)) amount += item.amount;
    return amount;
  }

  /** The same without what is locked: so many can be spent. */
  freeOf(typeId: number): number {
    return this.countOf(typeId) - this.ofType(typeId).reduce((locked, item) => locked + (item.isEquipLock ? item.amount : 0), 0);
  }

  /** All stacks of a type, in the order they came. */
  ofType(typeId: number): readonly Item[] {
    return this.byType.get(typeId) ?? none;
  }

  getByItemTypeId(typeId: number): Item | undefined {
    return this.ofType(typeId)[0];
  }

  getOtherByItemTypeId(typeId: number, ids: readonly number[]): Item | undefined {
    return this.ofType(typeId).find(({ id }) => !ids.includes(id));
  }

  /** Stacks, not the amount in them. */
  getCountByItemTypeid(typeId: number): number {
    return this.ofType(typeId).length;
  }

  /** All gear for a place. */
  getItemArrayBypos(slot: number): Item[] {
    this.followed.read(slot);
    return [...(this.byPlace.get(slot) ?? none)];
  }

  private changed(item: Item): void {
    this.followed.changed(item.itemTypeId);
    if (item.equipposition) this.followed.changed(item.equipposition);
  }
}

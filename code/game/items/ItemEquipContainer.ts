import type { Item } from './Item';

/** What a role wears, by position. */
export class ItemEquipContainer {
  readonly container: Record<number, Item> = {};

  /** `changed` hears when another piece is worn, and when a worn one gives something else. */
  constructor(private readonly changed: () => void = () => {}) {}

  get count(): number {
    return Object.keys(this.container).length;
  }

  get(position: number): Item | undefined {
    return this.container[position];
  }

  has(position: number): boolean {
    return this.container[position] !== undefined;
  }

  put(item: Item, position = item.position): void {
    if (this.container[position] === item) return;
    this.delete(position);
    this.container[position] = item;
    item.on('AttribDirty', this, this.changed);
    this.changed();
  }

  delete(position: number): Item | undefined {
    const item = this.container[position];
    if (!item) return undefined;
    delete this.container[position];
    item.off('AttribDirty', this, this.changed);
    this.changed();
    return item;
  }

  getByItemTypeId(typeId: number): Item | undefined {
    return Object.values(this.container).find((item) => item.itemTypeId === typeId);
  }

  getItemArrayBypos(slot: number): Item[] {
    return Object.values(this.container).filter((item) => item.equipposition === slot);
  }
}

import { Followed } from '#game/data/Followed';
import type { Item } from './Item';

const ANYWHERE = -1;

/** What a role wears, by position. */
export class ItemEquipContainer {
  readonly container: Record<number, Item> = {};
  private readonly followed = new Followed<number>();
  /** What type each place holds: pieces ask it of one another, and would never come to rest if they followed what others give. */
  private readonly types = new Followed<number>();
  private readonly typeIds: Record<number, number | undefined> = {};

  /** `told` hears when another piece is worn, and when a worn one gives something else. */
  constructor(private readonly told?: () => void) {}

  get count(): number {
    return Object.keys(this.container).length;
  }

  get(position: number): Item | undefined {
    this.followed.read(position);
    return this.container[position];
  }

  /** What kind of piece is worn there. */
  typeAt(position: number): Item['typeData'] | undefined {
    this.types.read(position);
    return this.container[position]?.typeData;
  }

  has(position: number): boolean {
    return this.get(position) !== undefined;
  }

  put(item: Item, position = item.position): void {
    if (this.container[position] === item) return;
    this.delete(position);
    this.container[position] = item;
    item.on('AttribDirty', this, this.changed, [position]);
    this.changed(position);
  }

  delete(position: number): Item | undefined {
    const item = this.container[position];
    if (!item) return undefined;
    delete this.container[position];
    item.off('AttribDirty', this, this.changed);
    this.changed(position);
    return item;
  }

  /** Worn pieces of exactly this type. */
  countOf(typeId: number): number {
    this.followed.read(ANYWHERE);
    return Object.values(this.container).filter((item) => item.itemTypeId === typeId).length;
  }

  /** The same without those that are locked: so many can be spent. */
  freeOf(typeId: number): number {
    return this.countOf(typeId) - Object.values(this.container).filter((item) => item.itemTypeId === typeId && item.isEquipLock).length;
  }

  getByItemTypeId(typeId: number): Item | undefined {
    this.followed.read(ANYWHERE);
    return Object.values(this.container).find((item) => item.itemTypeId === typeId);
  }

  getItemArrayBypos(slot: number): Item[] {
    this.followed.read(ANYWHERE);
    return Object.values(this.container).filter((item) => item.equipposition === slot);
  }

  private changed(position: number): void {
    const type = this.container[position]?.itemTypeId;
    if (type !== this.typeIds[position]) {
      this.typeIds[position] = type;
      this.types.changed(position);
    }
    this.followed.changed(position);
    this.followed.changed(ANYWHERE);
    this.told?.();
  }
}

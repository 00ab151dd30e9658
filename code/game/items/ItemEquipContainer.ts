import { Followed } from '#game/data/Followed';
import type { Item } from './Item';

const ANYWHERE = -1;
const nowhere: ReadonlySet<number> = new Set();

/** What a role wears, by position. */
export class ItemEquipContainer {
  readonly container: Record<number, Item> = {};
  private readonly followed = new Followed<number>();
  /** What type each place holds: pieces ask it of one another, and would never come to rest if they followed what others give. */
  private readonly types = new Followed<number>();
  private readonly typeIds: Record<number, number | undefined> = {};
  /** The places that hold pieces of a type. */
  private readonly byType = new Map<number, Set<number>>();

  /** `told` hears when another piece is worn, and when a worn one gives something else. */
  constructor(private readonly told?: () => void) {}

  get count(): number {
    return Object.keys(this.container).length;
  }

  /** All pieces, by position. */
  get all(): readonly Item[] {
    this.types.read(ANYWHERE);
    return (this.listed ??= Object.values(this.container));
  }
  private listed: readonly Item[] | undefined;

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
    return this.placesOf(typeId).size;
  }

  /** The same without those that are locked: so many can be spent. */
  freeOf(typeId: number): number {
    let free = 0;
    for (const position of this.placesOf(typeId)) if (!this.container[position].isEquipLock) free += 1;
    return free;
  }

  getByItemTypeId(typeId: number): Item | undefined {
    const places = this.placesOf(typeId);
    return places.size ? this.container[Math.min(...places)] : undefined;
  }

  private placesOf(typeId: number): ReadonlySet<number> {
    // No type has the number of a place.
    this.followed.read(typeId);
    return this.byType.get(typeId) ?? nowhere;
  }

  getItemArrayBypos(slot: number): Item[] {
    this.followed.read(ANYWHERE);
    return Object.values(this.container).filter((item) => item.equipposition === slot);
  }

  private changed(position: number): void {
    this.listed = undefined;
    const type = this.container[position]?.itemTypeId;
    const before = this.typeIds[position];
    if (type !== before) {
      this.typeIds[position] = type;
      if (before !== undefined) this.byType.get(before)?.delete(position);
      if (type !== undefined) {
        const same = this.byType.get(type);
        if (same) same.add(position);
        else this.byType.set(type, new Set([position]));
      }
      this.types.changed(position);
      this.types.changed(ANYWHERE);
      if (before !== undefined) this.followed.changed(before);
    }
    this.followed.changed(position);
    if (type !== undefined) this.followed.changed(type);
    this.followed.changed(ANYWHERE);
    this.told?.();
  }
}

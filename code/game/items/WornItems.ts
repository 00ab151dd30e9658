import { Followed } from '#game/data/Followed';
import type { Item } from './Item';

const ANYWHERE = -1;

/** What a role wears, by position. */
export class WornItems {
  readonly container: Record<number, Item> = {};
  private readonly followed = new Followed<number>();

  get(position: number): Item | undefined {
    this.followed.read(position);
    return this.container[position];
  }

  has(position: number): boolean {
    return this.get(position) !== undefined;
  }

  /** Worn pieces of exactly this type. */
  countOf(typeId: number): number {
    this.followed.read(ANYWHERE);
    return Object.values(this.container).filter((item) => item.itemTypeId === typeId).length;
  }

  /** Another piece is worn there, or the piece gives something else. */
  changed(position: number): void {
    this.followed.changed(position);
    this.followed.changed(ANYWHERE);
  }
}

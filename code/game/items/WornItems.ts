import type { Item } from './Item';

/** What a role wears, by position. */
export class WornItems {
  readonly container: Record<number, Item> = {};

  get(position: number): Item | undefined {
    return this.container[position];
  }

  has(position: number): boolean {
    return position in this.container;
  }
}

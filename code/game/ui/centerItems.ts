import type { ItemList } from './ItemList';

const CELL = 64;

/** Puts a row of item cells, however few they are, around `middle`. */
export function centerItems(list: ItemList, middle: number): void {
  const { length, repeatX, spaceX } = list;
  const shown = Math.min(length, repeatX || 1);
  list.x = Math.floor(middle - (list.scaleX * (shown * (CELL + spaceX) - spaceX)) / 2);
}

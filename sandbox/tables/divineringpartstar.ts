import type { ringStars } from '#game/items/lineTables';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const PARTS = 8;

/** The levels of all parts of the divine ring, by `width` x part + level. */
export const ringLevels = (most: number, width: number, worth: number, magic: number): Rows<RowFor<typeof ringStars>> => Object.fromEntries(Array.from({ length: PARTS * most }, (_, i) => {
  const level = 1 + (i % most);
  const id = width * (1 + Math.floor(i / most)) + level;
  return [id, { id, needitem1: growthItems.ring, neednum1: level, atk: worth * level, def: worth * level, life: 10 * worth * level, magic }];
}));

export const rows = ringLevels(10, 100, 800, 7_110_001);

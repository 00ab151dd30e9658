import type { ringStars } from '#game/items/lineTables';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const PARTS = 8;

/** The levels of all parts of the divine ring, by `width` x part + level. Every fifth brings the next level of the skill. */
export const ringLevels = (most: number, width: number, worth: number, firstMagic: number): Rows<RowFor<typeof ringStars>> => Object.fromEntries(Array.from({ length: PARTS * most }, (_, i) => {
  const level = 1 + (i % most);
  const id = width * (1 + Math.floor(i / most)) + level;
  return [id, { id, needitem1: growthItems.ring, neednum1: level, atk: worth * level, def: worth * level, life: 10 * worth * level, magic: firstMagic + Math.floor(level / 5) }];
}));

export const rows = ringLevels(15, 100, 800, 7_110_001);

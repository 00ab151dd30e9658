import type { Rows } from './Tables';

/** Cast levels of the divine rings: 10 x ring + level. */
export const rows: Rows = Object.fromEntries(
  Array.from({ length: 15 }, (_, i) => {
    const level = 1 + (i % 5);
    const id = 10 * (1 + Math.floor(i / 5)) + level;
    return [id, { id, atk: 1500 * level, def: 1500 * level, life: 15_000 * level, magic: 7111001 }];
  }),
);

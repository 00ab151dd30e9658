import type { Rows } from './Tables';

/** The blessing of tiger and dragon: 1000 x beast + level. */
export const rows: Rows = Object.fromEntries(
  Array.from({ length: 20 }, (_, i) => {
    const level = 1 + (i % 10);
    const id = 1000 * (1 + Math.floor(i / 10)) + level;
    return [id, { id, atk: 300 * level, def: 150 * level, life: 3000 * level }];
  }),
);

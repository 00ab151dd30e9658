import type { Rows } from './Tables';

/** Forging of the body's places: 1000 x kind (1 its main attribute, 2 all three) + level. */
export const rows: Rows = Object.fromEntries(
  [1, 2].flatMap((kind) => Array.from({ length: 100 }, (_, i) => {
    const level = i + 1;
    const id = 1000 * kind + level;
    return [id, { id, atk: 40 * level, def: 40 * level, life: 400 * level, needitem: 980000715, neednum: level }];
  })),
);

import type { Rows } from './Tables';

/** Stars of the divine rings: 100 x ring + star. */
export const rows: Rows = Object.fromEntries(
  Array.from({ length: 30 }, (_, i) => {
    const star = 1 + (i % 10);
    const id = 100 * (1 + Math.floor(i / 10)) + star;
    return [id, { id, atk: 800 * star, def: 400 * star, life: 8000 * star, magic: 7110001 }];
  }),
);

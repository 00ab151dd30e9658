import type { levels } from '#game/data/levels';
import type { RowFor, Rows } from './Tables';

export type LevelRow = RowFor<typeof levels>;

const highestLevel = 500;

export const rows: Rows<LevelRow> = Object.fromEntries(
  Array.from({ length: highestLevel }, (_, i) => {
    const level = i + 1;
    return [level, { id: level, level, exp: level < highestLevel ? Math.round(60 * level ** 2.2) : 0, atk: 20 + 12 * level, def: 10 + 6 * level, life: 800 + 200 * level }];
  }),
);

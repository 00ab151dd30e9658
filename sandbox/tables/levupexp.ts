import type { levels } from '#game/player/levels';
import { expItems } from './itemtype.exp';
import type { RowFor, Rows } from './Tables';

export type LevelRow = RowFor<typeof levels>;

export const highestLevel = 1700;

/** What a level asks for, and of it what a unit of experience is worth among prizes: the least of them bring one, the greatest some sixteen. */
const needed = (level: number): number => 60 * level ** 2.2;
const UNIT = 1 / 8;

export const rows: Rows<LevelRow> = Object.fromEntries(
  Array.from({ length: highestLevel }, (_, i) => {
    const level = i + 1;
    const { id: item, exp: itemexp } = expItems.find(({ upTo }) => level <= upTo)!;
    return [level, { id: level, level, item, itemexp, exp: level < highestLevel ? Math.round(needed(level)) : 0, atk: 20 + 12 * level, def: 10 + 6 * level, life: 800 + 200 * level, standardexp: Math.round(UNIT * needed(level)) }];
  }),
);

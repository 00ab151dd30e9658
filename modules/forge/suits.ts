import { numbersFrom } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import { maybeNum, num, type RowOf, table } from '#game/data/table';

/** Rewards for places that are blessed alike. */
export const forgeSuits = table('normalepforgingsuit', {
  id: num,
  /** The levels that count: the lowest + 100 x the highest. */
  needlev: maybeNum,
  /** How many of them all places together need. */
  neednum: maybeNum,
});
export type ForgeSuit = RowOf<typeof forgeSuits>;

/** A place above a suit's levels counts as much as this. */
const MOST_COUNTED = 5;
const PAIRS = 10;

/** How much of the levels of blessing that places have counts for a suit. */
export function countedFor(needlev: number, levels: readonly number[]): number {
  const [low, high] = [needlev % 100, Math.floor(needlev / 100)];
  return levels.reduce((sum, level) => (level < low ? sum : sum + (level > high ? MOST_COUNTED : level - low)), 0);
}

/** The highest suit that is reached with them. */
export const suitOf = (levels: readonly number[]): ForgeSuit | undefined =>
  forgeSuits.rows().findLast(({ needlev, neednum = 0 }) => needlev && countedFor(needlev, levels) >= neednum);

/** What a suit adds: attribute type and value. */
export function suitGains(suit: ForgeSuit | undefined): Gain[] {
  const cells = (suit ?? {}) as Readonly<Record<string, number | undefined>>;
  return numbersFrom(1, PAIRS).flatMap((n): Gain[] => (cells[`attrtype${n}`] ? [[cells[`attrtype${n}`]!, cells[`neednum${n}`] ?? 0]] : []));
}

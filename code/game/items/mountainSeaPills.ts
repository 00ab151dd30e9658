import { listOf } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { ItemConst as C } from './ItemConst';
import { itemTypes } from './itemTables';

/** Pills of the mountain-sea: five that strengthen whoever eats them, then one for each god set in the order of their pages. Requests and answers number them from 1. */
export const pills: readonly number[] = [
  C.SHANHAIQIANGDAN, C.SHANHAIJIEDAN, C.SHANHAISHENDAN, C.SHANHAIZHUANHUADAN, C.SHANHAIZENGFUDAN, ...listOf(4, (page) => C.SHANHAIGODEQUIPPILLB + page),
];
/** How many of them belong to no gear. */
export const PLAIN = 5;
const [CONVERTS, RAISES] = [3, 4];

/** What eaten pills give, by their places among the pills. */
export const pillGains = (eaten: readonly number[], first = 0, end = pills.length): Gain[] => pills.slice(first, end).flatMap((pill, i): Gain[] => {
  const [{ atk = 0, def = 0, life = 0 } = {}, times = 0] = [itemTypes.row(pill), eaten[first + i]];
  return [[P.PROPERTY_ATK, atk * times], [P.PROPERTY_PHYDEF, def * times], [P.PROPERTY_LIFE, life * times]];
});

/** By how much they raise what counts in the mountain-sea areas, in 1/10000: the role's own strength, and that of the mountain-sea. */
export const pillShares = (eaten: readonly number[]): { own: number; there: number } => {
  const share = (place: number): number => (itemTypes.row(pills[place])?.param1 ?? 0) * (eaten[place] ?? 0);
  return { own: share(CONVERTS), there: share(RAISES) };
};

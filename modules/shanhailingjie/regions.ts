import { listOf } from '#engine/counts';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { firstPieceOf } from '#game/items/places';

/** The sort of the bosses in the regions of the mountain sea, and how often a player may beat one in a day. */
export const REGION_SORT = 201;
export const DAY_TRIES = 10;
/** What each of them leaves. */
export const REGION_DYE = 980_006_914;

const [OPENS, CLOSES] = [8, 1];
/** The regions lie on a server shared by many, which rests from one at night to eight in the morning. */
export const areRegionsOpen = (hour: number): boolean => hour >= OPENS || hour < CLOSES;

/** What blows on a region's map: the shapes of mountain-sea gear that it does no harm, and what is seen of it. */
export const regionWinds = table('shanghaibuff', { id: num, makeover1: maybeNum, makeover2: maybeNum, buffeffect: maybeText });
/** Shapes from this one on are at home everywhere. */
const GREATER = 15;

/** Whether the wind of a region harms somebody, by the shapes that he has taken. */
export function isHarmed(map: number, shapes: readonly number[]): boolean {
  const { makeover1 = 0, makeover2 = 0 } = regionWinds.row(map) ?? {};
  return makeover1 + makeover2 > 0 && !shapes.some((shape) => shape >= GREATER || shape === makeover1 || shape === makeover2);
}

/** Where the set of gear begins that each region has, and how many places it has. */
const sets = [
  P.ITEMPOSITION_SHANHAI_TWOB,
  P.ITEMPOSITION_SHANHAI_THREEB,
  P.ITEMPOSITION_SHANHAI_ONEB,
  P.ITEMPOSITION_SHANHAI_FOURB,
  P.ITEMPOSITION_SHANHAI_FOURB,
];
const IN_SET = 9;

/** What a region, from 0, may leave somebody: for each place of its set the piece after the one that he wears there, or the first. */
export function piecesFor(region: number, wornAt: (position: number) => number | undefined): number[] {
  const from = sets[region] ?? sets[0];
  return listOf(IN_SET, (i) => {
    const worn = wornAt(from + i);
    return worn ? (itemTypes.row(worn + 1) ? worn + 1 : worn) : firstPieceOf(from + i);
  }).filter((piece) => itemTypes.row(piece));
}

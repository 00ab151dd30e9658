import { ItemPosition as P } from '#game/items/ItemPosition';

export const BountyBoxConst = { BoxItemTypeID: 980_000_710, LimitTimes: 20 } as const;

/** Acts of `bountyBoxMSG`: the second names how many. */
export const BoxAct = { query: 1, open: 2 } as const;
/** Boxes at once. */
export const MANY = 10;

/** The first pieces of the zodiac's guardians, the dragon's before the tiger's. */
const guardians = [P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START, P.ITEMPOSITION_ZODIACEQUIP_TIGER_START];
const BEST_COLOUR = 5;

/** The piece that would help most: for an empty place, else for the lower one, a colour further. `rankAt`: of what is worn there, if anything is. */
export function guardianPiece(rankAt: (position: number) => number | undefined): number {
  const [position, rank] = guardians.map((place) => [place, rankAt(place) ?? -1] as const).reduce((low, next) => (next[1] < low[1] ? next : low));
  const colour = Math.min(Math.max(rank, 0) + 2, BEST_COLOUR);
  return 100_000 * (1000 + position) + 1000 * colour + 1;
}

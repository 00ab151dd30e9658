import { ItemPosition as P } from '#game/items/ItemPosition';
import type { Recipe } from '#game/items/recipes';
import type { Cost } from '#game/shop/costs';
import type { ItemTypeRow } from '#game/items/itemTables';

/** Groups of the window for making that have rules of their own. */
export const G = { treasures: 3, spear: 4, pills: 71, beads: 72, pageGems: 77 } as const;

/** The recipe that makes the material of a pill: pills that are missing are made of lesser ones first. */
export const lesserOf = (rows: readonly Recipe[], { needitem1 }: Recipe): Recipe | undefined =>
  rows.find(({ group, itemtype }) => group === G.pills && itemtype === needitem1);

/** What so many pills take, with so many of their material at hand. */
export function pillCosts({ needitem1 = 0, needcount1 = 1 }: Recipe, lesser: Recipe | undefined, held: number, count: number): Cost[] {
  const needed = needcount1 * count;
  const missing = lesser ? Math.max(0, needed - held) : 0;
  return [{ item: needitem1, num: needed - missing }, { item: lesser?.needitem1 ?? 0, num: missing * (lesser?.needcount1 ?? 1) }].filter(({ num }) => num > 0);
}

/** Kinds whose next piece can be made once so many of the present ones are worn. */
export const wornKinds: Readonly<Record<number, { first: number; last: number; pieces: number } | undefined>> = {
  [G.treasures]: { first: P.ITEMPOSITION_RARETREASUREEQUIPB, last: P.ITEMPOSITION_RARETREASUREEQUIPE, pieces: 4 },
  [G.spear]: { first: P.ITEMPOSITION_DAILYSPEAREQUIP, last: P.ITEMPOSITION_STARSHIELDEQUIP, pieces: 2 },
};

/** How many pieces must be worn at the step that a product asks for, and how many are; nothing where it asks for none. */
export function wornFirst(
  { group }: Recipe,
  product: ItemTypeRow | undefined,
  worn: (position: number) => number | undefined,
): { pieces: number; have: number } | undefined {
  const kind = wornKinds[group];
  const step = product?.param1;
  if (!kind || !step) return undefined;
  let have = 0;
  // The end of a type's number is its colour and rank.
  for (let position = kind.first; position <= kind.last; position++) if ((worn(position) ?? 0) % 100_000 >= step) have += 1;
  return { pieces: kind.pieces, have };
}

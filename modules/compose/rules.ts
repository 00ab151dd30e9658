import { ItemPosition as P } from '#game/items/ItemPosition';
import type { Recipe } from '#game/items/recipes';
import type { ItemTypeRow } from '#game/items/itemTables';

/** Groups of the window for making that have rules of their own. */
export const G = { treasures: 3, spear: 4, pills: 71, beads: 72, pageGems: 77 } as const;

/** Kinds whose next piece can be made once so many of the present ones are worn. */
const kinds: Readonly<Record<number, { first: number; last: number; pieces: number } | undefined>> = {
  [G.treasures]: { first: P.ITEMPOSITION_RARETREASUREEQUIPB, last: P.ITEMPOSITION_RARETREASUREEQUIPE, pieces: 4 },
  [G.spear]: { first: P.ITEMPOSITION_DAILYSPEAREQUIP, last: P.ITEMPOSITION_STARSHIELDEQUIP, pieces: 2 },
};

/** How many pieces must be worn at the step that a product asks for, and how many are; nothing where it asks for none. */
export function wornFirst({ group }: Recipe, product: ItemTypeRow | undefined, worn: (position: number) => number | undefined): { pieces: number; have: number } | undefined {
  const kind = kinds[group];
  const step = product?.param1;
  if (!kind || !step) return undefined;
  let have = 0;
  // The end of a type's number is its colour and rank.
  for (let position = kind.first; position <= kind.last; position++) if ((worn(position) ?? 0) % 100_000 >= step) have += 1;
  return { pieces: kind.pieces, have };
}

import { Logics } from '#game/Logics';
import { itemTypes } from './itemTables';
import type { Recipe } from './recipes';

/** Whether a recipe makes the piece that comes after the one worn in its place: where gear is made rank by rank, no other is shown. */
export function isNextRank({ itemtype = 0 }: Recipe): boolean {
  const { equipposition = 0, rank = 0 } = itemTypes.row(itemtype) ?? {};
  return rank === (Logics.itemLogic.itemEquip.get(equipposition)?.rank ?? 0) + 1;
}

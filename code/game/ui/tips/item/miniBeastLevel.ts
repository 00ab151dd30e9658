import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';

/** The levels of the mini rare beasts' last special pieces, one on each page, add up. */
export function miniBeastLevel(): number {
  const { itemEquip } = Logics.itemLogic;
  return [0, 6, 12].reduce((sum, page) => sum + (itemEquip.get(ItemPosition.ITEMPOSITION_MINIKERUN2_SPE6 + page)?.typeData.param1 ?? 0), 0);
}

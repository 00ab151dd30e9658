import { ItemResource } from '#game/items/ItemResource';
import { heldAmount } from '#game/shop/costs';
import { mallGoods, UnrushInfo } from '#game/shop/UnrushInfo';
import { JinShenEquipStringTable } from './JinShenEquipStringTable';

const rows = JinShenEquipStringTable.item_buy_dlg;

/** What the mall sells for a body, counted from 0. */
export const goodsFor = (body: number): UnrushInfo[] =>
  (body ? [rows[body + 1]] : rows.slice(0, 2)).flatMap((id) => UnrushInfo.fromObject(mallGoods.row(id)) ?? []);

/** Whether some of it can be had: the last coin stays in the purse. */
export const waitsToBuy = (body: number): boolean =>
  goodsFor(body).some(({ left = 0, realPrice }) => left > 0 && heldAmount(ItemResource.SPECIAL_EMONEY) > realPrice);

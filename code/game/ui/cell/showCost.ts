import { Item } from '#game/items/Item';
import { type Cost, heldColor, heldFor } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { shortAmount, shortPrice } from './shortAmount';

/** Shows something that is to be paid: its cell, and beside it what it is called and how much of it the player has. */
export function showCost(cell: ItemIconRender, label: HTMLDivCustom, cost: Cost): void {
  const item = Item.fromTypeId(cost.item, 1);
  const held = heldFor(cost);
  cell.showItem(item);
  label.innerHTML = `${item.name}<br/><font color='${heldColor(held, cost.num)}'>${shortAmount(held)}/${shortPrice(cost.num)}</font>`;
}

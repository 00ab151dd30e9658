/*
 * Opens the common exchange window for goods of the hunt's shop and claims the chosen amount.
 */
import { claim } from '#game/activity/claim';
import { Common } from '#game/Common';
import { XunBaoStringTable } from '#game/draws/XunBaoStringTable';
import { can, shortOf, timesPayable } from '#game/shop/costs';
import type { Goods } from '#game/shop/UnrushInfo';
import { ShopRender } from '#game/ui/shop/ShopRender';
import type { ExchangeBuyDialog } from '#modules/package/ui/ExchangeBuyDialog';

/** What `ExchangeStringtable` calls these points. */
const POINTS = 9;

/** Something that the hunt's points are exchanged for. */
export class XunBaoMallRender extends ShopRender {
  protected override open(goods: Goods): void {
    const { itemTypeId: itemType, num: itemNum, price = [] } = goods;
    // The window shows the first price, so goods must have at least one; the limit and the check
    // use the whole list.
    Common.dlgMgr.openByName('package', 'ExchangeBuyDialog', [
      { id: 0, itemType, itemNum, scoreNeed: price[0].num, sort: POINTS },
      {
        getMax: () => timesPayable(price),
        onExchange: (_, count) => {
          // When points are short, the text is told and nothing is claimed.
          if (can(shortOf(price, count) && XunBaoStringTable.tooFewPoints, 'tell')) claim(goods, count);
        },
      },
    ] satisfies ExchangeBuyDialog['data']);
  }
}

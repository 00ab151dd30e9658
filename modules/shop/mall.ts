import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub, type HubPage } from '#game/module/hub';
import { costItems } from '#game/shop/costs';
import { mallShelf } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { pointShops } from './points';

const { SHOP, YBSHOP, ZSSHOP, JGSHOP, MGSHOP } = GameFunNumber;

/** A shelf of the mall is paid with the money of its number. */
const tab = (fun: number, name: string, type: number): HubPage => (
  { fun, name, page: 'shop.ShopYuanBaoView', data: { coin: costItems[type]!, goods: () => mallShelf(type) } satisfies Shop }
);

/** The mall: a shop for each kind of money. */
export const mall = hub(SHOP, [tab(YBSHOP, 'KNB', 1), tab(ZSSHOP, 'Thỏi Bạc', 2), tab(JGSHOP, 'Quân Công', 3), tab(MGSHOP, 'Hoa Hồng', 4), pointShops]);

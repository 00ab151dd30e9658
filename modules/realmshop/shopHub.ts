import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { hub } from '#game/module/hub';
import { mallShelf } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';

const { REALMSHOP } = GameFunNumber;
/** The mall keeps its goods on this shelf. */
export const REALM_SHELF = 61;

/** What helps with the tasks of a realm, cheaper than in the mall and only a few a day. */
export const shop: Shop = { coin: ItemResource.SPECIAL_EMONEY, goods: () => mallShelf(REALM_SHELF) };

export const realmShopHub = hub(REALMSHOP, [{ fun: REALMSHOP, name: 'Tiên Phường Cảnh Giới', page: 'common.GoodsView', data: shop }]);

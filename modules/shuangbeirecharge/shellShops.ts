/*
 * Builds the shops that take shells and answers whether anything in them can still be bought. Each
 * shop is a mall shelf whose goods are given a refusal, a limit text and, for single purchases, a
 * question. Tabs and answers use the same test of which shops are there.
 */
import { assign } from '#engine/assign';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { homeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { hub, type HubPage } from '#game/module/hub';
import { can, costItems, timesPayable } from '#game/shop/costs';
import { mallGoods, mallShelf, type UnrushInfo } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { StringUtils } from '#game/utils/StringUtils';
import { ShuangbeiReStringTable as T } from './ShuangbeiReStringTable';

const SHELLS = 6;
const CORE = ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE;

/**
 * Filtered from the item table at the first call and kept from then on.
 */
let cores: readonly { id: number; rank?: number }[] | undefined;

/** The best core that the player wears or has, by its rank. */
function coreRank(): number {
  const { itemLogic } = Logics;
  cores ??= itemTypes.rows().filter(({ equipposition }) => equipposition === CORE);
  const lying = cores.filter(({ id }) => itemLogic.countIn(homeOf(id), id) > 0);
  // Wearing rank 2 and holding rank 4 gives 4. With no core at all it gives 1, so a core of rank 1
  // is not demanded.
  return Math.max(1, itemLogic.itemEquip.get(CORE)?.rank ?? 0, ...lying.map(({ rank = 0 }) => rank));
}

/** Some goods come after a spirit's core: that of other goods, or a better one. */
function coreRefusal({ showparam }: UnrushInfo): string | undefined {
  // The parameter names other goods, whose item is the core needed. If either is missing, nothing
  // is refused; an equal rank is enough.
  const core = itemTypes.row(mallGoods.row(showparam)?.itemtype ?? 0);
  return core && coreRank() < (core.rank ?? 0) ? StringUtils.format(T.WEAR, core.name) : undefined;
}

const shelf = (type: number): UnrushInfo[] => mallShelf(type).map((goods) => assign(goods, {
  refusal: coreRefusal(goods), limit: T.LIMIT,
  // What can be had once is asked for, and no amount chosen.
  question: goods.limitbuy === 1 ? StringUtils.format(T.SPEND, goods.realPrice, Item.fromTypeId(goods.itemTypeId).name, goods.num) : undefined,
}));

/**
 * The order must match that of the tab names, which are taken by index.
 */
const stores = [[F.TEQUANSTORE, 8], [F.JUEXINGSTORE, 9], [F.YUANSHENSTORE, 10], [F.JUEBANSTORE, 11]] as const;
const note: Readonly<Record<number, string | undefined>> = { 9: 'Nguyên liệu thức tỉnh, mỗi ngày bày hàng mới.' };

type Store = readonly [fun: number, type: number];
/**
 * A shop needs both an open function and at least one item on its shelf.
 */
const isThere = ([fun, type]: Store): boolean => Logics.distributeLogic.isFunctionOpen(fun) && mallShelf(type).length > 0;

const tab = ([fun, type]: Store, i: number): HubPage => ({
  fun, name: T.TABSTRING[i], page: 'common.GoodsView', when: () => isThere([fun, type]),
  data: { coin: costItems[SHELLS]!, note: note[type], goods: () => shelf(type) } satisfies Shop,
});

/** Four shops that take shells. */
export const shellShops = hub(F.ZHENBEISTORE, stores.map(tab));

/** What the shops sell that are open to the player. */
const all = (): UnrushInfo[] => stores.filter(isThere).flatMap(([, type]) => shelf(type));
/**
 * Goods without a count of what is left are taken as available.
 */
const isLeft = ({ left = 1 }: UnrushInfo): boolean => left > 0;
export const canBuy = (): boolean => all().some((goods) => isLeft(goods) && can(goods.refusal) && timesPayable(goods.price) > 0);
/**
 * With no shop open the list is empty, and this is true as well.
 */
export const isBuyAll = (): boolean => !all().some(isLeft);

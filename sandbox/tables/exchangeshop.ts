/*
 * Lays out two shelves of goods priced in points and flattens them into one record. Place alone
 * decides shelf, id and display order, so moving an offer renumbers it and those it passes.
 */
import type { pointGoods } from '#game/items/ExchangeLogic';
import { ItemConst } from '#game/items/ItemConst';
import { lockItem } from '#modules/forge/gems';
import { blessingStone, forgeStone, pageGemItem, smallGemItem } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

type Offer = readonly [itemtype: number, itemnum: number, scoreneed: number, maxbuynum?: number];

/** What the points of fights buy, and those of events. */
const shelves: readonly (readonly Offer[])[] = [
  [[forgeStone, 10, 20, 20], [blessingStone, 10, 40, 20], [smallGemItem(0, 4), 1, 80, 5], [960_000_014, 1, 60, 10], [980_000_761, 1, 50, 5], [ItemConst.REALMMEDECINE, 1, 600, 1], [ItemConst.KERUNPELLET, 1, 900, 1]],
  [[forgeStone, 20, 10, 20], [lockItem, 1, 20, 20], [smallGemItem(1, 4), 1, 30, 5], [smallGemItem(2, 4), 1, 30, 5], [960_000_014, 2, 40, 5], [ItemConst.FABAOPELLET, 1, 200, 1], [pageGemItem(1), 1, 500, 1]],
];

/**
 * An offer without a purchase limit gets -1, which turns islimit into 0; a positive limit gives 1.
 */
export const rows: Rows<RowFor<typeof pointGoods>> = Object.fromEntries(shelves.flatMap((offers, shelf) => offers.map(([itemtype, itemnum, scoreneed, maxbuynum = -1], i) => {
  // The third offer of the second shelf becomes id 203 with sort 2.
  const [sort, id] = [shelf + 1, 100 * (shelf + 1) + i + 1];
  return [id, { id, itemtype, itemnum, scoreneed, sort, sortc: sort, displayorder: i + 1, islimit: Number(maxbuynum > 0), maxbuynum }];
})));

/*
 * Puts ten goods on shelf 12 at cost type 7; where a tuple stops after the price, shelf takes that
 * as the former price too and sets the limit to 0.
 */
import { ItemConst } from '#game/items/ItemConst';
import { pills } from '#game/items/mountainSeaPills';
import { mountainSeaItems } from './itemtype.mountainsea';
import { seasonBox } from './itemtype.season';
import { shelf } from './shoppingmall';

const { meal, scroll, jade, eggs } = mountainSeaItems;

/** What the tokens of the season buy. */
export const rows = shelf(12, 7, [
  [seasonBox, 1, 20, 20, 5], [meal, 10, 10, 10, 10], [scroll, 5, 12, 12, 10], [jade, 2, 15, 15, 10], [eggs, 1, 40, 40, 2],
  [pills[0], 1, 30, 30, 3], [pills[1], 1, 30, 30, 3], [980_000_715, 20, 5], [980_000_761, 5, 8], [ItemConst.FABAOPELLET, 1, 60, 60, 1],
]);

/*
 * Builds four prize rows for days 1, 3, 7 and 14, each with an overlord piece and a gift id
 * counted up from product.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import { numbers } from '#game/data/numbers';
import type { dayPrizes } from '#modules/bwshop/contents';
import { growingPieces } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const { product } = numbers.recharging;
/**
 * Ranks 2, 4, 6 and 8 must exist at this place, or loading the module throws.
 */
const piece = (rank: number): number => growingPieces.find((one) => one.name === 'isOverlordEquip' && one.rank === rank && one.position === ItemPosition.ITEMPOSITION_LORDEQUIPB)!.type;

/** Better from day to day. */
export const rows: Rows<RowFor<typeof dayPrizes>> = Object.fromEntries(([[1, 20], [3, 38], [7, 68], [14, 98]] as const).map(([endday, prize], i) => (
  [i + 1, { id: i + 1, endday, item3: `${piece(2 * (i + 1))}*1`, prize, itemgiftid3: product + 1 + i }]
)));

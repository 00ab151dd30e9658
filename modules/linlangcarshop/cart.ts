import { activityRows } from '#game/activity/activityTables';
import { numbers } from '#game/data/numbers';
import { itemTypes } from '#game/items/itemTables';
import { int32, list, record, uint8 } from '#game/net/record';

/** The activity whose goods go into the cart. */
export const CART = 154;
/** So many lines find room. */
export const LINES = 10;

export const CART_COMMAND = numbers.recharging.command + 1;
export const CartAct = { fill: 1, paid: 2 } as const;
export const cartRecord = record({ coupon: int32, lines: list(uint8, record({ index: uint8, num: int32 })) });

/** The coupons that its main row names. */
export const couponIds = (): number[] => (activityRows.row(100 * CART)?.items ?? '').split('|').map(Number).filter(Boolean);
/** How much of a hundred a coupon takes off: its name says so. */
const percentOf = (coupon: number): number => Number(/(\d+)\s*%/.exec(itemTypes.row(coupon)?.name ?? '')?.[1]) || 0;
/** What goods cost together. */
export const totalOf = (sum: number, coupon: number): number => Math.ceil((sum * (100 - percentOf(coupon))) / 100);

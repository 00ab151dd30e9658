import { ItemStringTable } from '#game/items/ItemStringTable';

/** Up to here an amount fits into a cell as it is. */
const PLAIN_BELOW = 100_000;
export const UNIT = 10_000;

/** An amount as short as cells need it: whole ten-thousands or hundred-millions, cut down. */
export function shortAmount(amount: number, plainBelow = PLAIN_BELOW): string {
  if (!(amount > 0)) return '0';
  if (amount < plainBelow) return String(amount);
  const steps = stepsOf(amount);
  return Math.floor(amount / UNIT ** steps) + ItemStringTable.itemAmountStr[steps];
}

/** A price is whole: short only where nothing is cut off. */
export const shortPrice = (price: number, plainBelow?: number): string => (price % UNIT ** stepsOf(price) ? String(price) : shortAmount(price, plainBelow));

const stepsOf = (amount: number): number => (amount >= UNIT * UNIT ? 2 : 1);

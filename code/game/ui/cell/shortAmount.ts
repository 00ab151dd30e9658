import { ItemStringTable } from '#game/items/ItemStringTable';

/** Up to here an amount fits into a cell as it is. */
const PLAIN_BELOW = 100_000;
export const UNIT = 10_000;

/** An amount as short as cells need it: whole ten-thousands or hundred-millions, cut down. */
export function shortAmount(amount: number, plainBelow = PLAIN_BELOW): string {
  if (!(amount > 0)) return '0';
  if (amount < plainBelow) return String(amount);
  const steps = amount >= UNIT * UNIT ? 2 : 1;
  return Math.floor(amount / UNIT ** steps) + ItemStringTable.itemAmountStr[steps];
}

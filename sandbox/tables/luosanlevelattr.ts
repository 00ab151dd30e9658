import { umbrellaItem } from './itemtype.umbrella';

const steps = 30;

/** Steps of the umbrella. Every tenth changes its shape. */
export const rows = Object.fromEntries(Array.from({ length: steps }, (_, i) => {
  const worth = 45 * (i + 1);
  return [i + 1, { id: i + 1, itemtype: umbrellaItem, itemnum: i + 1, atk: worth, def: worth, life: 10 * worth, ubid: 901 + Math.floor(i / 10) }];
}));

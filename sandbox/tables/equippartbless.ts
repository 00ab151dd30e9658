import { saddleItems } from './itemtype.saddles';

const top = 100;

/** Forging of mount gear, level by level. */
export const rows = Object.fromEntries(Array.from({ length: top }, (_, i) => {
  const id = 10_001 + i;
  return [id, { id, item: saddleItems.forge, num: 1 + Math.floor(i / 5), atkper: 200 * (i + 1), defper: 200 * (i + 1), lifeper: 200 * (i + 1) }];
}));

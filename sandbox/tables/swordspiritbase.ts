import { swordItems } from '../swords';

const levels = 30;
const columns = ['life', 'def', 'atk'] as const;

/** Levels of the soul's three parts. Every tenth adds a percentage. */
export const rows = Object.fromEntries(columns.flatMap((column, part) => Array.from({ length: levels }, (_, i) => {
  const id = 100 * (part + 1) + i + 1;
  return [id, { id, item: swordItems.soul[part], num: 1 + Math.floor(i / 3), [column]: (part ? 40 : 400) * (i + 1), attrpercent: 200 * Math.floor((i + 1) / 10) }];
})));

import { rareBeastItems } from '../rareBeasts';
import { shelf } from './shoppingmall';

/** What beasts break through with: sold where it is missing, and not on the shelf. */
export const rows = Object.fromEntries(Object.entries(shelf(1, 1, [[rareBeastItems.breaking, 1, 60]])).map(([id, row]) => [id, { ...row, type: 7 }]));

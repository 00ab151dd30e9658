import type { chestRows } from '#modules/huoyue/activities';
import type { RowFor, Rows } from './Tables';

/** Money takes no room in the pack. */
const isMoney = (entry: string): boolean => Number(entry.split('-')[0]) < 1000;

/** Chests for the day's activeness. */
export const rows: Rows<RowFor<typeof chestRows>> = Object.fromEntries([
  '4-50000,980000715-2', '980000761-2,980000208-1', '4-100000,980000930-1', '980000715-5,960000001-2', '8-100,980000209-1,980000210-1',
].map((item, i) => [i + 1, { id: i + 1, item, num: item.split(',').filter((entry) => !isMoney(entry)).length }]));

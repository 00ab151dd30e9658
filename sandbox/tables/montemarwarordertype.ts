/*
 * Makes a row for each name, numbered from 1 in list order, so moving a name changes its id and
 * its `giftid`; `openyb` is the same for all.
 */
import { numbers } from '#game/data/numbers';
import type { passTypes } from '#modules/shanhaizhanling/passes';
import type { RowFor, Rows } from './Tables';

/** Each grants the power of the same name. */
const names = ['Sơn Lâm', 'Hải Vực', 'Đại Hoang', 'Cổ Đạo', 'Thần Vực'];

export const rows: Rows<RowFor<typeof passTypes>> = Object.fromEntries(names.map((name, i) => [i + 1, { id: i + 1, name: `Chiến Lệnh ${name}`, openyb: 6800, giftid: numbers.season.product + i + 1 }]));

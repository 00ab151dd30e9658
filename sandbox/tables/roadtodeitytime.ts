import type { roadHours } from '#modules/dahuangtower/road';
import { roadMasters } from '../towers';
import { rows as levels } from './levupexp';
import type { RowFor, Rows } from './Tables';

/** What the road holds ready for each hour, by the highest floor won: experience and silver ingots. */
export const rows: Rows<RowFor<typeof roadHours>> = Object.fromEntries(roadMasters.map(([, level], i) => [i + 1, { id: i + 1, exp: 10 * Math.round((levels[level].exp ?? 0) / 400), diamonds: 200 + 50 * i }]));

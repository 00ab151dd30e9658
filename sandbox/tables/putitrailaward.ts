import type { trailAwards } from '#modules/putitrail/trail';
import type { RowFor, Rows } from './Tables';

const awards: readonly (readonly [rank1: number, rank2: number, award: string])[] = [[1, 1, '980000930*20'], [2, 2, '980000930*15'], [3, 3, '980000930*12'], [4, 10, '980000930*8'], [11, 20, '980000930*5']];

/** What the trial under the tree brings at midnight, by place. */
export const rows: Rows<RowFor<typeof trailAwards>> = Object.fromEntries(awards.map(([rank1, rank2, award], i) => [i + 1, { id: i + 1, rank1, rank2, award }]));

import type { Rows } from './Tables';

/** What points bring in the war of the camps, by the points that are needed. */
const prizes = [[50, '980000715*5,960000010*3'], [150, '980000715*10,960000010*5'], [300, '980000715*15,970011901*1'], [600, '980000715*25,970011901*2'], [1000, '980000715*40,970011901*3']] as const;

export const rows: Rows<{ id: number; index: number; awards: string }> = Object.fromEntries(prizes.map(([id, awards], i) => [id, { id, index: i + 1, awards }]));

import type { Rows } from './Tables';

/** What the first three bring home from the war of the camps, then what everybody gets. */
const prizes = ['5*200,980000715*50,970011901*4', '5*120,980000715*35,970011901*3', '5*80,980000715*25,970011901*2', '980000715*10,960000010*10'];

export const rows: Rows<{ id: number; awards: string }> = Object.fromEntries(prizes.map((awards, i) => [i + 1, { id: i + 1, awards }]));

import type { Rows } from './Tables';

/** What places bring in the contest for the lands, by the last one of each band. */
const bands = [[1, '5*200,980000715*50,960000054*20'], [3, '5*120,980000715*30,960000054*12'], [10, '980000715*20,960000054*8'], [50, '980000715*10,960000054*4']] as const;

export const rows: Rows<{ id: number; awards: string }> = Object.fromEntries(bands.map(([id, awards]) => [id, { id, awards }]));

import type { Rows } from './Tables';

/** What places bring in the guilds' fight for their boss. */
const bands = [[1, 1, '5*300,980000715*60,960000054*30'], [2, 3, '5*200,980000715*40,960000054*20'], [4, 10, '5*100,980000715*25,960000054*10'], [11, 50, '980000715*15,960000054*5']] as const;

export const rows: Rows<{ id: number; levup: number; levdown: number; awards: string }> = Object.fromEntries(bands.map(([levup, levdown, awards], i) => [101 + i, { id: 101 + i, levup, levdown, awards }]));

import type { Rows } from './Tables';

/** What points bring in the guilds' fight for their boss, in the order in which they are won. */
const prizes = [[100, '980000715*5,960000010*2'], [300, '980000715*10,960000010*5'], [700, '980000715*20,960000054*2'], [1500, '980000715*40,960000054*5']] as const;

export const rows: Rows<{ id: number; points: number; awards: string }> = Object.fromEntries(prizes.map(([points, awards], i) => [i + 1, { id: i + 1, points, awards }]));

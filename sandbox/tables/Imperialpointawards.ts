import type { Rows } from './Tables';

/** What points bring in the contest for the lands, by the points that are needed. */
const prizes: readonly (readonly [points: number, awards: string])[] = [
  [100, '980000715*5,960000010*2'],
  [300, '980000715*10,960000010*5'],
  [600, '980000715*20,960000054*2'],
  [1000, '980000715*30,960000054*4'],
];

export const rows: Rows<{ id: number; index: number; awards: string }> = Object.fromEntries(
  prizes.map(([id, awards], i) => [id, { id, index: i + 1, awards }]),
);

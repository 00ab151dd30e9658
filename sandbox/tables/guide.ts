import type { guides } from '#game/task/GuideLogic';
import type { RowFor, Rows } from './Tables';

type Guide = RowFor<typeof guides>;

const list: readonly Guide[] = [
  // The smith's furnace, while the player has its task.
  { id: 1, type: 3, tid: 4201, priority: 3 },
  // Everybody gives his old gear for the bell: without it the pack would be full before the first boss.
  { id: 18, type: 3, tid: 4222, priority: 3 },
  // What opens after the story.
  { id: 2, type: 1, task: 4233, priority: 2, times: 1 },
  { id: 3, type: 5, task: 4233, priority: 2, times: 2 },
  { id: 4, type: 8, task: 4233, priority: 1, times: 1 },
  { id: 5, type: 11, task: 4233, priority: 1, times: 1 },
];

/** Guides for newcomers. */
export const rows: Rows<Guide> = Object.fromEntries(list.map((row) => [row.id, row]));

import type { tasksBylevel } from '#game/task/taskTables';
import type { RowFor, Rows } from './Tables';

/** What leads on after the story, in order: each waits for a higher level. */
export const rows: Rows<RowFor<typeof tasksBylevel>> = Object.fromEntries([4407, 4400, 4405, 4406].map((id, i) => [i + 1, { id }]));

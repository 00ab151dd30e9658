import type { tasksBylevel } from '#game/task/taskTables';
import { sleeperTasks } from './sleeperWords';
import type { RowFor, Rows } from './Tables';

/** What leads on after the story, in order: each waits for a higher level. */
export const rows: Rows<RowFor<typeof tasksBylevel>> = Object.fromEntries([4407, 4404, 4413, 4400, 4414, 4415, 4416, 4405, 4417, 4418, 4419, 4406, 4420, 4421, 4422, 4423, 4424, 4425, ...sleeperTasks.map(({ id }) => id)].map((id, i) => [i + 1, { id }]));

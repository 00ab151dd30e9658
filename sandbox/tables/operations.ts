import { GameFunNumber } from '#game/data/GameFunNumber';
import type { operations } from '#game/activity/activityTables';
import type { RowFor, Rows } from './Tables';

/** To whose record an activity's rows and answers go. One that is not named has its own. */
export const rows: Rows<RowFor<typeof operations>> = Object.fromEntries([304, 305, 306, 307].map((id) => [id, { id, funid: GameFunNumber.TREEPLANTDAY, activity: id }]));

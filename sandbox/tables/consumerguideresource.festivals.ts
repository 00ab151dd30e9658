import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/** Leads to the tasks of the week. */
export const weekTasks = numbers.festivals.other + 1;

export const rows: Rows<RowFor<typeof sources>> = { [weekTasks]: { id: weekTasks, txt: 'Việc trong tuần', jointype: `${Fun.WEEKCELEBRATE}|619`, title: '', openday: '0' } };

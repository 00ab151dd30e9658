import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

const first = numbers.festivals.other + 1;
const ways = [['Việc trong tuần', `${Fun.WEEKCELEBRATE}|619`], ['Trừ Sâu Diệt Yêu', `${Fun.TREEPLANTDAY}|306`]] as const;
/** Lead to the tasks of the week, and to what the kills of a day bring while trees are planted. */
export const [weekTasks, gardenKills] = ways.map((_, i) => first + i);

export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(ways.map(([txt, jointype], i) => [first + i, { id: first + i, txt, jointype, title: '', openday: '0' }]));

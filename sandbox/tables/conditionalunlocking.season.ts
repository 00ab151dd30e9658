/*
 * Describes the season's tasks in four groups of ten and turns each need into a condition. The
 * place in `seasonTasks` and in `needs` gives the id through `seasonCondition`. Each group has
 * room for ten ids, so an eleventh need would take the first id of the next group.
 */
import { Fights } from '#game/activity/mountainSeaSeason';
import { numbers } from '#game/data/numbers';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const [FIGHTS, ACTIVENESS] = [45, 21];
/** What the tasks of a group ask for, the easiest first. */
export const seasonTasks = [
  { type: FIGHTS, sort: Fights.gods, needs: [1, 2, 3, 4, 5, 6, 8, 10, 12, 15], desc: (need: number) => `Cùng đánh thức ${need} vị thần` },
  { type: FIGHTS, sort: Fights.bosses, needs: [1, 5, 10, 20, 40, 60, 90, 120, 160, 200], desc: (need: number) => `Hạ ${need} BOSS` },
  { type: FIGHTS, sort: Fights.regions, needs: [1, 3, 6, 10, 15, 20, 30, 40, 50, 60], desc: (need: number) => `Hạ ${need} BOSS Linh Giới` },
  { type: ACTIVENESS, sort: 0, needs: [20, 30, 40, 50, 60, 70, 80, 90, 100, 120], desc: (need: number) => `Sôi Nổi hôm nay đạt ${need}` },
] as const;

/** By group and place, both from 0. */
export const seasonCondition = (group: number, place: number): number => numbers.season.other + 10 * group + place;

export const rows: Rows<ConditionRow> = Object.fromEntries(seasonTasks.flatMap(({ type, sort, needs, desc }, group) => needs.map((need, place): [number, ConditionRow] => {
  const id = seasonCondition(group, place);
  // Fights put their sort in `param1` and the need in `param2`. Activeness has sort 0, so the need
  // moves to `param1` and `param2` becomes 0.
  return [id, { id, type, param1: sort || need, param2: sort && need, param3: 0, desc: desc(need), isfightcon: 0, function: '' }];
})));

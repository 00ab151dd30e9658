/*
 * Flattens seasonTasks into one row per need, with id, condition and points worked out from its
 * group and its place there.
 */
import type { tasks } from '#game/activity/mountainSeaSeason';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { seasonCondition, seasonTasks } from './conditionalunlocking.season';
import type { RowFor, Rows } from './Tables';

/**
 * Looked up by group, so the order must match that of seasonTasks.
 */
const ways = [F.SHANHAIGOD, F.FIGHTBOSS, F.SHANHAILINGJIE, F.HUOYUE];
/** Tasks of the last group come one after the other, three days apart. */
const [BY_DAY, DAYS] = [3, 3];

export const rows: Rows<RowFor<typeof tasks>> = Object.fromEntries(seasonTasks.flatMap(({ needs, desc }, group) => needs.map((need, place) => {
  const id = 1000 * (group + 1) + place + 1;
  // In group 3 needday runs 1, 4, 7 and so on; elsewhere it is 0.
  return [id, { id, condition: seasonCondition(group, place), desc: desc(need), addpoint: 60 + 15 * (place + 1), jump: ways[group], needday: group === BY_DAY ? 1 + DAYS * place : 0 }];
})));

import type { taskRows } from '#game/activity/firstWeek';
import { weekCondition } from './conditionalunlocking.firstweek';
import type { RowFor, Rows } from './Tables';

const kinds = ['level', 'power', 'worn', 'active', 'cauldron'] as const;
/** What the six tasks of a day bring, times the day and more. */
const prizes = [[980000715, 10], [980000761, 2], [960000601, 20], [980000715, 15], [5, 20], [980000930, 1]] as const;
/** The big prize of each day. */
const big = [
  '980000930*3,980000761*8,5*88', '950001004*1,980000930*3,5*88', '980000299*5,980000930*4,5*128', '950001025*1,980000930*5,5*128', '960000700*5,980000930*6,5*188', '950001046*1,980000930*8,5*188',
  '980001072*1,980000930*12,5*288',
];

/** Six tasks for each of the first seven days; of the last, either of two conditions is enough. */
export const rows: Rows<RowFor<typeof taskRows>> = Object.fromEntries(big.flatMap((item2, i) => prizes.map(([item, num], task) => {
  const [day, id] = [i + 1, 100 * (i + 1) + task + 1];
  const conditionid = task < kinds.length ? String(weekCondition(kinds[task], day)) : `${weekCondition('recharge', day)}|${weekCondition('veryActive', day)}`;
  return [id, { id, conditionid, item1: `${item}*${num + Math.floor((num * i) / 2)}`, ...(task === prizes.length - 1 && { item2 }) }];
})));

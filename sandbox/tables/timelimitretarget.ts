/*
 * Builds reward rows from two short lists and keys them by id. Both lists take their ids from
 * position, the second starting at 101 so the two cannot collide.
 */
import type { targetRows } from '#game/activity/firstWeek';
import { weekCondition } from './conditionalunlocking.firstweek';
import { lookStone } from './skinunreal';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof targetRows>;

/**
 * Position is the day, so inserting or reordering entries shifts id, `openday` and condition
 * together: the third gives id 3, '3-3' and `weekCondition('worn', 3)`. The item written first
 * also becomes `targetitems`, here '950001005*1'.
 */
const targets = [
  ['active', '980000761*10,980000715*20'], ['level', '980000930*3,980000761*10'], ['worn', '950001005*1,980000930*3'], ['power', '980000930*5,980000299*5'], ['veryActive', '950001025*1,980000930*5'],
  ['level', '980000930*8,960000700*5'], ['power', '950001046*1,980000930*10'], ['worn', '980000930*8,980000715*80'], ['veryActive', '980000930*10,980000761*40'],
] as const;
const wings = 301;
const mount = 102;
/**
 * `more` follows three look stones after a comma, so it must not be empty.
 */
const turns: readonly (readonly [look: number, more: string])[] = [[wings, '980000930*5,5*188'], [mount, '980000930*10,5*388']];

/** The targets of the first nine days, and what those of the first three and of the next four bring together. */
export const rows: Rows<Row> = Object.fromEntries([
  ...targets.map(([kind, items], i): Row => ({ id: i + 1, taskid: weekCondition(kind, i + 1), openday: `${i + 1}-${i + 1}`, items, targetitems: items.split(',')[0] })),
  ...turns.map(([look, more], i): Row => ({ id: 101 + i, look, items: `${lookStone(look)}*3,${more}` })),
].map((row) => [row.id, row]));

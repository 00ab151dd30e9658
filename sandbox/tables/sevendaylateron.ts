import { functionId, type FunctionKey } from '#game/data/GameFunNumber';
import type { ActivityRow } from '../server/activities';
import type { Rows } from './Tables';

/** `limittype` of an activity, or of a row, that begins anew each day. */
export const byDay = '1';

/** An activity's rows: the main one, then what can be had, in the places behind it. */
export function activity(fun: FunctionKey, id: number, main: Partial<ActivityRow>, rewards: readonly Partial<ActivityRow>[]): Rows<ActivityRow> {
  const place = (index: number): { id: number; fun: number } => ({ id: 100 * id + index, fun: functionId(fun) });
  return Object.fromEntries([{ actionid: 3188, ...main, ...place(0) }, ...rewards.map((row, i) => ({ num: 1, ...row, ...place(i + 1) }))].map((row) => [row.id, row]));
}

/** What a hunt brings, each with its share of a hundred draws. */
export const draws = (...prizes: readonly (readonly [item: number, num: number, rate: number])[]): { items: string; condition2: string } => ({
  items: prizes.map(([item, num]) => `${item}*${num}`).join(','), condition2: prizes.map(([, , rate]) => rate).join(','),
});

/** Events have rows in files of their own. */
export const rows: Rows<ActivityRow> = {};

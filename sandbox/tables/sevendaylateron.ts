import type { ActivityRow } from '../server/activities';
import { functionId, type FunctionKey } from './distribute';
import type { Rows } from './Tables';

/** An activity's rows: the main one, then what can be had, in the places behind it. */
export function activity(fun: FunctionKey, id: number, main: Partial<ActivityRow>, rewards: readonly Partial<ActivityRow>[]): Rows<ActivityRow> {
  const place = (index: number): { id: number; fun: number } => ({ id: 100 * id + index, fun: functionId(fun) });
  return Object.fromEntries([{ actionid: 3188, ...main, ...place(0) }, ...rewards.map((row, i) => ({ num: 1, ...row, ...place(i + 1) }))].map((row) => [row.id, row]));
}

/** Events have rows in files of their own. */
export const rows: Rows<ActivityRow> = {};

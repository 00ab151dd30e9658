import { conditionRows } from '#game/data/conditions';
import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';

/** The tasks of a server's first week, by 100 x their day + their number; the sixth names the day's big prize too. */
export const taskRows = table('sevendaygift', { id: num, conditionid: text, item1: text, item2: maybeText });

/** The target of each day of the server's life. Behind 100 stand the big prizes for several of them: 101, 102. */
export const targetRows = table('timelimitretarget', {
  id: num,
  taskid: maybeNum,
  /** First and last day, "-" between them. */
  openday: maybeText,
  items: text,
  /** What is shown of it. */
  targetitems: maybeText,
  /** The look that a big prize brings. */
  look: maybeNum,
});

export const LAST_DAY = 7;
export const DAYS = [1, 2, 3, 4, 5, 6, 7] as const;
/** Tasks of a day. */
export const TASKS = [1, 2, 3, 4, 5, 6] as const;
/** The days whose targets bring each big prize. */
const turns: readonly (readonly number[])[] = [[1, 2, 3], [4, 5, 6, 7]];
export const turnOf = (day: number): number => (day <= turns[0].length ? 1 : 2);
/** A day without a target is not asked for. */
export const daysOf = (turn: number): readonly number[] => turns[turn - 1].filter((day) => targetRows.row(day));
export const isTurnReached = (turn: number, isTaken: (day: number) => boolean): boolean => daysOf(turn).length > 0 && daysOf(turn).every(isTaken);
export const turnRow = (turn: number) => targetRows.row(100 + turn);
export const taskRow = (day: number, index: number) => taskRows.row(100 * day + index);
export const bigPrizeOf = (day: number): string => taskRow(day, TASKS.length)?.item2 ?? '';

/** What a day's target asks for besides, in K Xu. */
export const RECHARGE = 20;

/** Requests of this event alone: the big prize of a turn, and the reward of a task by its day and number. */
export const WeekRequest = { turn: numbers.firstWeek.action + 1, task: numbers.firstWeek.action + 2 } as const;

/** What its answers begin with when they tell the state, and its requests when they claim. */
export const WeekAct = { state: 1, claim: 2 } as const;
/** Tasks that each number of an answer tells of. */
export const TASKS_A_NUMBER = 30;

/** The kind of conditions that asks for today's recharge. */
export const RECHARGED_TODAY = 37;

/** Any one of a task's conditions is enough. Beside others a recharge counts on the task's own day alone. */
export function isTaskReached(conditions: string, isToday: boolean, isMet: (condition: number) => boolean): boolean {
  const ids = conditions.split('|').map(Number);
  return ids.some((id) => (ids.length === 1 || isToday || conditionRows.row(id)?.type !== RECHARGED_TODAY) && isMet(id));
}

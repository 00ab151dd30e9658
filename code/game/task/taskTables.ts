import { SystemConst } from '#game/data/SystemConst';
import { maybeNum, maybeText, num, table, text, type RowOf } from '#game/data/table';
import type { TaskInfo } from '#game/net/TaskInfo';

export const tasks = table('task', {
  id: num,
  name: text,
  /** One of `TaskType`. */
  type: num,
  /** 1 the main story, 2 a branch; others have labels of their own. */
  sort: num,
  /** The task that must be complete before. */
  pretask: maybeNum,
  /** How often it can be done. */
  times: num,
  minlev: num,
  maxlev: num,
  /** Realm level from which the client runs it. */
  minrealm: maybeNum,
  /** Who gives it and who takes it; `FAR_AWAY` asks for no visit. */
  startnpc: num,
  finishnpc: num,
  /** Kills: whom to visit instead. */
  linknpc: maybeNum,
  monster1: maybeNum, monster2: maybeNum, monster3: maybeNum,
  amount1: maybeNum, amount2: maybeNum, amount3: maybeNum,
  /** What is used, or shown while gathering. */
  item1: maybeNum,
  /** Where it is done. */
  mapid: maybeNum, posx: maybeNum, posy: maybeNum,
  /** Said on the progress bar. */
  requ: maybeText,
  /** What to do, before it is taken and while it is in hand. */
  desc: text,
  objective: maybeText,
  /** What the NPCs say, and what the player answers. */
  accepttext: maybeText, duringtext: maybeText, finishtext: maybeText,
  acceptanswer: maybeText, finishanswer: maybeText,
  /** "function|parameters" that opens once it is done. */
  finishlink: maybeText,
  /** Chapter of the opening story. */
  schedule: maybeNum,
  /** Below 100 a realm level whose conditions are counted, else a condition. */
  condition: maybeNum,
  /** Ways to meet it: rows of `sources`, with "|" between them. */
  upway: maybeText,
  /** The client flies there, also on the same map: 2 at once, other values when the player agrees. */
  autofly: maybeNum,
  /** Bosses are looked for where they are: the player flies to their map as to any other. */
  find: maybeNum,
  prizeexp: maybeNum, prizeemoney2: maybeNum,
  // By profession.
  prizeitem1: maybeNum, prizenum1: maybeNum,
  prizeitem2: maybeNum, prizenum2: maybeNum,
});
export type TaskRow = RowOf<typeof tasks>;

/** What the player follows when the story has nothing for him. */
export const tasksBylevel = table('tasksBylevel', { id: num });

/** What a task asks for. */
export const TaskType = { kill: 3, kills: 4, gather: 6, timedTalk: 7, talk: 8, useItem: 9, ownMonsters: 11, killThenTalk: 13, nothing: 101 } as const;
export const TaskSort = { main: 1, branch: 2 } as const;
export const TaskState = { accepted: 1, finishable: 2, complete: 3 } as const;

/** Nobody stands there: answers reach it from anywhere. */
export const FAR_AWAY = SystemConst.NPCID_FARAWAY;

/** The rows of a task's monsters that are named: kind, how many, and which of the record's counts tells of them. */
export function targetsOf(row: Partial<TaskRow>): { kind: number; amount: number; progress: 'progress1' | 'progress2' | 'progress3' }[] {
  const all = [
    { kind: row.monster1 ?? 0, amount: row.amount1 ?? 0, progress: 'progress1' },
    { kind: row.monster2 ?? 0, amount: row.amount2 ?? 0, progress: 'progress2' },
    { kind: row.monster3 ?? 0, amount: row.amount3 ?? 0, progress: 'progress3' },
  ] as const;
  return all.filter(({ kind }) => kind > 0);
}

/** Those of which too few have fallen yet. */
export function targetsLeft(row: Partial<TaskRow>, info: Pick<TaskInfo, 'progress1' | 'progress2' | 'progress3'>): ReturnType<typeof targetsOf> {
  return targetsOf(row).filter(({ amount, progress }) => info[progress] < amount);
}

import { numbers } from '#game/data/numbers';
import { maybeText, num, table } from '#game/data/table';

/** What a task brings, by its stars: one thing each, "type*count". */
export const taskPrizes = table('rewardmissionitem', { id: num, item1: maybeText, item2: maybeText });

export const BountyTaskConst = { MaxTaskCount: 5, RefreshItemTypeID: 980_000_651, YBCount: 100, BoxItemTypeID: 980_000_710, LimitTimes: 20 } as const;

/** Offered, in hand, given up, done, and its prize taken. */
export const Status = { offered: 0, accepted: 1, dropped: 2, done: 3, claimed: 4 } as const;

export interface BountyBossInfo {
  /** The monster. */
  bossType: number;
  bossNum: number;
  killNum: number;
  status: number;
  star: number;
}

/** A task is one number: from the right its stars, status, kills, those that are needed, and the boss. */
export function format(packed: number): BountyBossInfo {
  const digit = (place: number): number => Math.floor(packed / 10 ** place) % 10;
  return { star: digit(0), status: digit(1), killNum: digit(2), bossNum: digit(3), bossType: Math.floor(packed / 10_000) };
}
export const pack = ({ bossType, bossNum, killNum, status, star }: BountyBossInfo): number =>
  10_000 * bossType + 1000 * bossNum + 100 * killNum + 10 * status + star;

/** The request, behind it an act and a task's number from 1. The answer is a text: tasks left and done today, then the tasks. */
export const TASKS = numbers.killPrizes.action + 5;
export const TaskAct = { query: 0, accept: 1, abort: 2, award: 3, refresh: 4, all: 5 } as const;
/** All at once bring what tasks of so many stars do. */
export const ALL_STARS = 3;
export const ALL_CARD = 3;

/** Acts of `vlTaskFun`; answers begin with one of them. */
export const KillAct = { day: 1, current: 2, take: 3, award: 4, atOnce: 6, pool: 7, takePool: 8 } as const;

/** Who gives the tasks. */
export const KILL_NPC = 107;
export const FREE_DOUBLES = 3;
/** The privileges that finish tasks at once, double them all and open the pool. */
export const GM_LEVEL = 3;
export const KING_CARD = 3;
const [GM_TASKS, CARD_TASKS, MOST_AT_ONCE] = [10, 15, 20];

/** How many tasks can be finished at once. */
export function tasksAtOnce(gm: number, hasKingCard: boolean, left: number): number {
  return Math.min((gm >= GM_LEVEL ? GM_TASKS : 0) + (hasKingCard ? Math.min(left, CARD_TASKS) : 0), left, MOST_AT_ONCE);
}

/** Each tenth task of a day brings something besides. */
export const isTenth = (number: number): boolean => number > 0 && number % 10 === 0;
export const TENTH_PRIZE = { item: 980_000_715, num: 2 } as const;

import { num, type RowOf, table, text } from '#game/data/table';

/** The sort of the bosses in the great wilderness. */
export const WILD_SORT = 105;

const [OPENS, CLOSES] = [9, 1];
/** The wilderness opens at nine in the morning and closes at one at night. */
export const isWildOpen = (hour: number): boolean => hour >= OPENS || hour < CLOSES;
/** Seconds until it closes, while it is open. */
export const wildSeconds = ({ hour, min, sec }: { hour: number; min: number; sec: number }): number =>
  3600 * ((hour < CLOSES ? 0 : 24) + CLOSES - hour) - 60 * min - sec;

/** Colour and rank of a piece. */
export const gradeOf = (type: number): number => type % 100_000;
/** Whoever wears no piece of Bá Vương below the grade that a boss names finds nothing there. `worn`: the pieces' types. */
export const dropsNothing = (grade: number | undefined, worn: readonly number[]): boolean =>
  Boolean(grade) && worn.length > 0 && Math.min(...worn.map(gradeOf)) >= grade!;

/** Guards that a player may challenge in a day. */
export const DAY_GUARDS = 30;

/** Tasks of felling bosses and guards there. */
export const killTasks = table('dhsjmission', {
  id: num,
  /** `WILD_SORT` counts bosses, anything else their guards. */
  bosstype: num,
  bossnum: num,
  desc: text,
  item: text,
});
export type KillTask = RowOf<typeof killTasks>;

/** What the player has felled there, and which tasks have given their prize: a bit for each id. */
export interface WildKills {
  bosses: number;
  guards: number;
  claimed: number;
}
export const killsFor = ({ bosstype }: KillTask, { bosses, guards }: WildKills): number => (bosstype === WILD_SORT ? bosses : guards);
export const isClaimed = ({ id }: KillTask, { claimed }: WildKills): boolean => Math.floor(claimed / 2 ** id) % 2 === 1;
export const isReached = (task: KillTask, kills: WildKills): boolean => killsFor(task, kills) >= task.bossnum;

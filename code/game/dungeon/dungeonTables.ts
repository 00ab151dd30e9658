import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import type { Reward } from '#game/items/rewards';

/** A step of a dungeon: 100000 x type + 100 x stage + step. */
export const duplicates = table('duplicate', {
  id: num,
  /** The type. */
  duplicateid: num,
  /** The stage, from 1. */
  difficulty: num,
  step: num,
  mapid: num,
  name: maybeText,
  /** Up to three groups of monsters, and how many of each must fall. */
  monstertype1: maybeNum, monstertype2: maybeNum, monstertype3: maybeNum,
  monstertypenum1: maybeNum, monstertypenum2: maybeNum, monstertypenum3: maybeNum,
  /** The nodes where they stand. */
  posx1: maybeNum, posx2: maybeNum, posx3: maybeNum,
  posy1: maybeNum, posy2: maybeNum, posy3: maybeNum,
  /** The stage's bosses and the steps in which they are met. */
  icon1: maybeNum, icon2: maybeNum, icon3: maybeNum,
  boss1step: maybeNum, boss2step: maybeNum, boss3step: maybeNum,
  /** What the feature asks for: a realm, a number of fights a day, a ticket. */
  enterparam: maybeNum,
  times: maybeNum,
  needitem: maybeNum,
  /** Rewards by stars, as sets of `monsterfall`. */
  star1setid: maybeNum, star2setid: maybeNum, star3setid: maybeNum,
  /** The condition that tells how strong one should be. */
  debuffparam1: maybeNum,
  /** The same for the level. */
  levelAdvice: maybeNum,
  /** The condition without which nobody enters. */
  openparam1: maybeNum,
  /** What the first win brings: a set of `monsterfall`. */
  fprizeid: maybeNum,
});
export type DuplicateRow = RowOf<typeof duplicates>;

/** What falls, by sets. */
export const monsterfall = table('monsterfall', { setid: num, itemtype: num, mindrop: num, maxdrop: maybeNum, percent: maybeNum });

/** What the first win of a stage brings, by its row. */
export const prizesOf = (row: { fprizeid?: number } | undefined): Reward[] =>
  (row?.fprizeid ? monsterfall.rows().filter(({ setid }) => setid === row.fprizeid) : []).map(({ itemtype, mindrop, maxdrop }) => ({
    item: itemtype,
    num: maxdrop || mindrop,
  }));

export const GROUPS = [1, 2, 3] as const;

export const stepId = (type: number, stage: number, step = 1): number => 100_000 * type + 100 * stage + step;
export const typeOf = (id: number): number => Math.floor(id / 100_000);
export const stageOf = (id: number): number => Math.floor(id / 100) % 1000;

/** The highest stage won, as the server tells it: by its number, by the id of its step, or by what each stage was won with. */
export function clearedIn(told: unknown): number {
  if (Array.isArray(told)) return Math.max(0, ...(told as [number, number][]).filter(([, value]) => value > 0).map(([stage]) => stage));
  const number = Number(told) || 0;
  return number >= stepId(1, 0, 0) ? stageOf(number) : number;
}

const TEAM = 10_000_000;
/** What a team is for: a type of dungeons, and the stage where it begins. */
export const teamFor = (type: number, stage: number): number => TEAM * type + stage;
export const typeOfTeam = (teamType: number): number => Math.floor(teamType / TEAM);
export const stageOfTeam = (teamType: number): number => teamType % TEAM;

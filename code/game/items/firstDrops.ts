import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, num, type RowOf, table } from '#game/data/table';

/** Pieces that are worth collecting, and what each brings: 100 x group + index. The last row of a group is for having taken all others. */
export const pieces = table('equipcollectnum', {
  id: num,
  showitem: maybeNum,
  itemtype: maybeNum,
  itemnum: maybeNum,
  /** In place of an item: 1000 x skill + level. */
  magicid: maybeNum,
});
export type PieceRow = RowOf<typeof pieces>;

/** Two sets of twelve, one after the other, and six pieces that lead to a skill. */
export const GROUPS = { first: 201, second: 202, skill: 301 } as const;
/** The pieces of a group; its reward is the next row. */
export const sizeOf = (group: number): number => (group === GROUPS.skill ? 6 : 12);

/** What a player has had and what he has taken, a bit for each row of a group. */
export interface Marks { earned: number; claimed: number }

const bit = (id: number): number => 1 << (id % 100);
export const groupOf = (id: number): number => Math.floor(id / 100);
export const isWhole = (id: number): boolean => id % 100 > sizeOf(groupOf(id));
export const countOf = (mask: number): number => mask.toString(2).replaceAll('0', '').length;
export const taken = (marks: Marks | undefined): number => countOf(marks?.claimed ?? 0);
export const isMarked = (mask: number, id: number): boolean => (mask & bit(id)) !== 0;
export const mark = (mask: number, id: number): number => mask | bit(id);

export const State = { before: 0, earned: 1, claimed: 2 } as const;

/** How far a row's reward is. */
export function stateOf(marks: Marks | undefined, id: number): number {
  if (!marks) return State.before;
  if (marks.claimed & bit(id)) return State.claimed;
  const isEarned = isWhole(id) ? taken(marks) >= sizeOf(groupOf(id)) : marks.earned & bit(id);
  return isEarned ? State.earned : State.before;
}

/** The skills that were won, level by type. They also strengthen whoever wears Valdor gear. */
export const skillsWon = (marks: Marks | undefined): Record<number, number> =>
  Object.fromEntries(
    pieces.rows().flatMap(({ id, magicid }) => (magicid && stateOf(marks, id) === State.claimed ? [[Math.floor(magicid / 1000), magicid % 1000]] : [])),
  );

/** What such a skill adds to attack, defence and life, in 1/10000. */
const HEAVEN = 100;
export const heavenGains: readonly Gain[] = [[P.PROPERTY_ATK_PER, HEAVEN], [P.PROPERTY_PHYDEF_PER, HEAVEN], [P.PROPERTY_LIFE_PER, HEAVEN]];

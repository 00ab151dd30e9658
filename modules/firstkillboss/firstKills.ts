import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { maybeText, num, type RowOf, table } from '#game/data/table';

/** Bosses whose fall brings prizes, by 100 x family + place: for everybody who beats him, for the first, and for all others once somebody was. */
export const firstKills = table('firstkillboss', { id: num, bossid: num, items: maybeText, items1: maybeText, items2: maybeText });
export type FirstKillRow = RowOf<typeof firstKills>;

/** The families by their numbers, from 1. */
export const funIDArr = [F.SWORDARMORBOSS, F.REALMBOSS, F.ARTIFACTBOSS, F.VALDBOSS, F.KERUNBOSS] as const;
export const familyOf = ({ id }: FirstKillRow): number => Math.floor(id / 100);

/** By the table's rows: another one may load. */
const known = new WeakMap<readonly FirstKillRow[], readonly number[]>();

/** Bosses in the order of their flags. */
export function firstKillBosses(): readonly number[] {
  const rows = firstKills.rows();
  let bosses = known.get(rows);
  if (!bosses) known.set(rows, (bosses = [...new Set(rows.filter(({ bossid }) => bossid > 0).map(({ bossid }) => bossid))]));
  return bosses;
}

/** A claim names the boss by his place from 1, and the prize. */
export const FirstKillAction = { query: numbers.killPrizes.action + 3, claim: numbers.killPrizes.action + 4 } as const;
export const Prize = { first: 1, worship: 2, own: 3 } as const;

/** What the text answer brings: 16 numbers of flags (beaten, and which of the three prizes were taken), or who was first: of all bosses, or of one who has just fallen. */
export const FirstKillText = { flags: 1, killers: 2, killer: 4 } as const;
/** Numbers in each of the four groups of flags. */
export const GROUP = 4;

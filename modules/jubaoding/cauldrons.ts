import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { ActionId, answeredAs } from '#game/net/ActionId';

/** By cauldron, from 0; the server counts them from 1. */
export const JuBaoDingConst = {
  /** What a claim yields, and how much of it. */
  item: [4, 950000100, 950000300, 950000700, 950000500],
  awardPerNum: [300000, 10, 10, 10, 10],
  /** Minutes between two claims. */
  timeInterval: [5, 5, 5, 5, 5],
  awardChanceNormal: [10, 10, 10, 10, 10],
  /** Allows a claim at any time. */
  ticket: [980000208, 980000209, 980000210, 980000211, 980000212],
  /** Privileges that double the yield, or make four times as much of it. */
  vltequan_doubleID: [1121, 1081, 1021, 1041, 1061],
  vltequan_forthID: [1123, 1083, 1023, 1043, 1063],
  /** What it takes to empty one for the whole day at once. */
  awardAllCondition: [{ GM: 1, day: 3 }, { GM: 4, day: 5 }, { GM: 4, day: 7 }, { GM: 5, day: 10 }, { GM: 5, day: 14 }],
} as const;

/** Each opens by itself. */
export const cauldronFunctions = [F.JUBAODING, F.JUBAODING2, F.JUBAODING3, F.JUBAODING4, F.JUBAODING5] as const;

/** The request for the state of all, or for a single claim: an act and the cauldron. */
export const CAULDRON = numbers.daily.action + 2;
answeredAs(CAULDRON, ActionId.toAwardJuBaoDingPrizeAll);
export const CauldronAct = { query: 1, take: 2 } as const;
export const CauldronAnswer = { one: 2, all: 3 } as const;

export const cooldownMs = (index: number): number => 60_000 * JuBaoDingConst.timeInterval[index];

/** Sales of the privileges that would make more of it, by how much comes now. */
export const privilegeSales: Readonly<Record<number, { activity: number; picture: string } | undefined>> = {
  1: { activity: numbers.daily.activity, picture: 'jubaoding/img_tequan_2.png' },
  2: { activity: numbers.daily.activity + 1, picture: 'jubaoding/img_tequan_4.png' },
};

export function yieldTimes(index: number, privileges: readonly number[]): number {
  if (privileges.includes(JuBaoDingConst.vltequan_forthID[index])) return 4;
  return privileges.includes(JuBaoDingConst.vltequan_doubleID[index]) ? 2 : 1;
}

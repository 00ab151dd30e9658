/*
 * Turns the drop rows of a stage's three-star set into item and count pairs, with mindrop as the
 * count. An unknown line or stage passes undefined on as the set.
 */
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { shengJieModule } from '../ShengJieChallengeModule';

/** What a stage brings with three stars. */
export function rewardOf(line: number, stage: number): Reward[] {
  const set = shengJieModule.lines.get(line)?.row(stage)?.star3setid;
  return Logics.commonduplicateLogic.getPriceInMonsterFallJson(set).map(({ itemtype, mindrop }) => ({ item: itemtype, num: mindrop }));
}

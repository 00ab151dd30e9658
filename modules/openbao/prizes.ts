/*
 * Reads the activity's rows as bands of places, once as a list for display and once to find the
 * prize of a single rank. Both go back to the rows at each call.
 */
import { ACTIVITYID } from '#game/activity/activityKinds';
import { activityOf, activityRows, indexOf } from '#game/activity/activityTables';
import type { PlacePrize } from '#game/arena/ArenaModule';
import { bandPrize } from '#game/arena/bandPrize';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What places bring, as the activity's rows say: "1", "2-3". */
const tiers = () =>
  activityRows
    .rows()
    .filter(({ id }) => activityOf(id) === ACTIVITYID.OPENBAOBOSS && indexOf(id) > 0)
    .map(({ condition = '', items = '' }) => {
      // "2-3" gives first 2 and last 3; a lone "1" has no second part, so last becomes 1 too.
      const [first, last = first] = condition.split('-').map(Number);
      return { first, last, items };
    });

export const placePrizes = (): PlacePrize[] => tiers().map(({ first, last, items }) => bandPrize(first, last, rewardsOf(items)));

/**
 * Both ends of a band count, and the first band that fits wins.
 */
export const prizeOfRank = (rank: number): readonly Reward[] => rewardsOf(tiers().find(({ first, last }) => rank >= first && rank <= last)?.items ?? '');

/*
 * Shows rewards and the star countdown beside a running fight. The dungeon id is split into line
 * and stage for the rewards, while the stars follow from the time used.
 */
import { type DuplicateRow, stageOf, typeOf } from '#game/dungeon/dungeonTables';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import type { Reward } from '#game/items/rewards';
import { StringUtils } from '#game/utils/StringUtils';
import { nextLimit, SECONDS, starsFor } from '../rules';
import { ShengJieChallengeStringTable as T } from '../ShengJieChallengeStringTable';
import { rewardOf } from './rewardOf';

/** Tells besides how many stars can still be won. */
export class ShengJieChallengeTracePanel extends DungeonTraceView {
  protected override rewardsOf({ id }: DuplicateRow): readonly Reward[] {
    return rewardOf(typeOf(id), stageOf(id));
  }

  protected override more(secondsLeft: number): string {
    // With 100 seconds left 80 are used: two stars, for another 40 seconds. Past 120 it counts
    // down to the end instead.
    const used = SECONDS - secondsLeft;
    const limit = nextLimit(used);
    return StringUtils.format(T.starUntil, starsFor(used), Math.ceil((limit ?? SECONDS) - used));
  }
}

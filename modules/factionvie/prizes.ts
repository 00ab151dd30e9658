/*
 * Turns the prize table into the rewards of one rank and into the list of all bands. Both rely on
 * rows in rising order of id.
 */
import type { PlacePrize } from '#game/arena/ArenaModule';
import { bandPrize } from '#game/arena/bandPrize';
import { num, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What places bring, by the last one of each band. */
const imperialaward = table('imperialaward', { id: num, awards: text });

/**
 * With ids 1, 3 and 10, rank 2 takes the row of 3, while ranks 0 and 11 find none.
 */
export const prizeOfRank = (rank: number): readonly Reward[] => rewardsOf((rank > 0 && imperialaward.rows().find(({ id }) => rank <= id)?.awards) || '');

/**
 * A band starts one after the id before it: ids 1 and 3 give 1 to 1 and 2 to 3.
 */
export const placePrizes = (): PlacePrize[] =>
  imperialaward.rows().map(({ awards, id }, i, all) => bandPrize((all[i - 1]?.id ?? 0) + 1, id, rewardsOf(awards)));

import type { PlacePrize } from '#game/arena/ArenaModule';
import { bandPrize } from '#game/arena/bandPrize';
import { num, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What places bring, by bands of ranks. */
const devilbossaward = table('devilbossaward', { id: num, levup: num, levdown: num, awards: text });

/** The row of a place: none for who has no place, or one behind the last band. */
export const getRankJson = (rank: number) => devilbossaward.rows().find(({ levdown, levup }) => rank >= levup && rank <= levdown);
export const prizeOfRank = (rank: number): readonly Reward[] => rewardsOf(getRankJson(rank)?.awards ?? '');

export const placePrizes = (): PlacePrize[] => devilbossaward.rows().map(({ awards, levdown, levup }) => bandPrize(levup, levdown, rewardsOf(awards)));

import type { PlacePrize } from '#game/arena/ArenaModule';
import { num, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What places bring, by the last one of each band. */
const imperialaward = table('imperialaward', { id: num, awards: text });

export const prizeOfRank = (rank: number): readonly Reward[] => rewardsOf((rank > 0 && imperialaward.rows().find(({ id }) => rank <= id)?.awards) || '');

export const placePrizes = (): PlacePrize[] => imperialaward.rows().map(({ awards, id }, i, all) => {
  const first = (all[i - 1]?.id ?? 0) + 1;
  return { place: first === id ? id : id + 3, words: `Hạng ${first}–${id}`, items: rewardsOf(awards) };
});

import type { PlacePrize } from '#game/arena/ArenaModule';
import { bandPrize } from '#game/arena/bandPrize';
import { num, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What places bring, by the boss who was fought. */
const worldboss = table('worldboss', { id: num, item2: text, item3: text, item4: text, item5: text });

/** The last place of each tier, and its column. */
const tiers = [[1, 'item2'], [3, 'item3'], [10, 'item4'], [50, 'item5']] as const;

/** A place behind the last tier brings nothing, nor does none. */
export function prizeOfRank(boss: number, rank: number): readonly Reward[] {
  const tier = rank > 0 ? tiers.find(([last]) => rank <= last) : undefined;
  return rewardsOf((tier && worldboss.row(boss)?.[tier[1]]) ?? '');
}

/** Whoever is fought for these prizes. */
export const greatBoss = (): number => worldboss.rows()[0]?.id ?? 0;

export const placePrizes = (boss = greatBoss()): PlacePrize[] =>
  tiers.map(([last], i) => bandPrize((tiers[i - 1]?.[0] ?? 0) + 1, last, prizeOfRank(boss, last)));

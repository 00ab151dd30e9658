import type { Player } from './Player';

/** From these levels on bosses leave a strong, a demon and a god pellet; with so many levels more another one. */
const LEVELS = [120, 220, 350] as const;
const FURTHER = 60;

/** Those that a boss may leave to somebody who has eaten so many: what they add for good stays beside what he has himself. */
export const pelletsFor = ({ level, bag }: Player, pellets: readonly number[], eaten: readonly number[]): number[] =>
  pellets.filter((item, kind) => eaten[kind] + bag.count(item) < Math.floor((level - LEVELS[kind]) / FURTHER) + 1);

import type { Player } from './Player';

/** From these levels on a strong, a demon and a god pellet does somebody good; with so many levels more he can take one more. */
const LEVELS = [120, 220, 350] as const;
const FURTHER = 60;
export const TOO_MANY = 'Dược lực còn chưa tan: lên cấp rồi hãy dùng thêm';

/** How many more pellets of each kind a companion takes, who has eaten so many: what they add for good stays beside what its master has. */
export const pelletRoom = ({ level }: Player, eaten: readonly number[]): number[] =>
  LEVELS.map((from, kind) => Math.max(0, Math.floor((level - from) / FURTHER) + 1 - eaten[kind]));

/** Those that a boss may leave to somebody: he has room for one more than lies in his pack. */
export const pelletsFor = (player: Player, pellets: readonly number[], eaten: readonly number[]): number[] => {
  const room = pelletRoom(player, eaten);
  return pellets.filter((item, kind) => player.bag.count(item) < room[kind]);
};

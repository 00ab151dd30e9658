import { pelletRoom } from '#game/looks/Pellets';
import type { Player } from './Player';

export const TOO_MANY = 'Dược lực còn chưa tan: lên cấp rồi hãy dùng thêm';

/** Those that a boss may leave to somebody: he has room for one more than lies in his pack. */
export const pelletsFor = (player: Player, pellets: readonly number[], eaten: readonly number[]): number[] => {
  const room = pelletRoom(player.level, eaten);
  return pellets.filter((item, kind) => player.bag.count(item) < room[kind]);
};

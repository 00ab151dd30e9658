import type { Feature } from '../server/Feature';
import { repay, settle, taken } from '../server/stakes';
import { attached, official, post } from './email';

/** Who pays for a fight gets it, or has his price back: also where the host ends in the middle. */
export const feature: Feature = {
  spent: ({ world }, type, amount) => taken(world, type, amount),

  /** He has left the fight by his own will. Whose line was lost may come back. */
  left(player, room) {
    if (player.world.players.get(player.id) === player) settle(room, player.id);
  },

  start: (world) =>
    repay(world, (saved, price) =>
      post(
        { world, saved },
        {
          type: official,
          title: 'Trận đấu dang dở',
          isOld: true,
          sendName: 'Trang Chủ',
          isHaveAttach: 1,
          content: 'Trận đấu của đạo hữu bị ngắt giữa chừng. Vé đã dùng, Trang Chủ trả lại trong thư này.',
          ...attached(price),
        },
      ),
    ),
};

/*
 * Lets players who came through the Qelo channel claim member gifts, and answers with their points
 * and what they have taken at each level. Claims are booked under one family name per level, and
 * the answer reads the same names back, so both must be built alike.
 */
import { ChannelAction } from '#game/channel/ChannelAction';
import { QELO } from '#game/channel/channels';
import { isReached, leadsToRecharge, levelOf, LEVELS, numberOf, QeloAct, type QeloGift } from '#modules/qeloplat/gifts';
import { giveGift, standingOf, takenOf } from '../server/channelGifts';
import type { Feature } from '../server/Feature';
import { publisherOf } from '../services/publisher';

/** Gifts for members of the Qelo platform. */
export const feature: Feature = {
  functions: {
    QELOPLAT: { name: 'Hội Viên Qelo', place: 'gifts', level: 5, icon: ['diamond-ring', 'blue'] },
    QELOONLINE: { name: 'CSKH Qelo', place: 'gifts', level: 5, icon: ['chat-bubble', 'blue'] },
  },
  actions: {
    [ChannelAction.qelo](player, [act, number, level]) {
      if (player.launch.channel !== QELO) return;
      // Level and number together pick the row. An unknown pair gives nothing, but the answer at
      // the end still goes out.
      const row = Object.values(player.world.rows<QeloGift>('qeloplat')).find((one) => levelOf(one) === level && numberOf(one) === number);
      // Rows with words, and those that lead elsewhere, give nothing.
      if (act === QeloAct.claim && row?.items && !row.desc && !row.param1 && !leadsToRecharge(row)) {
        // A standing that is too low is not stopped here but handed to giveGift as the refusal.
        giveGift(player, {
          family: `qelo${level}`,
          place: number,
          prize: row.items,
          refusal: isReached(row, standingOf(player)) ? undefined : 'Chưa đạt hạng hội viên',
        });
      }
      player.answer(ChannelAction.qelo, [publisherOf(player.saved).points, ...LEVELS.map((one) => takenOf(player, `qelo${one}`))]);
    },
  },
};

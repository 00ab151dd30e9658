/*
 * Answers a request with the gifts already taken and the date of the last gift day, after trying
 * to hand one over if asked. The list of taken days in the player's memory feeds both the answer
 * and the take, and a refusal becomes a tip while the answer still goes out.
 */
import { dayText } from '#game/activity/words';
import { ActionId } from '#game/net/ActionId';
import { GiftAct, giftOf, giftRows, LAST_DAY } from '#modules/sevendayluxgift/gifts';
import { SevenDayLuxGiftStringTable as T } from '#modules/sevendayluxgift/SevenDayLuxGiftStringTable';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { serverZoneMinutes } from '../server/roleOf';

const dayMs = 86_400_000;
const gifts = (player: Player) => player.memory('sevendayluxgift', () => ({ taken: [] as number[] }));

/** A gift for each of a server's first seven days. */
export const feature: Feature = {
  functions: { SEVENDAYLUXGIFT: { name: 'Quà Tặng 7 Ngày', level: 12 } },
  pictures: Object.fromEntries([1, 2, 3, 4, 5, 6, 7].map((day) => [`sevendayluxgift/img_title_${day}.png`, { w: 120, h: 36, text: `Ngày ${day}` }])),
  actions: {
    [ActionId.sevenDayLuxGiftMsg](player, [act, day]) {
      const refusal = act === GiftAct.take ? take(player, day) : undefined;
      if (refusal) player.tip(refusal);
      // Gives the start of day LAST_DAY, as midnightMs is the coming midnight: on LAST_DAY itself
      // the factor is -1, which is the start of today.
      const lastDay = player.world.midnightMs + (LAST_DAY - 1 - player.world.serverDay) * dayMs;
      player.answer(ActionId.sevenDayLuxGiftMsg, [
        act,
        gifts(player).taken.reduce((sum, one) => sum + 2 ** (one - 1), 0),
        Number(dayText(lastDay, serverZoneMinutes)),
      ]);
    },
  },
};

function take(player: Player, day: number): string | undefined {
  const { taken } = gifts(player);
  const { serverDay } = player.world;
  const row = giftRows.row(day);
  const prize = (row ? giftOf(row) : []).map(({ item, num }): [number, number] => [item, num]);
  if (taken.includes(day)) return T.taken;
  // Missed days stay open until LAST_DAY: on day 5 gifts 1 to 5 can be taken, gift 6 cannot.
  if (!prize.length || day > serverDay || serverDay > LAST_DAY) return 'Quà này không nhận được lúc này';
  if (!player.bag.fits(...prize)) return packIsFull;
  // A day may stand here only once, since the answer adds bits: days 1 and 3 give 1 + 4 = 5.
  taken.push(day);
  player.changed();
  player.bag.award(...prize);
  return undefined;
}

/*
 * Gives gifts to players who enter from both phone and PC. Each arrival marks its client in a
 * daily record; once both are marked, the day's bit joins a mask that is kept from Friday on.
 * Ordinary days have one gift, decided by the daily record, while the weekend's gifts are decided
 * by the mask. On Monday a missed day can be made up by recharging.
 */
import { bitOf } from '#game/activity/words';
import { ChannelAction } from '#game/channel/ChannelAction';
import { BOTH_CLIENTS } from '#game/channel/channels';
import { BothAct, isInWeekend, MAKE_UP_KNB, MONDAY, ORDINARY, placeOf, WEEKEND } from '#modules/shuangduan/days';
import { ShuangDuanStringTable as T } from '#modules/shuangduan/ShuangDuanStringTable';
import { giveGift, marks, takenOf, weekdayOf } from '../server/channelGifts';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { rechargedToday } from './account';

const today = (player: Player) => player.daily('bothClients', () => ({ phone: false, pc: false, makeUps: 0 }));

/** Days of the weekend on which he has played on both. The Monday belongs to the Friday before it. */
const played = (player: Player) => marks(player, 'bothPlayed', 'fromFriday');

/**
 * Marks the clients for today and, once both are there, the day in the weekend's mask.
 */
function plays(player: Player, ...clients: ('phone' | 'pc')[]): void {
  const day = today(player);
  for (const client of clients) day[client] = true;
  // Place 3 has the bit 4. A place of 0 would give 0.5, which the test for bit >= 1 keeps out of
  // the mask.
  const bit = 2 ** (placeOf(weekdayOf(player)) - 1);
  const days = played(player);
  // The bit is added, not or-ed, so it must not be set yet: adding 4 twice would turn it into the
  // 8 of the next day.
  if (day.phone && day.pc && bit >= 1 && !(days.mask & bit)) days.mask += bit;
  player.changed();
}

/**
 * Entries through any other channel leave no mark.
 */
function playsNow(player: Player): void {
  if (player.launch.channel === BOTH_CLIENTS) plays(player, player.launch.client === 'phone' ? 'phone' : 'pc');
}

/**
 * Every full MAKE_UP_KNB recharged today buys one make-up, less those used; on days other than
 * Monday there are none. Two and a half times the sum with one used leaves 1.
 */
const makeUpsLeft = (player: Player): number => (weekdayOf(player) === MONDAY ? Math.floor(rechargedToday(player) / MAKE_UP_KNB) - today(player).makeUps : 0);

/**
 * The client reads these by position: weekday, daily gift taken, days played, weekend gifts taken,
 * both clients today, make-ups left.
 */
function tell(player: Player): void {
  const { phone, pc } = today(player);
  player.answer(ChannelAction.bothClients, [
    weekdayOf(player),
    takenOf(player, 'bothDay', 'day'),
    played(player).mask,
    takenOf(player, 'bothWeekend', 'fromFriday'),
    Number(phone && pc),
    makeUpsLeft(player),
  ]);
}

const rewards = (player: Player, row: number): string | undefined => player.world.rows<{ rewards: string }>('phonepcaward')[row]?.rewards;

function takeWeekend(player: Player, place: number): void {
  const week = weekdayOf(player);
  if (!isInWeekend(week) || ![1, 2, 3, 4].includes(place)) return;
  const hasPlayed = bitOf(played(player).mask, place - 1) === 1;
  // Late means a day missed and asked for on Monday. The last place is left out, so it can be
  // earned by playing alone.
  const isLate = !hasPlayed && week === MONDAY && place < WEEKEND.length;
  const refusal = (): string | undefined => {
    // A day still to come is refused first, before the mask or the make-ups are looked at.
    if (place > placeOf(week)) return 'Chưa đến ngày này';
    if (hasPlayed) return undefined;
    if (isLate) return makeUpsLeft(player) > 0 ? undefined : T.tooFewLate;
    return T.lateHint;
  };
  // The make-up is spent only if the gift was really given, so a refusal costs nothing.
  if (giveGift(player, { family: 'bothWeekend', period: 'fromFriday', place, prize: rewards(player, WEEKEND[place - 1]), refusal: refusal() }) && isLate)
    today(player).makeUps += 1;
}

/** Gifts for who plays on the phone and on the PC. */
export const feature: Feature = {
  functions: { SHUANGDUAN: { name: 'Hai Nền Tảng', place: 'gifts', level: 5, icon: ['yin-yang', 'jade'] } },
  actions: {
    [ChannelAction.bothClients](player, [act, place]) {
      if (player.launch.channel !== BOTH_CLIENTS) return;
      const { phone, pc } = today(player);
      if (act === BothAct.daily && !isInWeekend(weekdayOf(player)))
        giveGift(player, {
          family: 'bothDay',
          period: 'day',
          prize: rewards(player, ORDINARY),
          refusal: phone && pc ? undefined : 'Hôm nay hãy vào game cả trên điện thoại và PC',
        });
      if (act === BothAct.weekend) takeWeekend(player, place);
      // Sent after a refusal as well, so the client's view matches what is saved.
      tell(player);
    },
  },
  // Who plays on into the new day has played on it.
  newDay: playsNow,
  cheats: { bothclients: { about: 'hôm nay đã chơi cả trên điện thoại và PC', run(player) {
    plays(player, 'phone', 'pc');
    tell(player);
  } } },
};

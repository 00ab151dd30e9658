/*
 * Keeps a monthly sign-in record for each player, one bit for a day, and gives the prizes of a day
 * once. The record has to be read through `signs`, which starts it afresh when the server's month
 * has changed. Signing today and making up a missed day end in the same function; the latter
 * passes its payment along as a callback, which runs only after the other checks. Each request is
 * answered with the whole state, refused or not.
 */
import { assign } from '#engine/assign';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { DailySignStringTable as T } from '#modules/dailysign/DailySignStringTable';
import { freeMakeUps, isSigned, prizesAt, SIGN, SignAct, signRows } from '#modules/dailysign/days';
import { knbPrices } from '../priceList';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';
import { hasCard } from './account';

const dayMs = 86_400_000;

/** The calendar by the server's days. */
function calendar({ today }: World): { month: number; day: number; days: number } {
  const date = new Date(today * dayMs);
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()];
  // The month is counted through the years, so January never equals the January before. Day 0 of
  // the next month is the last of this one: 29 for February 2024.
  return { month: 12 * year + month, day: date.getUTCDate(), days: new Date(Date.UTC(year, month + 1, 0)).getUTCDate() };
}

function signs(player: Player) {
  const { month } = calendar(player.world);
  const mine = player.memory('dailysign', () => ({ month, mask: 0, used: 0 }));
  if (mine.month !== month) assign(mine, { month, mask: 0, used: 0 });
  return mine;
}

const granted = (player: Player): number => freeMakeUps((card) => hasCard(player, card));

/** A gift for each day that somebody signs in. */
export const feature: Feature = {
  functions: { DAILYSIGN: { name: 'Điểm Danh', level: 5, icon: ['scroll-quill', 'gold'] } },
  daily: { DAILYSIGN: { desc: 'Điểm danh mỗi ngày', exp: 20, times: 1, done: (player) => Number(isSigned(signs(player).mask, calendar(player.world).day)) } },
  actions: {
    [SIGN]: (player, [act, day, isFree]) => {
      const refusal = act === SignAct.sign ? sign(player, calendar(player.world).day) : act === SignAct.makeUp ? makeUp(player, day, isFree === 1) : undefined;
      if (refusal) player.tip(refusal);
      tell(player);
    },
  },
};

function tell(player: Player): void {
  const { day, days } = calendar(player.world);
  const { mask, used } = signs(player);
  player.answer(SIGN, [day, days, mask, used, granted(player)]);
}

/** Gives what a day brings, or tells why not; `pay` takes the price once nothing else stands against it. */
function sign(player: Player, day: number, pay?: () => string | undefined): string | undefined {
  const mine = signs(player);
  if (isSigned(mine.mask, day)) return T.done;
  const prizes = rewardsOf(prizesAt(signRows.row(day)!, player.level)).map(({ item, num }): [number, number] => [item, num]);
  // Room comes first, so nobody pays for a prize that does not fit.
  const refusal = player.bag.fits(...prizes) ? pay?.() : packIsFull;
  if (refusal) return refusal;
  // Adding equals setting the bit only because a signed day was turned away above; day 3 adds 4.
  mine.mask += 2 ** (day - 1);
  player.changed();
  player.bag.award(...prizes);
  return undefined;
}

function makeUp(player: Player, day: number, isFree: boolean): string | undefined {
  // Only whole days before today can be made up. This also keeps the table lookup in `sign` within
  // the month.
  if (!Number.isInteger(day) || day < 1 || day >= calendar(player.world).day) return T.notMissed;
  const mine = signs(player);
  // Who was told that it is free does not pay after all.
  if (isFree && mine.used >= granted(player)) return T.notMissed;
  return sign(player, day, () => {
    // Counted here and not earlier, so that a refusal for lack of room does not use up a free
    // turn.
    if (isFree) mine.used += 1;
    else if (!player.bag.take(ItemResource.SPECIAL_EMONEY, knbPrices.missedDay)) return T.tooLittleGold;
    return undefined;
  });
}

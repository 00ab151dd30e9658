/*
 * Counts the days on which a player has recharged enough and gives one gift for each of them.
 * Recharges add to a daily total, and each help whose price is reached gains a day, at most one
 * per date. A request names a help; with award it goes through take first, and the current state
 * is sent back either way. The days and the taken gifts stay in lasting memory, while the total
 * and the marks of counted helps belong to the day.
 */
import { ActionId } from '#game/net/ActionId';
import { bitOf } from '#game/activity/words';
import { type Help, helpDays, helpOffers, helpPrices, helpPrize, helps } from '#modules/meirishouchong/helps';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { perUnit, sold } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import { dragonChests } from '../tables/itemtype.recharging';

const [query, award] = [1, 2];
const choices = 4;
const isHelp = (value: number): value is Help => helps.some((help) => help === value);

/** Days that count, and those whose gift was taken, by help. */
const daysOf = (player: Player) => player.memory('helps', () => ({ 1: { days: 0, taken: 0 }, 2: { days: 0, taken: 0 } }));
/**
 * The bits of counted mark the helps that already gained their day.
 */
const today = (player: Player) => player.daily('helps', () => ({ recharged: 0, counted: 0 }));
/**
 * Fixed by the player's id, so the choice stays the same for him: id 7 gives 1 + 3 = 4.
 */
const choiceOf = (player: Player): number => 1 + (player.id % choices);

function tell(player: Player, help: Help): void {
  const { days, taken } = daysOf(player)[help];
  player.answer(ActionId.meiRiShouChong_Msg, [query, help, days, choiceOf(player), taken, bitOf(today(player).counted, help - 1)]);
}

/** Gifts for days with a recharge. */
export const feature: Feature = {
  functions: { MEIRISHOUCHONG: { name: 'Trợ Lực Ngày', level: 10 } },
  icons: Object.fromEntries(
    dragonChests.flatMap((chests, tier) =>
      chests.map((id, i) => [`item/${id}`, [tier ? 'open-treasure-chest' : 'locked-chest', (['jade', 'red', 'gold', 'steel'] as const)[i]]]),
    ),
  ),
  products: () => sold(helpOffers()),

  actions: {
    [ActionId.meiRiShouChong_Msg]: (player, [act, help, day]) => {
      if (!isHelp(help)) return;
      if (act === award) {
        const refusal = take(player, help, day);
        if (refusal) player.tip(refusal);
      }
      tell(player, help);
    },
  },

  recharged(player, amount) {
    const now = today(player);
    now.recharged += amount;
    for (const help of helps) {
      // Skips a help that was counted today or whose price the day's total has not reached;
      // several small recharges therefore add up.
      if (bitOf(now.counted, help - 1) || now.recharged < perUnit * helpPrices[help]) continue;
      // Adding sets the right bit, because helps 1 and 2 are themselves the values of bits 0 and
      // 1. It would spoil the mask if the check above let a help through twice.
      now.counted += help;
      daysOf(player)[help].days++;
    }
    player.changed();
    for (const help of helps) tell(player, help);
  },

  // A dragon keeps pearls, a great one more of them.
  uses: Object.fromEntries(
    dragonChests.flatMap((chests, tier) =>
      chests.map((id, i) => [id, (player: Player, amount: number) => player.bag.award([980_000_930, amount * (2 + i + 5 * tier)])]),
    ),
  ),
};

function take(player: Player, help: Help, day: number): string | undefined {
  const own = daysOf(player)[help];
  // Day is the number of the gift, from 1 up to the days gained, and needs a row in the table.
  if (!helpDays.row(day) || day > own.days) return 'Chưa đủ ngày nạp';
  if (bitOf(own.taken, day - 1)) return 'Đã nhận quà ngày này';
  const prize = helpPrize(help, day, choiceOf(player)).map(({ item, num }) => [item, num] as const);
  if (!player.bag.fits(...prize)) return packIsFull;
  // Day 3 adds 4, which is bit 2. The sum keeps the mask right only because that bit was just
  // found unset.
  own.taken += 2 ** (day - 1);
  player.changed();
  player.bag.award(...prize);
  return undefined;
}

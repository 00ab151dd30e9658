/*
 * Sets the rules for several recharge activities: when a gift is refused, when it counts as
 * earned, what it gives and what the client is told. The rules are keyed by the kind of content,
 * and the shared activity code calls them. Gifts for recharging on several days have three tracks
 * by daily amount, and are claimed through an action of their own that hands over to the shared
 * claim.
 */
import { RechargeContent } from '#game/activity/recharges';
import { activityOf, indexOf } from '#game/activity/activityTables';
import { TargetContent } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { activities, type ActivityRow, type Deeds, weekdayOf } from '../server/activities';
import { isForOverlords, listForLevel, MONDAY, overlordPrize, weekdayGift } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import { perUnit } from '../server/purchases';
import { gain } from './activities';

const inARow = 261;
/** KNB of a day for each of its gifts. */
const amounts = [800, 3800, 9800];

/**
 * With days of 900, 4000 and 500, track 0 has 2 days, track 1 has 1 and track 2 has none. A player
 * without records has 0 days.
 */
const daysOf = ({ days = {} }: Deeds, track: number): number =>
  Object.values(days as Record<number, number>).filter((amount) => amount >= amounts[track]).length;

/**
 * The index in the row's id is the number of days it asks for. A track outside the three amounts
 * is turned down first, since the client picks it.
 */
const hasDays = ({ id }: ActivityRow, deeds: Deeds, track: number): boolean => track in amounts && daysOf(deeds, track) >= indexOf(id);

/** Recharging on several days. */
export const feature: Feature = {
  functions: {
    RECHARGE: { name: 'Quà Nạp', place: 'offers', icon: ['open-treasure-chest', 'gold'], activitytime: 1 },
  },
  actions: {
    [ActionId.toQueryRechargeGiftLc]: (player) => activities.tell(player, inARow),
    // The client counts tiers from 1, the tracks here from 0. The state is sent again even after a
    // refusal, so the client shows what really holds.
    [ActionId.toAwardRechargeGiftLc]: (player, [tier, day]) => {
      const row = activities.row(player.world, inARow, day);
      if (!row || !activities.runs(player.world, inARow)) return;
      const refusal = gain(player, row, 1, tier - 1);
      if (refusal) player.tip(refusal);
      activities.tell(player, inARow);
    },
  },
  activities: {
    [TargetContent.weekday]: {
      // The activity numbers follow the weekdays: MONDAY itself gives 1, the next number 2.
      counts: (world, activity) => activity - MONDAY + 1 === weekdayOf(world),
      gives: ({ saved, world }, row) => weekdayGift(world, row, row.items ?? '', levelsOf(saved).realm),
    },
    [RechargeContent.fromDay]: {
      // Undefined means that the claim may go on. Enough money alone does not do: the activity
      // must also have reached the day in condition2.
      refuses: (player, row) =>
        activities.isReached(player, row) && activities.day(player.world, activityOf(row.id)) >= Number(row.condition2)
          ? undefined
          : 'Chưa đủ tiền nạp hoặc chưa đến ngày',
      earned: (player, row, deeds, track) => !track && activities.isReached(player, row, deeds),
      gives: ({ level }, { items = '' }) => rewardsOf(listForLevel(items, level)),
    },
    [RechargeContent.tiers]: {
      // An overlord prize goes first; without one the row's own items are given, and without those
      // nothing.
      gives: ({ world, saved }, row) => rewardsOf(overlordPrize(world, row, levelsOf(saved).rebirth) || row.items || ''),
      // Those of the overlord count money.
      tells: ({ world, saved }, { myvalue }, activity) => ({
        day: world.serverDay,
        zhuanshengLev: levelsOf(saved).rebirth,
        myvalue: isForOverlords(activity) ? myvalue / perUnit : myvalue,
      }),
    },
    [RechargeContent.inARow]: {
      text: StringId.rechargeGift,
      refuses: (_player, row, deeds, track) => (hasDays(row, deeds, track) ? undefined : 'Chưa đủ ngày nạp'),
      earned: (_player, row, deeds, track) => hasDays(row, deeds, track),
      // Sends days1 to days3 and taken1 to taken3. In a taken value bit i stands for the row at
      // place i, so the first and third rows taken give 1 + 4 = 5.
      tells: (player, deeds) =>
        Object.fromEntries(
          amounts.flatMap((_, track) => [
            [`days${track + 1}`, daysOf(deeds, track)],
            [
              `taken${track + 1}`,
              activities.rewards(player.world, inARow).reduce((bits, row, i) => bits + (activities.timesTaken(player, row, track) ? 1 << i : 0), 0),
            ],
          ]),
        ),
    },
  },
};

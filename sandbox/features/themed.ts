/*
 * Serves the themed events by kind of content: whether a row may be taken, what it gives and what
 * a player is told. What he has done is mostly read from his deeds, while the Cqwx tasks look at
 * what he did today. Paying for a May Day plan goes through products and bought, which sets a bit
 * in deeds.plans that the plan rows then check. A May Day choice is written to deeds.chosen before
 * gain is called, because refuses and gives both read it.
 */
import { activityOf, indexOf } from '#game/activity/activityTables';
import { RechargeContent } from '#game/activity/recharges';
import { ThemedContent } from '#game/activity/themed';
import { rewardsOf } from '#game/items/rewards';
import { CqwxContent } from '#modules/cqwxact/contents';
import { FsContent } from '#modules/fsactiviity/contents';
import { goalOf, MayDayContent, planDay, plansOf, PLAN_DAYS } from '#modules/maydayact/contents';
import { RingSpiritContent } from '#modules/ringspiritact/contents';
import { blessingValue } from '#modules/snakeequip/snake';
import { doneToday } from '../server/activeness';
import { activities, type ActivityRow, byDeeds, type Deeds, type Served } from '../server/activities';
import { listFor } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { Product } from '../server/purchases';
import type { World } from '../server/World';
import { snakeAdds } from '../server/yields';
import { byDay } from '../tables/sevendaylateron';
import { gain } from './activities';
import { blessingOf } from './snakeequip';

const dayMs = 86_400_000;
/** KNB of a K Xu. */
const perUnit = 100;
const notYet = 'Chưa đạt điều kiện nhận';

/** Events of this kind take turns by weeks and days: which of several lists of items is meant. */
const editionOf = ({ serverDay }: World) => ({ kind: 1 + (Math.floor((serverDay - 1) / 7) % 2), dayKind: 1 + ((serverDay - 1) % 2) });
/**
 * Editions count from 1, lists from 0. On server day 9, kind is 1 + 1 % 2 = 2 and takes the second
 * list, while dayKind is 1 + 8 % 2 = 1 and takes the first.
 */
const listOf = (world: World, { items = '' }: ActivityRow, which: 'kind' | 'dayKind') => rewardsOf(listFor(items, editionOf(world)[which] - 1));

const packs = (more: (player: Player, row: ActivityRow) => ReturnType<typeof rewardsOf> = () => []): Served => ({
  gives: (player, row) => [...rewardsOf(row.items ?? ''), ...rewardsOf(row.items1 ?? ''), ...more(player, row)],
});

/**
 * The row's index is the day it belongs to. With index 3, day 2 is too early, day 3 is right, and
 * day 4 is refused only where isLost is set.
 */
const dayGifts = (isLost: boolean): Served => ({
  gives: ({ world }, row) => listOf(world, row, 'kind'),
  refuses({ world }, { id }) {
    const day = activities.day(world, activityOf(id));
    return day < indexOf(id) ? 'Chưa đến ngày nhận' : isLost && day > indexOf(id) ? 'Đã qua ngày nhận' : undefined;
  },
});

// ---- May Day

const planRows = (world: World): ActivityRow[] => activities.all(world).filter(({ contenttype }) => contenttype === MayDayContent.plans);
/**
 * A bit mask: 1 for the first plan, 2 for the second, 3 for both, 0 while nothing is bought.
 */
const boughtPlans = ({ plans = 0 }: Deeds): number => Number(plans);

/** Midnights since an event began. */
const midnights = (world: World, activity: number): number =>
  Math.max(0, Math.ceil((world.midnightMs - (activities.window(world, activity)?.from ?? 0)) / dayMs) - 1);
/**
 * Puts an empty record into deeds on first use, so that a choice written through the result stays
 * there.
 */
const chosenOf = (deeds: Deeds) => (deeds.chosen ??= {}) as Record<number, number>;

/** Where events of a theme are served alike, and their windows. */
export const feature: Feature = {
  functions: {
    BOSSFLYUP: { name: 'Diệt Yêu Phi Thăng', place: 'festivals', level: 140, icon: ['spiked-dragon-head', 'red'], activitytime: 1 },
    DAHUANGUNION: { name: 'Thương Hội Đại Hoang', place: 'festivals', level: 120, icon: ['swap-bag', 'jade'], activitytime: 1 },
    FSACTIVITY: { name: 'Đại Hội Phong Thần', place: 'festivals', level: 125, icon: ['laurels-trophy', 'gold'], activitytime: 1 },
    RingSpiritAct: { name: 'Lễ Nhẫn Linh', place: 'festivals', level: 84, icon: ['power-ring', 'violet'], activitytime: 1 },
  },

  activities: {
    [ThemedContent.edition]: { tells: ({ world }) => editionOf(world) },
    [ThemedContent.packs]: packs(),
    [ThemedContent.blessed]: packs((player, row) => snakeAdds(row, blessingValue(blessingOf(player)))),
    [ThemedContent.signIn]: dayGifts(false),
    [ThemedContent.dayGifts]: dayGifts(true),
    [ThemedContent.kills]: { gives: ({ world }, row) => listOf(world, row, 'dayKind') },
    [FsContent.progress]: { refuses: () => notYet },

    [MayDayContent.plans]: {
      refuses({ world }, { id }, deeds) {
        const { plan, day } = planDay(indexOf(id));
        if (!(boughtPlans(deeds) & plan)) return 'Hãy mua kế hoạch này trước';
        return activities.day(world, activityOf(id)) >= day ? undefined : 'Chưa đến ngày nhận';
      },
      earned: (_player, { id }, deeds, track) => !track && (boughtPlans(deeds) & planDay(indexOf(id)).plan) > 0,
      tells: (_player, deeds) => ({ rechargeMask: boughtPlans(deeds) }),
      acts: {
        2(player, activity, [, plan, , day]) {
          // Rows are numbered through both plans, so the bounds matter: without them day PLAN_DAYS
          // + 1 of plan 1 would be day 1 of plan 2. Out of range, nothing is gained but the state
          // is still told.
          const row =
            (plan === 1 || plan === 2) && day >= 1 && day <= PLAN_DAYS ? activities.row(player.world, activity, (plan - 1) * PLAN_DAYS + day) : undefined;
          const refusal = row && gain(player, row);
          if (refusal) player.tip(refusal);
          activities.tell(player, activity);
        },
      },
    },
    [RingSpiritContent.shop]: { limit: ({ num }) => num || -1 },
    [MayDayContent.choices]: {
      // Needs both the amount and a choice; the goal itself depends on the midnights since the
      // event began.
      refuses: ({ world }, row, deeds) =>
        deeds.myvalue >= perUnit * goalOf(row, midnights(world, activityOf(row.id))) && chosenOf(deeds)[indexOf(row.id)] ? undefined : notYet,
      // Two slices give a list of one item or none, never one holding undefined: choice 2 of three
      // items leaves the last two, then the first of these.
      gives: (_player, row, deeds) => rewardsOf(row.items ?? '').slice(chosenOf(deeds)[indexOf(row.id)] - 1).slice(0, 1),
      tells: (player, deeds, activity) => ({
        myvalue: midnights(player.world, activity),
        myvalue2: deeds.myvalue,
        awardIndex: activities.rewards(player.world, activity).map((row) => chosenOf(deeds)[indexOf(row.id)] ?? 0),
      }),
      acts: {
        2(player, activity, [, index, , choice]) {
          const row = activities.row(player.world, activity, index);
          const chosen = chosenOf(activities.counted(player, activity));
          // Choices count from 1, so 0 or a number past the list finds no item and ends here
          // silently.
          if (!row || !rewardsOf(row.items ?? '')[choice - 1]) return;
          if (chosen[index]) return player.tip('Đã hết lượt nhận');
          // Set first because refuses and gives look it up for this row. If gain refuses, it is
          // deleted again, or the check above would bar him from choosing anew.
          chosen[index] = choice;
          const refusal = gain(player, row);
          if (refusal) {
            delete chosen[index];
            player.tip(refusal);
          }
          activities.tell(player, activity);
        },
      },
    },

    [CqwxContent.tasks]: {
      refuses: (player, row) => (timesOf(player, row) >= Number(row.condition) ? undefined : notYet),
      tells: (player, _deeds, activity) => ({ compelete: activities.rewards(player.world, activity).map((row) => timesOf(player, row)) }),
    },
    [RechargeContent.themed]: byDeeds({
      // Rows of limittype byDay look at today's amount, the others at the sum in myvalue. A
      // condition of 50 asks for 100 * 50 = 5000.
      refuses(player, row, deeds) {
        const today = (deeds.days as Record<number, number> | undefined)?.[player.world.today] ?? 0;
        return (row.limittype === byDay ? today : deeds.myvalue) >= perUnit * Number(row.condition) ? undefined : notYet;
      },
      gives: ({ world }, row) => listOf(world, row, row.limittype === byDay ? 'dayKind' : 'kind'),
    }),

    [RingSpiritContent.gifts]: {
      // The first gift is open; each later one needs the row just before it to have been taken, so
      // they go in order.
      refuses: (player, { id }) =>
        indexOf(id) === 1 || activities.timesTaken(player, activities.row(player.world, activityOf(id), indexOf(id) - 1)!) ? undefined : 'Cần mua cái trước',
    },
    ...Object.fromEntries([RingSpiritContent.duels, RingSpiritContent.rings].map((type): [number, Served] => [type, byDeeds({
      refuses: (_player, { openvalue }, { myvalue }) => (myvalue >= Number(openvalue) ? undefined : notYet),
    })])),
  },

  livened(player) {
    // Task counts come from today's list, not from deeds, so these events are told again to show
    // the new ones.
    for (const { id, contenttype } of activities.all(player.world)) if (contenttype === CqwxContent.tasks) activities.tell(player, activityOf(id));
  },

  // Each plan is a product under its gift, by which bought finds it again. Position plus one
  // doubles as the plan's bit, which works for 1 and 2; a third plan would get 3 and overlap both.
  products: (world) => Object.fromEntries(planRows(world).flatMap((main) => plansOf(main).map(({ amount, gift }, i): [number, Product] => [gift, {
    price: amount, runs: () => activities.runs(world, activityOf(main.id)),
    refuses: (player) => (boughtPlans(activities.counted(player, activityOf(main.id))) & (i + 1) ? 'Đã mua kế hoạch này' : undefined),
  }]))),
  bought(player, product) {
    for (const main of planRows(player.world)) {
      const plan = plansOf(main).findIndex(({ gift }) => gift === product) + 1;
      if (!plan) continue;
      const deeds = activities.counted(player, activityOf(main.id));
      // Adds the new bit and keeps the other plan: 1 | 2 = 3.
      deeds.plans = boughtPlans(deeds) | plan;
      activities.tell(player, activityOf(main.id));
    }
  },
};

/** How often he has done today what a row asks for. */
const timesOf = (player: Player, { giftcondition }: ActivityRow): number => doneToday(player).find(({ id }) => id === Number(giftcondition))?.times ?? 0;

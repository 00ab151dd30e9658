/*
 * Adds further kinds of activities, each with its own rule for when a row of rewards may be taken.
 * The rules read counters that are kept per player and activity: a running total in myvalue,
 * amounts by day in days, and a few fields that are written here. For each kind, refuses gives a
 * text or undefined, earned says whether a row is reached, and tells builds what the player's
 * screen needs. Claims find their row and go through gain; a track keeps apart several takings of
 * one row.
 */
import { activityOf } from '#game/activity/activityTables';
import { FERTILIZER } from '#game/activity/festivalTrees';
import { FestivalContent } from '#game/activity/festivals';
import { HourContent } from '#game/activity/hours';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { activities, type ActivityRow, byDeeds, type Deeds, type Served } from '../server/activities';
import type { Entry } from '../server/Bag';
import { openHours } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';
import { flower } from '../tables/itemtype.events';
import { rechargedToday } from './account';
import { gain } from './activities';

/** KNB of a K Xu. */
const perUnit = 100;
/**
 * Ids of the trees whose activity is running now; both the check before fertilizing and the
 * fertilizing itself use it.
 */
const trees = (world: World): number[] =>
  activities
    .all(world)
    .filter(({ contenttype }) => contenttype === FestivalContent.tree)
    .map(({ id }) => activityOf(id))
    .filter((tree) => activities.runs(world, tree));

/** What was recharged or slain on each day since it began, the first day first. */
const byDay = ({ days = {} }: Deeds): number[] => Object.values(days as Record<number, number>);
/**
 * A day without an entry counts as 0.
 */
const today = ({ world }: Player, { days = {} }: Deeds): number => (days as Record<number, number>)[world.today] ?? 0;
/** What was recharged on the nth day of an activity, also when there was nothing on those before. */
export const onDay = ({ world }: Player, activity: number, { days = {}, from }: Deeds, n: number): number =>
  (days as Record<number, number>)[world.dayAt(Number(from ?? activities.window(world, activity)?.from ?? 0)) + n - 1] ?? 0;
/**
 * The days need not follow each other: with 900, 100 and 800, an amount of 800 gives 2.
 */
const daysWith = (deeds: Deeds, amount: number): number => byDay(deeds).filter((one) => one >= amount).length;
/** Rows that were taken, a bit each. */
export const takenMask = (player: Player, activity: number, track = 0): number =>
  activities.rewards(player.world, activity).reduce((bits, row, i) => bits + (activities.timesTaken(player, row, track) ? 2 ** i : 0), 0);
export const unless = (isFine: boolean): string | undefined => (isFine ? undefined : 'Chưa đạt điều kiện nhận');
/**
 * The last two digits of the id are the row's number within its activity, counted from 1: 1203
 * gives 3.
 */
const place = ({ id }: ActivityRow): number => id % 100;
/**
 * A condition that is missing or not a number becomes 0, which any count reaches.
 */
const target = ({ condition }: ActivityRow): number => Number(condition) || 0;

/** Claims of these are told apart by their third value. */
const claims = (trackOf: (kind: number, index: number) => { index: number; track?: number }): Served['acts'] => ({
  // The kind and number that were asked for are turned into a row and a track. A row that does not
  // exist is passed over without a tip, but the state is sent back all the same.
  2(player, activity, [, asked, kind]) {
    const { index, track } = trackOf(kind, asked);
    const row = activities.row(player.world, activity, index);
    const refusal = row && gain(player, row, 1, track);
    if (refusal) player.tip(refusal);
    activities.tell(player, activity);
  },
});

/**
 * In KNB: 800 for track 0 and 3,800 for track 1.
 */
const amounts = [8 * perUnit, 38 * perUnit];
/**
 * Fertilizer adds to grown and each counted deed is worth 2: grown 30 and myvalue 5 make 40.
 */
const grownIn = ({ grown, myvalue }: Deeds): number => Number(grown ?? 0) + 2 * myvalue;

/** So many rows stand on each page. */
function pagesOf({ world }: Player, activity: number): ActivityRow[][] {
  // Copied because splice takes the rows out of the array that it works on. Sizes of "3-2" give
  // the first three rows and then the next two; without sizes there is one empty page.
  const rows = [...activities.rewards(world, activity)];
  return (activities.main(world, activity)?.limittype ?? '').split('-').map((size) => rows.splice(0, Number(size)));
}

/** The whole day counts, also what was before the event began in it. */
const pageRefusal = (player: Player, row: ActivityRow): string | undefined => unless(rechargedToday(player) >= perUnit * target(row));

/** Further ways in which events count: by days, by power, by pages. */
export const feature: Feature = {
  functions: { CQWXACTIVE: { name: 'Bảo Khố Lễ Hội', place: 'festivals', level: 98, icon: ['open-treasure-chest', 'violet'], activitytime: 1 } },
  activities: {
    [RechargeContent.paired]: byDeeds({
      // Rows 1 to 3 go by the whole sum, later ones by a single day: row 4 looks at the first day,
      // row 7 at the fourth.
      refuses: (player, row, deeds) =>
        unless(target(row) * perUnit <= (place(row) <= 3 ? deeds.myvalue : onDay(player, activityOf(row.id), deeds, place(row) - 3))),
      tells: (player, deeds, activity) => Object.fromEntries([1, 2, 3, 4].map((day) => [`dayRecharge${day}`, onDay(player, activity, deeds, day)])),
    }),
    [RechargeContent.fiveDays]: {
      // Row n asks for n days with the amount of its track. The claim's kind chooses the track: 2
      // stands for track 0 and 3 for track 1.
      earned: (_player, row, deeds, track) => track < amounts.length && daysWith(deeds, amounts[track]) >= place(row),
      refuses: (_player, row, deeds, track) => unless(daysWith(deeds, amounts[track]) >= place(row)),
      // The first mask has a bit for each day reached, so 3 days give 2 ** 3 - 1 = 7. The second
      // has a bit for each row already taken on that track.
      tells: (player, deeds, activity) => Object.fromEntries(amounts.flatMap((amount, track) => [
        [`rechargemask${track + 1}`, 2 ** daysWith(deeds, amount) - 1], [`getmask${track + 1}`, takenMask(player, activity, track)],
      ])),
      acts: claims((kind, index) => ({ index, track: kind - 2 })),
    },
    [RechargeContent.puzzle]: {
      // Who has all its parts has the whole.
      earned: (player, row, { myvalue }, track) =>
        !track && activities.rewards(player.world, activityOf(row.id)).every((part) => (row.condition !== '0' && part !== row) || myvalue >= target(part)),
      // The row with condition "0" is the whole: it asks that the first three rows are taken and
      // no other, which is mask 7. The parts compare myvalue directly, without perUnit.
      refuses: (player, row, deeds) => unless(row.condition === '0' ? takenMask(player, activityOf(row.id)) === 7 : deeds.myvalue >= target(row)),
      // The low three bits are the parts and the rest is the whole: with all four rows taken, 15
      // splits into 7 and 1.
      tells: (player, _deeds, activity) => ({ rechargemask1: takenMask(player, activity) & 7, getmask1: takenMask(player, activity) >> 3 }),
    },
    [RechargeContent.monthly]: byDeeds({
      // Rows 1 to 4 go by today's recharge, later ones by the sum.
      refuses: (player, row, deeds) => unless((place(row) <= 4 ? today(player, deeds) : deeds.myvalue) >= perUnit * target(row)),
      tells: (player, deeds) => ({ todayTurnTimes: today(player, deeds), allTurnTimes: Math.floor(deeds.myvalue / perUnit) }),
    }),
    [TargetContent.power]: byDeeds({
      // What counts is the growth since the stored power. While none is stored, the difference is
      // NaN and fails the comparison, so the row is refused.
      refuses: (player, row, deeds) =>
        unless(powerOf(player.saved, player.world) - Number(deeds.power) >= target(row) && deeds.myvalue >= perUnit * Number(row.condition1 ?? 0)),
      tells: (player, deeds) => {
        // The starting power is written once, the first time the state is told, and later calls
        // leave it alone.
        deeds.power ??= powerOf(player.saved, player.world);
        return { power: deeds.power, dayprepower: deeds.power, recharge: deeds.myvalue / perUnit };
      },
    }),
    [TargetContent.pages]: {
      refuses: pageRefusal,
      // A page is taken as a whole, on a day on which all of it was reached.
      earned: (player, row, deeds, track) =>
        !track &&
        pagesOf(player, activityOf(row.id)).some(
          (page) => page.includes(row) && byDay(deeds).some((amount) => page.every((one) => amount >= perUnit * target(one))),
        ),
      tells: (player, _deeds, activity) => ({ gainMask: takenMask(player, activity, 1) }),
      acts: {
        // Track 1 marks pages and track 0 the rows on them. The mark of page n sits on the nth row
        // of the activity, which need not be a row of that page.
        2(player, activity, [, page]) {
          const rows = activities.rewards(player.world, activity);
          const onPage = pagesOf(player, activity)[page - 1] ?? [];
          // A page number out of range gives an empty page and ends here, before a row is looked
          // up for its mark.
          if (!onPage.length || activities.timesTaken(player, rows[page - 1], 1)) return;
          const refusal = onPage.map((row) => pageRefusal(player, row)).find(Boolean);
          if (refusal) return player.tip(refusal);
          // All rows are tested and their items measured together before anything is given, so
          // that a page is not handed out by halves.
          if (!player.bag.fits(...onPage.flatMap(({ items = '' }) => rewardsOf(items)).map(({ item, num }): Entry => [item, num])))
            return player.tip(packIsFull);
          activities.take(player, rows[page - 1], 1, 1);
          for (const row of onPage) gain(player, row);
          activities.tell(player, activity);
        },
      },
    },
    [HourContent.signIn]: {
      // The days of the role; those that were missed count too.
      refuses: ({ saved, world }, row) => unless(place(row) <= world.today - world.dayAt(saved.createdMs) + 1),
      // A list with the number of takings for each row, not a mask of bits.
      tells: (player, _deeds, activity) => ({ signMask: activities.rewards(player.world, activity).map((row) => activities.timesTaken(player, row)) }),
    },
    [HourContent.flowers]: {
      // Three zeros stand before the hours. Hours that were never picked may be holes in the array
      // and are sent as 0.
      tells: (_player, { flowers = [] }) => ({ commitnum: [0, 0, 0, ...openHours.map((_, i) => Number((flowers as number[])[i] ?? 0))] }),
      acts: {
        11(player, activity, [, , which]) {
          const deeds = activities.counted(player, activity);
          const flowers = (deeds.flowers ??= []) as number[];
          // Only the very hour of that flower will do. A number outside the list finds no hour and
          // is refused the same way.
          if (openHours[which - 1] !== player.world.hour || flowers[which - 1]) return player.tip('Chưa đến giờ hoa nở');
          flowers[which - 1] = 1;
          player.bag.award([flower, 1]);
          activities.tell(player, activity);
        },
      },
    },
    [FestivalContent.tree]: byDeeds({
      // Rows 1 to 8 are tasks and go by myvalue; those after them go by growth. A claim of kind 5
      // counts from the ninth row, so its index 1 means row 9.
      refuses: (_player, row, deeds) => unless((place(row) > 8 ? grownIn(deeds) : deeds.myvalue) >= target(row)),
      // One mask is split for the two groups: with rows 1 and 9 taken it is 257, which gives 1 for
      // the tasks and 1 for the growth.
      tells: (player, deeds, activity) => ({
        process: grownIn(deeds),
        taskMask: takenMask(player, activity) & 255,
        processMask: takenMask(player, activity) >> 8,
        taskData: Array.from({ length: 8 }, () => deeds.myvalue),
      }),
      acts: claims((kind, index) => ({ index: kind === 5 ? index + 8 : index })),
    }),
  },
  unusable: { [FERTILIZER]: ({ world }) => (trees(world).length ? undefined : 'Bây giờ không có cây tiên nào để bón') },
  uses: {
    [FERTILIZER](player, amount) {
      for (const tree of trees(player.world)) {
        // One use serves every running tree in full: an amount of 2 adds 20 to each, not 20 shared
        // among them.
        const deeds = activities.counted(player, tree);
        deeds.grown = Number(deeds.grown ?? 0) + 10 * amount;
      }
    },
  },
};

/*
 * Runs the offers of a festival: a subsidy that is paid for first and collected later, a group
 * purchase that opens with enough buyers, an exchange and boxes. The subsidy keeps two counters
 * for each row, one for purchases and one for collections, told apart by the track. Whatever was
 * bought but not collected on its day is mailed by settle, at midnight or at the next login. Packs
 * from the recharge shop raise a counter of their own.
 */
import { OfferContent } from '#game/activity/offers';
import { activityOf, indexOf } from '#game/activity/activityTables';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { lastDayOf, type SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow, type Deeds, perTrack } from '../server/activities';
import { buyersSinceMidnight, comesOut, opensSubsidy } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { firstPack } from '../tables/sevendaylateron.maydayact';

const packs = 580;
const packKinds = 5;
/** KNB of a K Xu. */
const perUnit = 100;
/**
 * The track of collections; purchases use track 0, the default of takenOf.
 */
const collecting = 1;

/**
 * Rounds down to whole units: a myvalue of 250 makes 2.
 */
const recharged = ({ myvalue }: Deeds): number => Math.floor(myvalue / perUnit);
const takenOf = (player: Player, activity: number, track = 0): number[] =>
  activities.rewards(player.world, activity).map((row) => activities.timesTaken(player, row, track));

/** Everybody who has bought a row since the event began, also those who are away, and those who come by the hour. */
function buyersOf(world: World, row: ActivityRow): { real: number; all: number } {
  const activity = activityOf(row.id);
  // Looks through all saved players and counts each one once, however often he bought the row. The
  // remainder of the id by 100 is the key under which his purchases are kept.
  const real = world.file.all().filter((player) => activities.doneBy(player, world, activity)?.taken[row.id % 100]).length;
  return { real, all: real + buyersSinceMidnight(row, world.dayTimeMs) };
}

/** What somebody has put in and not fetched on the same day comes by mail, however long the server was off. */
function settle(world: World, saved: SavedPlayer): void {
  // Works on the record of the last day before today, so shares bought today stay open for
  // collecting.
  const deeds = lastDayOf<Record<number, Deeds | undefined>>(saved, world.today, 'activities') ?? {};
  for (const { id, name = '' } of activities.all(world).filter(({ contenttype }) => contenttype === OfferContent.subsidy)) {
    const { taken = {} } = deeds[activityOf(id)] ?? {};
    const back = activities.rewards(world, activityOf(id)).flatMap((row) => {
      // Both counters sit in the same record, the one for collections perTrack places further on.
      const [bought, fetched] = [indexOf(row.id), indexOf(row.id) + collecting * perTrack];
      // With 3 bought and 1 fetched, 2 remain, and each reward of the row is mailed in double its
      // number.
      const times = (taken[bought] ?? 0) - (taken[fetched] ?? 0);
      // Evens out the two counters, because midnight and login both settle: with equal counts
      // times is 0, and nothing is mailed a second time.
      taken[fetched] = taken[bought];
      return times > 0 ? rewardsOf(row.items ?? '').map(({ item, num }) => ({ item, num: num * times })) : [];
    });
    if (!back.length) continue;
    world.file.changed(saved);
    world.mail(saved, back, name);
  }
}

/** The night market. */
export const feature: Feature = {
  functions: { MAYDAYACT: { name: 'Chợ Đêm', place: 'festivals', level: 58, icon: ['paper-lantern', 'red'], activitytime: 1 } },
  pictures: {
    'maydayact/img_wb_cover.png': { w: 102, h: 102, emblem: 'treasure-map', tone: 'gold' },
    'maydayact/img_wb_mark.png': { w: 72, h: 72, emblem: 'war-pick', tone: 'steel' },
  },
  bought(player, product) {
    if (product < firstPack || product >= firstPack + packKinds) return;
    // Adds one for each pack bought, whatever its price; the product id has to lie among the five
    // that start at firstPack.
    activities.counted(player, packs + 1).myvalue++;
    activities.tell(player, packs + 1);
  },
  login: ({ world, saved }) => settle(world, saved),
  midnight(world) {
    for (const saved of world.file.all()) settle(world, saved);
  },
  activities: {
    [OfferContent.subsidy]: {
      hasParts: true, isLent: true,
      // Collecting costs nothing, as the price was paid with the purchase: 2 shares at a condition
      // of 50 cost 100.
      price: (_player, { condition }, count, track) => (track === collecting ? [] : [[ItemResource.SPECIAL_EMONEY, count * Number(condition)]]),
      // Buying alone hands out nothing; the items come only with the collecting track.
      gives: (_player, { items }, _deeds, track) => (track === collecting ? rewardsOf(items ?? '') : []),
      refuses(player, row, deeds, track, count) {
        const bought = activities.timesTaken(player, row);
        // Collections may never pass purchases: with 3 bought and 1 fetched, a request for 2 is
        // let through and one for 3 is refused.
        if (track === collecting) return bought >= activities.timesTaken(player, row, collecting) + count ? undefined : 'Chưa góp lượt này';
        // Asks for the total that this purchase would reach, so that a larger count cannot skip
        // over a share that is not open yet.
        return opensSubsidy(row, recharged(deeds), bought + count) ? undefined : 'Chưa nạp đủ cho lượt này';
      },
      tells: (player, deeds, activity) => ({
        todayRechargeNum: recharged(deeds),
        buyNumArr: takenOf(player, activity),
        getNumArr: takenOf(player, activity, collecting),
      }),
    },
    [OfferContent.group]: {
      isShared: true,
      // Both halves must hold: his own recharge reaches condition, and the buyers, including those
      // who come by the hour, reach condition2.
      refuses: (player, row, deeds) =>
        recharged(deeds) >= Number(row.condition) && buyersOf(player.world, row).all >= Number(row.condition2) ? undefined : 'Chưa đủ điều kiện mua chung',
      tells: (player, deeds, activity) => ({
        rechargeRMB: recharged(deeds), chargeCountArr: activities.rewards(player.world, activity).map((row) => buyersOf(player.world, row).real),
      }),
    },
    [OfferContent.exchange]: { limit: ({ num }) => num || -1, gives: (_player, { items }) => comesOut(items) },
    [OfferContent.boxes]: { tells: (player, _deeds, activity) => ({ awardPosArr: takenOf(player, activity) }) },
  },
};

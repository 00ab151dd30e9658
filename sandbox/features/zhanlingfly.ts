/*
 * Sells passes and serves their gifts, with track 0 free and track 1 for buyers. A pass is an
 * activity row whose content type is in PassContent and whose giftcondition is not zero, and that
 * giftcondition doubles as its product number. A purchase ends in bought, which marks the player's
 * deeds for the activity. Earning, refusing and telling all read that mark, and ended can set it
 * again from the time of purchase.
 */
import { assign } from '#engine/assign';
import { BUNDLE } from '#game/activity/passBundle';
import { BY_CONDITION, PassContent } from '#game/activity/passes';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { activityOf } from '#game/activity/activityTables';
import { activities, type ActivityRow, type Deeds, type Served } from '../server/activities';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { goesOn } from '../server/passes';
import type { Player } from '../server/Player';
import type { Product } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';
import { gain } from './activities';

/**
 * Rows of the BY_CONDITION activity are judged by the condition that condition2 names, the others
 * by the common count of deeds.
 */
const isReached = (player: Player, row: ActivityRow, deeds: Deeds): boolean =>
  activityOf(row.id) === BY_CONDITION ? isMet(player, Number(row.condition2)) : activities.isReached(player, row, deeds);

/** Passes: a free gift in each row, and one more for those who have bought the pass. */
const pass: Served = {
  stays: true,
  // Of one that counts nothing only who has bought it has earned something.
  earned: (player, row, deeds, track) => (deeds.bought ? true : !track && deeds.myvalue > 0) && isReached(player, row, deeds),
  // The order picks the message: a row not reached says so even to a player who has no pass.
  // Undefined means that the gift may be taken.
  refuses: (player, row, deeds, track) =>
    !isReached(player, row, deeds) ? 'Chưa đạt điều kiện nhận' : track && !deeds.bought ? 'Chưa mua Chiến Lệnh' : undefined,
  tells: (_player, { bought = 0 }) => ({ myvalue3: bought }),
  tellsOf: (_player, _row, { myvalue }) => ({ killnum: myvalue }),
  asks: {
    // Takes whatever can be had at once: for each row first the free gift, then the paid one.
    // Refusals are gathered rather than stopping the round, so one closed row does not hold back
    // the next.
    4(player, activity) {
      const refusals = activities.rewards(player.world, activity).flatMap((row) => [0, 1].map((track) => gain(player, row, 1, track)));
      // What is not reached yet is no surprise.
      if (refusals.includes(packIsFull)) player.tip(packIsFull);
      activities.tell(player, activity);
    },
  },
};

const passes: readonly number[] = Object.values(PassContent);
/**
 * A giftcondition that is missing or zero turns falsy here and drops the row, since it could not
 * serve as a product number.
 */
const passesOf = (world: World): ActivityRow[] =>
  activities.all(world).filter(({ contenttype, giftcondition }) => passes.includes(contenttype ?? 0) && Number(giftcondition));

/** Those that the bundle buys. */
const bundled = (world: World): ActivityRow[] => passesOf(world).filter(({ fun }) => fun === GameFunNumber.ZHANLINGFLY);

export const feature: Feature = {
  functions: { ZHANLINGFLY: { name: 'Chiến Lệnh', place: 'offers', level: 45, icon: ['scroll-unfurled', 'gold'], activitytime: 1 } },
  activities: {
    [PassContent.bossKills]: pass, [PassContent.market]: pass,
    // This one tells its kills apart.
    [PassContent.bossPass]: { ...pass, tells: (_player, { bought = 0 }) => ({ myvalue: bought }) },
  },
  // Products are keyed by giftcondition, with the price from condition1. Of two rows with the same
  // number the later one would win, and the bundle, spread last, would win over both.
  products: (world) => ({
    ...Object.fromEntries(passesOf(world).map((main): [number, Product] => [Number(main.giftcondition), {
      price: Number(main.condition1), runs: () => activities.runs(world, activityOf(main.id)),
      refuses: (player) => (activities.counted(player, activityOf(main.id)).bought ? 'Đã mua Chiến Lệnh này' : undefined),
    }])),
    [BUNDLE.product]: {
      price: BUNDLE.price, runs: () => world.serverDay <= BUNDLE.days,
      // The bundle is still sold to who has some of its passes, and refused once none is left to
      // buy. With no bundled rows at all, every is true and it is refused too.
      refuses: (player) => (bundled(world).every(({ id }) => activities.counted(player, activityOf(id)).bought) ? 'Đã mua tất cả ĐQ' : undefined),
    },
  }),
  // Gets the deeds of the run that ended. Without boughtMs, or for an activity that is no pass,
  // nothing carries over.
  ended(player, activity, { boughtMs }) {
    const { world } = player;
    if (!boughtMs || !passes.includes(activities.main(world, activity)?.contenttype ?? 0)) return;
    // goesOn weighs the time of purchase against the start of the window. Only bought is set here,
    // not boughtMs.
    if (goesOn(Number(boughtMs), activities.window(world, activity)!.from)) activities.counted(player, activity).bought = 1;
  },
  bought(player, product) {
    // A product that belongs to no pass matches no row, so the loop below does nothing.
    const meant = product === BUNDLE.product ? bundled(player.world) : passesOf(player.world).filter(({ giftcondition }) => Number(giftcondition) === product);
    for (const { id } of meant) {
      // Both are needed: bought opens the paid track now, and boughtMs is what ended reads later.
      assign(activities.counted(player, activityOf(id)), { bought: 1, boughtMs: player.world.nowMs });
      activities.tell(player, activityOf(id));
    }
  },
};

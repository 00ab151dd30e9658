/*
 * Keeps the goals and shop shelves of a festival hall. Draws and recharges are counted for each
 * running goals activity, once in total and once for today, and goalsOf turns them into the
 * numbers that both the client and the claim checks use. The shelves mostly decide how often
 * something may be bought and by whom, from conditions or the player's rebirth. Two places without
 * items of their own get the heirlooms.
 */
import { activityOf } from '#game/activity/activityTables';
import { OfferContent } from '#game/activity/offers';
import { ShopContent } from '#game/activity/shops';
import { rewardsOf } from '#game/items/rewards';
import { activenessOf } from '../server/activeness';
import { activities, type ActivityRow, type Deeds } from '../server/activities';
import { isMet } from '../server/conditions';
import { goalsDone, listFor, unionTimes } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';

/** KNB of a K Xu. */
const perUnit = 100;
/** Heirlooms of the week, on the last two places of their shelf. */
const heirlooms = { itemtype1: 95_001_006, itemtype2: 95_002_004 };
/** Until an event names another one, everybody stands at the first suit. */
const suit = 1;
/**
 * Full tens only: a rebirth of 37 counts as 3.
 */
const rebirthOf = ({ saved }: Player): number => Math.floor(levelsOf(saved).rebirth / 10);
const notYet = 'Chưa đạt điều kiện';
/**
 * A limit that is missing or 0 is passed on as -1.
 */
const byLimit = ({ limitvalue }: ActivityRow): number => limitvalue || -1;

/** What was done today and since the event began. */
function count(player: Player, what: 'draws' | 'recharged', amount: number): void {
  for (const { id, contenttype } of activities.all(player.world)) {
    const activity = activityOf(id);
    if (contenttype !== OfferContent.goals || !activities.runs(player.world, activity)) continue;
    const { total, today } = activities.deeds(player, activity);
    // Total and today grow side by side, so goals of the day and of the whole event can be checked
    // from the same call.
    for (const deeds of [total, today]) deeds[what] = valueOf(deeds, what) + amount;
    activities.tell(player, activity);
  }
}
const valueOf = (deeds: Deeds, what: string): number => Number(deeds[what]) || 0;

/**
 * The deeds can be passed in, which earned uses to look at the totals with an empty day.
 */
function goalsOf(player: Player, activity: number, { total, today } = activities.deeds(player, activity)) {
  // One bit for each row, in table order: with the first and third rows taken on a track it gives
  // 1 + 4 = 5. A row's place therefore decides its bit.
  const taken = (track: number): number =>
    activities.rewards(player.world, activity).reduce((bits, row, i) => bits + (activities.timesTaken(player, row, track) ? 1 << i : 0), 0);
  // Each track has its own mask, and the answer repeats the same three for the day and the whole
  // event.
  const [mask1, mask2, mask3] = [0, 1, 2].map(taken);
  return {
    todayTurnTimes: valueOf(today, 'draws'), todayHuoYue: activenessOf(player), todayRecharge: Math.floor(valueOf(today, 'recharged') / perUnit),
    allTurnTimes: valueOf(total, 'draws'), allRecharge: Math.floor(valueOf(total, 'recharged') / perUnit),
    todayMask1: mask1, todayMask2: mask2, todayMask3: mask3, allMask1: mask1, allMask2: mask2, allMask3: mask3,
  };
}

function reached(row: ActivityRow, done: ReturnType<typeof goalsOf>, track: number): boolean {
  const [draws, other] = goalsDone(row, done);
  // Track 0 asks for the draws, track 1 for the other goal, and track 2 for both together.
  return [draws, other, draws && other][track];
}

/** The hall of treasures. */
export const feature: Feature = {
  functions: { WGCY: { name: 'Vạn Bảo Các', place: 'festivals', level: 110, icon: ['swap-bag', 'gold'], activitytime: 1 } },
  drew: (player, times) => count(player, 'draws', times),
  // Adds nothing, but sends the goals again, as the activeness shown in them has changed.
  livened: (player) => count(player, 'draws', 0),
  recharged: (player, amount) => count(player, 'recharged', amount),
  activities: {
    [ShopContent.unlocked]: { limit: byLimit, refuses: (player, { condition1 }) => (isMet(player, Number(condition1)) ? undefined : notYet) },
    [ShopContent.union]: {
      limit: (row, player) => unionTimes(row, rebirthOf(player)),
      // The same column means two things: on rank 1 it is a condition to meet, on the others the
      // least rebirth in tens.
      refuses: (player, { rank, condition1 }) =>
        (rank === 1 ? isMet(player, Number(condition1)) : rebirthOf(player) >= (Number(condition1) || 0)) ? undefined : notYet,
      tells: (player) => ({ reinLev: rebirthOf(player) }),
    },
    [ShopContent.treasures]: {
      tells: () => heirlooms,
      // A row's id is its activity times 100 plus its place. On a shelf of 8 rows, place 8 gets
      // the second heirloom and any other place without items the first.
      gives: ({ world }, { id, items }) =>
        rewardsOf(items ?? String(id % 100 === activities.rewards(world, Math.floor(id / 100)).length ? heirlooms.itemtype2 : heirlooms.itemtype1)),
    },
    [ShopContent.tokens]: { gives: (_player, { items = '', tag }) => rewardsOf(tag ? listFor(items, suit - 1) || listFor(items, 0) : items) },
    [OfferContent.choices]: { limit: byLimit },
    [OfferContent.goals]: {
      refuses: (player, row, _deeds, track) => (reached(row, goalsOf(player, activityOf(row.id)), track) ? undefined : notYet),
      // Goals of a day end with it.
      earned: (player, row, total, track) => reached(row, goalsOf(player, activityOf(row.id), { total, today: { myvalue: 0, taken: {} } }), track),
      // The client gets the same numbers that refuses checks, so both agree on what is reached.
      tells: (player, _deeds, activity) => goalsOf(player, activity),
    },
  },
};

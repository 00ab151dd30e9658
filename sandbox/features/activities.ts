/*
 * Runs the timed activities for players: answers their queries, hands out or sells rows, counts
 * what they do, and mails what was earned but left lying. A request comes in through `asked`,
 * which passes gains and claims on to `gain`; there everything that can refuse is asked before
 * anything changes. Deeds come in through the feature's hooks to `raise`, which adds to the
 * records that claims and the mail at the end are measured by. What differs between contents comes
 * from `servedBy` and `contentOf`, looked up by the content type of the activity's main row, with
 * defaults here for whatever they leave out.
 */
import { activityOf, indexOf } from '#game/activity/activityTables';
import { contentOf } from '#game/activity/contentTypes';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { lastDayOf } from '../players/PlayerFile';
import { activities, type ActivityRow, type Counted, type Deeds, perTrack, servedBy, targetOf } from '../server/activities';
import type { Entry } from '../server/Bag';
import { bossesOf, winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { flashSales } from '../server/flashSales';
import { growingFor } from '../server/growing';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import type { Product } from '../server/purchases';
import { packIsFull, tooFew } from '../server/refusals';
import { saleRefusal } from '../server/usedOnce';
import type { World } from '../server/World';
import { byDay } from '../tables/sevendaylateron';

/** What is asked of an activity: the seventh value. */
const Act = { query: 1, gain: 2, claim: 3, claimWithId: 4, track: 8 } as const;
/** The kinds by which the gifts of a row are asked for, one after the other. */
const Track = { first: 2, last: 4 } as const;
/**
 * The gifts of a row as counted inside: the kind asked for less `Track.first`, so kinds 2, 3 and 4
 * become 0, 1 and 2. Track 0 is the row's main gift.
 */
const tracks = [0, 1, 2];
const minuteMs = 60_000;
/**
 * Bounds a single request even where a row's limit is -1 and the number of times is otherwise
 * open.
 */
const mostAtOnce = 999;
/** The smallest number of a function; activities are below it. */
const functions = 1000;

/** Timed activities: their times, what counts in them, claims and purchases. */
export const feature: Feature = {
  actions: {
    [ActionId.toQueryActInfo]: (player) => activities.tellTimes(player),
    3188: asked,
    3195: asked,
  },

  // Each product keeps its row in a closure, but whether it runs, what refuses it and what it
  // gives are worked out anew at every call, since they depend on the time and the player.
  products: (world) =>
    Object.fromEntries(
      [...rowsForMoney(world)].map(([product, { row, price }]): [number, Product] => [
        product,
        {
          price,
          runs: () => activities.runs(world, activityOf(row.id)),
          refuses(player) {
            const activity = activityOf(row.id);
            if (isUsedUp(player, row)) return 'Đã mua hết lượt gói này';
            // The content's own refusal comes first; only when it has none is the gift itself
            // checked for sale. The final `true` is passed only here, not by `gain`, so a content
            // can tell a purchase for money from a claim.
            return (
              servedBy(world, activities.main(world, activity)?.contenttype).refuses?.(player, row, activities.counted(player, activity), 0, 1, true) ??
              saleRefusal(player, ...giftOf(player, row, giftIn(player, row)))
            );
          },
          // The gift is written as text, type and number joined by a star and entries by commas:
          // [[5, 2], [7, 1]] becomes "5*2,7*1".
          gives: (_before, player) =>
            giftOf(player, row, giftIn(player, row))
              .map((entry) => entry.join('*'))
              .join(','),
        },
      ]),
    ),
  bought(player, product) {
    // The empty object stands in for a product that belongs to no row here, so that such a
    // purchase falls through to the return below.
    const { row } = rowsForMoney(player.world).get(product) ?? {};
    if (!row) return;
    activities.take(player, row);
    activities.tell(player, activityOf(row.id));
  },

  ended(player, activity, deeds) {
    // A day-limited activity mails nothing when it ends. What is left from a past day is sent by
    // `lookAfter` instead, and only where recharging is what counts.
    if (activities.main(player.world, activity)?.limittype !== byDay) sendUntaken(player, activity, deeds);
  },
  // Whoever was away, or looks at none of them, has his share too.
  newDay: lookAfter,

  recharged: (player, amount) => raise(player, 'recharged', amount),
  // Only this one currency counts as spending. `void` throws away the result of the `&&`, which is
  // there merely as a condition.
  spent: (player, type, amount) => void (type === ItemResource.SPECIAL_EMONEY && raise(player, 'spent', amount)),
  drew: (player, count, fun) => raise(player, 'drawn', count, fun),
  // Only things that can be worn count as forged: a type without a row, or with no equip position,
  // is passed over.
  made: (player, type, amount) => void (player.bag.row(type)?.equipposition && raise(player, 'forged', amount)),
  enriched: (player, type, amount) => void (type === ItemResource.XIUWEI && raise(player, 'cultivated', amount)),
  did: raise,
  // The kill and the boss may go to different players: the count of kills goes to whoever struck
  // last as `killer`, the boss to the one `winnerOf` names.
  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    if (killer instanceof Player) raise(killer, 'killed', 1);
    const winner = winnerOf(victim, killer);
    if (winner instanceof Player && bossesOf(winner.world).rowOf(victim)) raise(winner, 'bosses', 1);
  },

  cheats: {
    event: {
      about: 'hoạt động hoặc tính năng, số phút (0: kết thúc), số phút nữa mới bắt đầu',
      run: ({ world }, [which, minutes = 10, inMinutes = 0]) => {
        // A number below 1000 is compared with the activity itself, any other with the `fun` of
        // the rows. So 999 can only mean an activity and 1000 only a function.
        const meant = activities.all(world).filter(({ id, fun }) => (which < functions ? activityOf(id) : fun) === which);
        for (const { id } of meant) activities.begin(world, activityOf(id), minutes * minuteMs, inMinutes * minuteMs);
        flashSales.begin(world, which, minutes * minuteMs, inMinutes * minuteMs);
        for (const player of world.players.values()) activities.tellTimes(player);
        world.happens('begun', world, which);
      },
    },
  },
};

/**
 * The first value is the activity, the second an index whose meaning depends on the act, the
 * fourth a count and the seventh the act. The order of the checks matters: plain queries are
 * answered first, then the activity has to be running or to stay, then the content's own acts go
 * before the general ones.
 */
function asked(player: Player, values: readonly number[]): void {
  const [activity, index, , count] = values;
  const act = values[6];
  const main = activities.main(player.world, activity);
  if (!main) return;
  const { asks, acts, hasParts, isShared, stays } = servedBy(player.world, main.contenttype);
  const isQuery = act === Act.query;
  // A query without a handler of its own gets the general answer, even after the activity has
  // ended, because this stands before the check of the time. An index of 0 or none counts as 1.
  if (isQuery && !asks?.[index]) return activities.tell(player, activity, index || 1);
  if (!activities.runs(player.world, activity) && !stays) return player.tip('Hoạt động đã kết thúc');
  // The `!` holds because a query for which there is no handler has already returned above.
  if (isQuery) return asks![index](player, activity);
  if (acts?.[act]) return acts[act](player, activity, values);
  const isTrack = act === Act.track;
  if (isTrack && (index < Track.first || index > Track.last)) return;
  // For a track request the index is the kind of gift, so the row is in the third value; for the
  // other acts the index is the row.
  const row = activities.row(player.world, activity, isTrack ? values[2] : index);
  if (!row || (act !== Act.gain && act !== Act.claim && act !== Act.claimWithId && !isTrack)) return;
  // A further gift that the row does not hold is passed over without a word, unless the content
  // divides its rows into parts of its own.
  if (isTrack && index > Track.first && !hasParts && !activities.gifts(row, index - Track.first)) return;
  // Only gains and tracks may ask for several at once; a claim is for one. A count that is
  // missing, 0 or negative becomes 1, while a fraction above 1 goes through and is refused in
  // `gain`.
  const refusal = gain(player, row, act === Act.gain || isTrack ? Math.max(1, count ?? 1) : 1, isTrack ? index - Track.first : 0);
  if (refusal) return player.tip(refusal);
  // In a shared activity one player's gain changes what the others see, so everybody online is
  // told.
  for (const told of isShared ? player.world.players.values() : [player]) activities.tell(told, activity);
}

/** Gives what a row holds, and takes its price; or tells why not. */
export function gain(player: Player, row: ActivityRow, count = 1, track = 0): string | undefined {
  const { world, bag } = player;
  const activity = activityOf(row.id);
  const served = servedBy(world, activities.main(world, activity)?.contenttype);
  // What is sold has one thing to a row: the columns of further gifts hold its price.
  if (track && served.price && !served.hasParts) return 'Chưa đạt điều kiện nhận';
  // The content's limit goes before the row's `num`, and without either a row can be taken once.
  // With a limit of 5 and 3 taken, a count of 2 still passes and 3 is refused; -1 lifts the limit.
  const limit = served.limit?.(row, player) ?? row.num ?? 1;
  if (!Number.isInteger(count) || count > mostAtOnce || (limit !== -1 && activities.timesTaken(player, row, track) + count > limit)) return 'Đã hết lượt nhận';
  const price = served.price?.(player, row, count, track) ?? [];
  // Without a price in the game, a row that is sold for real money would otherwise go on to be
  // claimed like a free one.
  if (!price.length && contentOf(activities.main(world, activity)?.contenttype, activity).money?.(row) && !track) return 'Phần này chỉ bán bằng Xu';
  // A content's own `refuses` replaces the usual condition altogether. Without it, a row that has
  // a price need not be reached, and a free one must be.
  const refusal = served.refuses
    ? served.refuses(player, row, activities.counted(player, activity), track, count)
    : price.length || activities.isReached(player, row)
      ? undefined
      : 'Chưa đạt điều kiện nhận';
  if (refusal) return refusal;
  const gift = giftIn(player, row, track);
  // The count multiplies each entry of the gift: 20 of an item taken 3 times makes 60, and it is
  // this total that has to fit into the bag.
  const items = giftOf(player, row, gift).map(([item, num]): Entry => [item, num * count]);
  // What is lent comes back later.
  const notSold = price.length && !served.isLent ? saleRefusal(player, ...items) : undefined;
  if (notSold) return notSold;
  if (!bag.fits(...items)) return packIsFull;
  // The first part of the price that the player is short of names what the refusal is about.
  // Nothing has been taken yet, so a return here leaves him as he was.
  const missing = price.find(([type, amount]) => bag.count(type) < amount);
  if (missing) return tooFew(player, missing[0]);
  // What is taken first is not taken again, whatever the payment sets off.
  activities.take(player, row, count, track);
  // Payment comes before the gift, so nothing in the gift can help to pay for it.
  for (const [type, amount] of price) if (served.isLent) bag.hand(type, amount); else bag.take(type, amount);
  for (const [type, amount] of items) bag.give(type, amount);
  return undefined;
}

/** Activities that have ended or begun anew since he was last seen do so for him. */
function lookAfter(player: Player): void {
  // Two passes: first the last day's records of day-limited recharge activities, then the whole
  // turn of every activity he has a record in. In both, `isOver` marks a record as settled, so
  // that calling this again does not send its gifts twice.
  const { world } = player;
  // Gifts of a day are for that day, but those that he has paid for.
  for (const [id, deeds] of Object.entries(lastDayOf<Record<number, Deeds>>(player.saved, world.today, 'activities') ?? {})) {
    const { contentvalue, limittype } = activities.main(world, Number(id)) ?? {};
    if (deeds.isOver || contentvalue !== 'recharged' || limittype !== byDay) continue;
    deeds.isOver = true;
    sendUntaken(player, Number(id), deeds);
  }
  for (const activity of Object.keys(player.saved.features.activities ?? {}).map(Number)) {
    const { total } = activities.deeds(player, activity);
    // An activity without a window counts as endless, and its record stays open.
    const { to = Infinity } = activities.window(world, activity) ?? {};
    if (total.isOver || world.nowMs < to || servedBy(world, activities.main(world, activity)?.contenttype).stays) continue;
    // The mark is set before others hear of the end; they get the same record and can read from it
    // what he has done.
    total.isOver = true;
    world.happens('ended', player, activity, total);
  }
}

function sendUntaken(player: Player, activity: number, deeds: Deeds): void {
  player.world.mail(player.saved, untaken(player, activity, deeds), activities.main(player.world, activity)?.name || 'Quà sự kiện');
}

/** What he has earned in an activity by what he did, and not taken. */
function untaken(player: Player, activity: number, deeds: Deeds): Reward[] {
  const { world } = player;
  const main = activities.main(world, activity);
  const { acts, asks, earned, price, refuses } = servedBy(world, main?.contenttype);
  // A content with acts, queries, prices or refusals of its own is left out unless it says through
  // `earned` what is owed, because the usual rule could not judge its rows.
  if (!main || (!earned && (acts || asks || price || refuses))) return [];
  // The usual rule covers track 0 of rows that have a target above 0. It measures them by the
  // record passed in, not by what the player is counting now.
  const isEarned = earned ?? ((_player, row, _deeds, track) => !track && targetOf(row) > 0 && activities.isReached(player, row, deeds));
  // Rows limited by day are left out when the activity as a whole is not, and so are rows sold for
  // real money.
  return activities
    .rewards(world, activity)
    .filter((row) => (main.limittype === byDay || row.limittype !== byDay) && !contentOf(main.contenttype, activityOf(row.id)).money?.(row))
    .flatMap((row) =>
      tracks.flatMap((track) => {
        // Times taken lie in one flat table, each track shifted by `perTrack`. With a `num` of 5
        // and 2 taken, 3 are left, and a gift of 10 is mailed as 30. A `num` of -1 leaves less
        // than nothing, so unlimited rows mail nothing.
        const left = (row.num ?? 1) - (deeds.taken[indexOf(row.id) + track * perTrack] ?? 0);
        return left > 0 && isEarned(player, row, deeds, track)
          ? giftOf(player, row, giftIn(player, row, track, deeds)).map(([item, num]) => ({ item, num: num * left }))
          : [];
      }),
    );
}

/** What a row holds for a player; features may decide that. */
function giftIn(player: Player, row: ActivityRow, track = 0, deeds: Deeds = activities.counted(player, activityOf(row.id))): readonly Reward[] {
  const activity = activityOf(row.id);
  // The content decides first and the row's own columns are the fallback. `untaken` hands in the
  // record being closed, while the other callers rely on the default, what is counted now.
  const { gives } = servedBy(player.world, activities.main(player.world, activity)?.contenttype);
  return gives?.(player, row, deeds, track) ?? rewardsOf(activities.gifts(row, track));
}

/** What a gift is worth to a player, where its content says that it grows with him. */
const giftOf = (player: Player, row: ActivityRow, gift: readonly Reward[]): Entry[] =>
  contentOf(activities.main(player.world, activityOf(row.id))?.contenttype, activityOf(row.id)).grows
    ? growingFor(player, gift)
    : gift.map(({ item, num }) => [item, num]);

/** How often a row was taken counts for each turn of its activity. */
const isUsedUp = (player: Player, row: ActivityRow): boolean => row.num !== -1 && activities.timesTaken(player, row) >= (row.num ?? 1);

/** By product: rows that are sold for real money. */
const rowsForMoney = (world: World): Map<number, { row: ActivityRow; price: number }> => world.shared('rows for money', () => new Map(
  Object.values(world.rows<ActivityRow>('sevendaylateron')).flatMap((row) => {
    const main = activities.main(world, activityOf(row.id));
    // Rows with index 0 and rows of activities without a main row are not for sale. Should two
    // rows name the same gift, the Map keeps the later one.
    const money = indexOf(row.id) && main ? contentOf(main.contenttype, activityOf(row.id)).money?.(row) : undefined;
    return money ? [[money.gift, { row, price: money.amount }] as const] : [];
  }),
));

/** Something that running activities count has happened. */
function raise(player: Player, what: Counted, amount: number, fun?: number): void {
  // Without `fun` all activities that count this deed go up; with it only those whose row carries
  // the same `fun`, as with draws.
  for (const { id } of counting(player.world, what).filter((row) => fun === undefined || row.fun === fun)) {
    const deeds = activities.counted(player, activityOf(id));
    // The amount goes both into the running total and under today's number. Deeds of 30 and 20 on
    // one day add 50 to each.
    const days = (deeds.days ??= {}) as Record<number, number>;
    deeds.myvalue += amount;
    days[player.world.today] = (days[player.world.today] ?? 0) + amount;
    activities.tell(player, activityOf(id));
  }
}

const counting = (world: World, what: Counted): ActivityRow[] =>
  activities.all(world).filter(({ id, contenttype, contentvalue }) => {
    // A deed counts only while the activity runs, so what is done before its start is lost to it.
    // A content without `counts` agrees to everything.
    const activity = activityOf(id);
    return contentvalue === what && activities.runs(world, activity) && (servedBy(world, contenttype).counts?.(world, activity) ?? true);
  });

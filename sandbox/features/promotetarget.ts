/*
 * Runs the competition themes: ranks players by each theme's score, decides who may take or buy
 * each reward, and tells the client how a player stands. A theme is numbered from 1 and is found
 * at that number minus one in days, which names its activities for ranking, growth, recharge, shop
 * and gifts. The checks work on today's recharge, saved deeds and scores. Changes to gear, level
 * or power are gathered for a moment and then sent for each theme that is running.
 */
import { activityOf, indexOf } from '#game/activity/activityTables';
import { numbers } from '#game/data/numbers';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import {
  CULTIVATION,
  Family,
  isForLater,
  layerRefusal,
  needOf,
  placesOf,
  PromoteTargetConst as C,
  rowFor,
  secondGate,
  startDay,
  themeOf,
  Told,
} from '#modules/promotetarget/contents';
import { besides, closesAt, days, listOf } from '#modules/promotetarget/days';
import { spendingGoals } from '../competition';
import type { SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow, type Deeds, type RaceRules } from '../server/activities';
import { countedIn, scoreIn } from '../server/competition';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { standingsOf } from '../server/races';
import { isOfHere } from '../server/rivals';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';
import { lacksGate, rechargedToday } from './account';
import { BY_MAIL } from './races';
import { ranked } from './rank';

/**
 * Deeds and recharges are counted in hundredths of the unit the tables use: a goal of 3 is reached
 * at 300.
 */
const perUnit = 100;
const REBIRTHS = 167;
const ACTIVENESS = 12;
/** Several pieces are put on at once. */
const gatherMs = 500;
const everyMs = 5000;

/**
 * Gives 0 for an activity of no theme. No day lies at that number, so tellState and tellBought
 * then return false.
 */
const themeIn = (world: World, activity: number): number => themeOf({ id: activity, coupon: activities.main(world, activity)?.coupon }) || 0;
/**
 * Wraps a score so that a player who is not of this server counts as 0 in the ranking.
 */
const ofHere =
  (scoreOf: (player: SavedPlayer, world: World) => number) =>
  (player: SavedPlayer, world: World): number =>
    isOfHere(player) ? scoreOf(player, world) : 0;
const hasRecharged = (player: Player, need: number): boolean => rechargedToday(player) >= perUnit * need;

const NOT_REACHED = 'Chưa đạt điều kiện nhận';
const isPaidFor = ({ openvalue }: ActivityRow, { myvalue }: Deeds): boolean => myvalue >= perUnit * Number(openvalue);
const notRecharged = (need: number): string => `Cần nạp ${need}K Xu hôm nay`;

const race: RaceRules = { closesAt: ({ openedMs }, endMs) => closesAt(endMs, openedMs), places: placesOf, rowFor };

/** The state of a theme, and how often its gifts were bought, come as texts of their own. */
const answersState = (player: Player, activity: number): boolean => tellState(player, themeIn(player.world, activity));
const answersBought = (family: number) => (player: Player, activity: number): boolean => tellBought(player, themeIn(player.world, activity), family);

/** Thirteen days of competition: what each compares, its places, goals, shop and gifts. */
export const feature: Feature = {
  functions: {
    PROMOTETARGET: { name: 'Đua Tài', place: 'activities', level: 12, icon: ['laurel-crown', 'gold'] },
    PROMOTETARGETGROWTH: { name: 'Mục Tiêu Đua Tài', level: 12 },
    PROMOTETARGETRECHARGE: { name: 'Quà Nạp Đua Tài', level: 12 },
  },

  ranks: {
    ...Object.fromEntries(days.map((_, i) => [listOf(i + 1), ofHere((player, world) => scoreIn(player, world, i + 1))])),
    ...Object.fromEntries(
      besides.spending.map((id, i) => [numbers.competition.ranking + 30 + i, ofHere((player, world) => countedIn(player, world, id, 3 * spendingGoals[0]))]),
    ),
  },
  // Rebirths are compared by a value of their own.
  rankLists: { [REBIRTHS]: (world) => ranked(world, REBIRTHS).map(({ who, score }) => ({ idKey: who.id, name: who.name, u64Info1: score, dwData1: score })) },

  actions: {
    [ActionId.toPromoteTarget](player, [theme, kind, family]) {
      if (kind === Told.state) tellState(player, theme);
      else if (kind === Told.bought) tellBought(player, theme, family);
    },
  },

  activities: {
    [C.viewType1]: {
      race, refuses: () => BY_MAIL,
      answers: answersState,
      tells: ({ saved }, _deeds, activity) => ({ place: standingsOf(saved)[activity]?.place ?? 0 }),
    },
    [C.viewType2]: {
      answers: answersState,
      // The client gets whole units: 250 counted is shown as 2.
      tells: (_player, { myvalue }) => ({ myvalue: Math.floor(myvalue / perUnit) }),
      refuses: (_player, row, deeds) => (isPaidFor(row, deeds) ? undefined : NOT_REACHED),
      // Rows of the track are never reported as earned here, even when the recharge is enough.
      earned: (_player, row, deeds, track) => !track && isPaidFor(row, deeds),
    },
    [C.viewType3]: {
      answers: answersState,
      // Two things are needed: the row's own condition, and the theme's score, worked out anew
      // from the save and not read from the deeds.
      refuses: (player, row) =>
        isMet(player, row.viewtype ?? 0) && scoreIn(player.saved, player.world, themeIn(player.world, activityOf(row.id))) >= goalIn(row)
          ? undefined
          : NOT_REACHED,
    },
    [C.viewType4]: {
      answers: answersBought(Family.shop),
      refuses(player, row) {
        const { world } = player;
        // The refusals are tried in order and the first one is what the player reads: recharge,
        // then day, then the gates.
        if (!hasRecharged(player, C.rechargeLimit)) return notRecharged(C.rechargeLimit);
        // The starting day itself is still too early: with a start on day 5, these rows sell from
        // day 6.
        if (isForLater(row) && world.serverDay <= startDay(activities.main(world, activityOf(row.id))!)) return 'Ngày mai mới bán';
        // A row for later skips its first gate and is held only to the second. Any other row must
        // pass both, the first one being asked first.
        return (isForLater(row) ? undefined : lacksGate(player, row)) ?? lacksGate(player, secondGate(row));
      },
    },
    [C.viewType5]: {
      answers: answersBought(Family.gifts),
      refuses(player, row) {
        const need = Number(row.openvalue2) || 0;
        // An index without a row counts as sold out, and a row without a number may be taken once.
        const isSoldOut = (index: number): boolean => {
          const other = activities.row(player.world, activityOf(row.id), index);
          return !other || activities.timesTaken(player, other) >= (other.num ?? 1);
        };
        // The layer is asked before the recharge, so its refusal wins when both would refuse.
        // Without a readable openvalue2 the need is 0.
        return layerRefusal(indexOf(row.id), isSoldOut) ?? (hasRecharged(player, need) ? undefined : notRecharged(need));
      },
    },
    [C.viewType6]: {
      // Unlike the third view, this one measures the goal against the activity's own deeds.
      refuses: (player, row, { myvalue }) =>
        !hasRecharged(player, C.rechargeLimit)
          ? notRecharged(C.rechargeLimit)
          : isMet(player, row.viewtype ?? 0) && myvalue >= goalIn(row)
            ? undefined
            : NOT_REACHED,
    },
    [C.link]: { refuses: () => NOT_REACHED },
  },

  publishes: {
    competitionScores: ({ saved, world }) => Object.fromEntries(days.map((_, i) => [i + 1, scoreIn(saved, world, i + 1)])),
    zsXiuWeiByAct: ({ saved, world }) => scoreIn(saved, world, CULTIVATION),
    // The keys are the gear activity's number less 450, so activity 453 is published under 3.
    // Themes without gear are left out.
    equipSynTimes: (player) =>
      Object.fromEntries(days.flatMap(({ gear }) => (gear ? [[gear - 450, activities.doneBy(player.saved, player.world, gear)?.myvalue ?? 0]] : []))),
    // Where several activities are named, the highest count is taken, not the sum.
    bwTurnTimes: (player) => spentToday(player, [530, 532]),
    krTurnTimes: (player) => spentToday(player, [531]),
  },

  livened(player, points) {
    const { ranking } = days[ACTIVENESS - 1];
    if (!activities.runs(player.world, ranking)) return;
    // The points replace the old value and are not added to it, so the caller has to hand over the
    // total so far.
    activities.counted(player, ranking).myvalue = points;
    tellState(player, ACTIVENESS);
  },
  dressed: tellSoon,
  levelled: tellSoon,

  /** Looks, gems and what ends with its time count for his power too. */
  start(world) {
    // Held weakly, so that this list does not keep players in memory once they have left.
    const known = new WeakMap<Player, number>();
    const look = (): void => {
      for (const player of world.players.values()) {
        const power = powerOf(player.saved, world);
        // Who has just come in was told before all that is his had been counted.
        if (known.get(player) !== power) tellSoon(player);
        known.set(player, power);
      }
      // The next look is set only after this one is done, so two never overlap.
      world.after(everyMs, look);
    };
    world.after(everyMs, look);
  },
};

/** What a goal asks for. */
const goalIn = ({ openvalue }: ActivityRow): number => needOf({ condition1: openvalue });

/**
 * Activities that are not running count as 0, even if something is still saved for them. Counts of
 * 120 and 80 give 120.
 */
const spentToday = ({ saved, world }: Player, rankings: readonly number[]): number =>
  Math.max(...rankings.map((id) => (activities.runs(world, id) ? (activities.doneBy(saved, world, id)?.myvalue ?? 0) : 0)));

/** Which rows were taken, a bit each. */
const takenIn = (player: Player, activity: number | undefined): number =>
  activity
    ? activities.rewards(player.world, activity).reduce((mask, row) => mask | (activities.timesTaken(player, row) ? 1 << (indexOf(row.id) - 1) : 0), 0)
    : 0;

/** False where there is no such theme. */
function tellState(player: Player, theme: number): boolean {
  const day = days[theme - 1];
  if (!day) return false;
  const { saved, world } = player;
  const { ranking, recharge, growth } = day;
  const score = scoreIn(saved, world, theme);
  // A theme without a recharge activity reports 0. Otherwise only whole units count: 950 becomes
  // 9.
  const recharged = recharge ? Math.floor(activities.counted(player, recharge).myvalue / perUnit) : 0;
  // The fields are told apart only by their place, so their order must match what the client
  // reads. Taken rows are packed into one number, a bit for each index: rows 1 and 3 taken give 1
  // + 4 = 5.
  player.answerText(
    StringId.promote,
    [
      Told.state,
      theme,
      score,
      recharged,
      takenIn(player, growth),
      takenIn(player, recharge),
      standingsOf(saved)[ranking]?.place ?? 0,
      theme === CULTIVATION ? score : 0,
    ].join('|'),
  );
  return true;
}

/**
 * Tells how often each row of the gifts or the shop was taken, in the order of the rewards. Any
 * family but gifts means the shop. An unknown theme, or one without that activity, sends nothing
 * and gives false.
 */
function tellBought(player: Player, theme: number, family: number): boolean {
  const { gifts, shop } = days[theme - 1] ?? {};
  const activity = family === Family.gifts ? gifts : shop;
  if (!activity) return false;
  player.answerText(
    StringId.promote,
    [Told.bought, theme, family, ...activities.rewards(player.world, activity).map((row) => `0-${activities.timesTaken(player, row)}`)].join('|'),
  );
  return true;
}

/** What he wears and how far he has come counts in many themes: he is told once for all that changes together. */
function tellSoon(player: Player): void {
  // The set is shared by the whole world. While a player is in it, further changes join the
  // message already on its way: three pieces put on within 200 ms lead to one telling, 500 ms
  // after the first.
  const waiting = player.world.shared('competition', () => new Set<Player>());
  if (waiting.has(player)) return;
  waiting.add(player);
  player.world.after(gatherMs, () => {
    // He is taken out before the telling, so a change from here on starts a new wait and is not
    // lost.
    waiting.delete(player);
    // A theme without a growth activity goes by whether its ranking runs.
    days.forEach(({ ranking, growth = ranking }, i) => { if (activities.runs(player.world, growth)) tellState(player, i + 1); });
  });
}

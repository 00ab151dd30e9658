import { answerForm, answersOf, contentOf } from '#game/activity/contentTypes';
import '#game/activity/contents';
import { ACTION, OpenType, OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { activityOf, type activityRows, indexOf } from '#game/activity/activityTables';
import { type EventHours, hoursAt, nextHoursAt } from '#game/activity/eventHours';
import { monthAt } from '#game/activity/mountainSeaSeason';
import type { Asked } from '#game/activity/sales';
import { dayText, type Told, writeAnswer } from '#game/activity/words';
import type { Reward } from '#game/items/rewards';
import { StringId } from '#game/net/StringId';
import type { Tier } from '#game/rank/tiers';
import { lacksGate } from '../features/account';
import type { SavedPlayer } from '../players/PlayerFile';
import { byDay } from '../tables/sevendaylateron';
import type { RowFor } from '../tables/Tables';
import { asksByContent } from './activityPrices';
import type { Entry } from './Bag';
import type { Player } from './Player';
import { serverZoneMinutes } from './roleOf';
import type { World } from './World';

export type ActivityRow = RowFor<typeof activityRows>;

/** What raises an activity's value; its main row names it in `contentvalue`. Draws are those of its own function. */
export type Counted = 'recharged' | 'prepaid' | 'spent' | 'killed' | 'bosses' | 'drawn' | 'forged' | 'cultivated' | 'duels' | 'stars' | 'rings';

/** What a player has done in an activity since it began, or since midnight. Features add values of their own. */
export interface Deeds {
  myvalue: number;
  /** How often each row was taken, by its number; `perTrack` more for each further gift of it. */
  taken: Record<number, number>;
  /** Its end has been seen to. */
  isOver?: boolean;
  [name: string]: unknown;
}

/** How activities of a content are served, where it is not as usual. A feature's file lists them as `activities`, by content type. */
export interface Served {
  /** What a row costs; nothing else. */
  price?(player: Player, row: ActivityRow, count: number, track: number): readonly Entry[];
  /** What is paid comes back: it is not spent. */
  isLent?: boolean;
  /** What a row gives, where its columns do not say it as usual. */
  gives?(player: Player, row: ActivityRow, deeds: Deeds, track: number): readonly Reward[];
  /** Its rows have further gifts although no column holds them: `gives` knows each. */
  hasParts?: boolean;
  /** How often it can be had; -1 is without limit. */
  limit?(row: ActivityRow, player: Player): number;
  /** Why a row cannot be had now. In place of the common rule: its target is reached. A pass holds further gifts in a row: `track` tells which. `isPaid`: with money. */
  refuses?(player: Player, row: ActivityRow, deeds: Deeds, track: number, count: number, isPaid?: boolean): string | undefined;
  /** Further values that its answers bring of each row. */
  tellsOf?(player: Player, row: ActivityRow, deeds: Deeds): object;
  /** Whether he has earned a row of it, now that it is over: what he did not take comes by mail. Left out, it is the common rule alone that counts. */
  earned?(player: Player, row: ActivityRow, deeds: Deeds, track: number): boolean;
  /** What was reached can still be taken when it has ended. */
  stays?: boolean;
  /** Whether it counts anything today; left out it does on all its days. */
  counts?(world: World, activity: number): boolean;
  /** Its answers tell what all players have taken. */
  isShared?: boolean;
  /** Its answers come as a text of their own, without the activity's number; maybe those of one activity alone. */
  text?: number | ((activity: number) => number | undefined);
  /** Further values that its answers bring, under the names that the client has for them. */
  tells?(player: Player, deeds: Deeds, activity: number): object;
  /** Tells its state in a way of its own; false where the usual answer will do. */
  answers?(player: Player, activity: number): boolean;
  /** A race whose rows tell their places in a way of their own, or that closes before its activity ends. */
  race?: RaceRules;
  /** Questions about it that do more than tell its state, by their second value. */
  asks?: Record<number, (player: Player, activity: number) => void>;
  /** Further requests about it, by their act. */
  acts?: Record<number, (player: Player, activity: number, values: readonly number[]) => void>;
}

export interface RaceRules {
  closesAt(world: World, endMs: number): number;
  places(rows: readonly ActivityRow[], scoreOf: (who: SavedPlayer) => number): readonly Tier<SavedPlayer>[];
  rowFor(rows: readonly ActivityRow[], place: number): ActivityRow | undefined;
}

export interface Window {
  from: number;
  to: number;
}

const dayMs = 86_400_000;
const weekDays = 7;
/** The epoch began on a Thursday: 3 days after a Monday. */
const firstWeekday = 3;
/** No server lives for so many days. */
const forGood = 36_500;
export const perTrack = 100;

/** The timed activities of the local server: when each runs, and what players have done in them. */
export const activities = {
  /** By number: those with a main row. */
  all: (world: World): readonly ActivityRow[] => sortedRows(world).mains,

  main: (world: World, activity: number): ActivityRow | undefined => world.rows<ActivityRow>('sevendaylateron')[100 * activity],

  row: (world: World, activity: number, index: number): ActivityRow | undefined =>
    index > 0 && index < 100 ? world.rows<ActivityRow>('sevendaylateron')[100 * activity + index] : undefined,

  rewards: (world: World, activity: number): readonly ActivityRow[] => sortedRows(world).rewards.get(activity) ?? [],

  window(world: World, activity: number): Window | undefined {
    const begun = begunBy(world, 'activities')[activity];
    if (begun) return begun;
    const { opentype, openvalue = '' } = activities.main(world, activity) ?? {};
    const midnight = (day: number): number => world.midnightOf(day);
    if (opentype === OpenType.serverDays) {
      const times = openvalue.split(',').map((days) => {
        const [first, last = first] = days.split('-');
        return { from: midnight(Number(first)), to: midnight(Number(last || forGood) + 1) };
      });
      // Of several the one that runs, or the next.
      return times.find(({ to }) => world.nowMs < to) ?? times.at(-1);
    }
    if (opentype === OpenType.daysPassed) {
      const [before, until] = openvalue.split('-').map(Number);
      return { from: midnight(before + 1), to: midnight(until + 1) };
    }
    if (opentype === OpenType.monthly) {
      const { startTime, endTime } = monthAt(world.nowMs, serverZoneMinutes);
      return { from: startTime, to: endTime };
    }
    if (opentype !== OpenType.weekly) return undefined;
    const firstDay = world.serverDay - ((world.serverDay - 1) % weekDays);
    return { from: midnight(firstDay), to: midnight(firstDay + weekDays) };
  },

  /** When the events of the day behind a function run, today or next. */
  hours: (world: World, fun: number): Window[] =>
    eventsOf(world, fun).flatMap((row) => hoursAt(row, dayOf(world)) ?? []).map(({ startTime, endTime }) => ({ from: startTime, to: endTime })),

  /** Which of them runs. */
  running: (world: World, fun: number): Window | undefined => activities.hours(world, fun).find(({ from, to }) => from <= world.nowMs && world.nowMs < to),

  /** When the next of them begins, be it tomorrow; `undefined` when there is none any more. */
  nextMs(world: World, fun: number): number | undefined {
    const coming = eventsOf(world, fun).flatMap((row) => nextHoursAt(row, dayOf(world))?.startTime ?? []);
    return coming.length ? Math.min(...coming) : undefined;
  },

  runs(world: World, activity: number): boolean {
    const window = activities.window(world, activity);
    return window !== undefined && window.from <= world.nowMs && world.nowMs < window.to;
  },

  /** The day of an activity, from 1; each begins at the hour when the activity began. */
  day: (world: World, activity: number): number => Math.floor((world.nowMs - (activities.window(world, activity)?.from ?? world.nowMs)) / dayMs) + 1,

  /** Lets an activity run, from now or later on; players learn of it. One that runs already goes on for so long. */
  begin(world: World, activity: number, ms: number, inMs = 0): void {
    const start = world.nowMs + inMs;
    const from = !inMs && activities.runs(world, activity) ? activities.window(world, activity)!.from : start;
    begunBy(world, 'activities')[activity] = { from, to: start + ms };
    world.changed();
  },

  /** What a player has done in it. What counts by day begins anew at midnight, all else with the activity. */
  deeds(player: Player, activity: number): { total: Deeds; today: Deeds } {
    const { world } = player;
    const from = activities.window(world, activity)?.from ?? 0;
    const total = player.memory<Record<number, Deeds & { from: number }>>('activities', () => ({}));
    const today = player.daily<Record<number, Deeds>>('activities', () => ({}));
    const last = total[activity];
    if (last?.from !== from) {
      total[activity] = { from, myvalue: 0, taken: {} };
      delete today[activity];
      if (last && !last.isOver) world.happens('ended', player, activity, last);
    }
    // None of it is worn or fought with.
    world.file.moved(player.saved);
    return { total: total[activity], today: (today[activity] ??= { myvalue: 0, taken: {} }) };
  },

  /** The deeds that an activity's value belongs to: of the day, or of all its time. */
  counted(player: Player, activity: number): Deeds {
    return deedsOf(activities.deeds(player, activity), activities.main(player.world, activity));
  },

  /** What somebody who may be away has done since it began. */
  doneBy({ features }: SavedPlayer, world: World, activity: number): Deeds | undefined {
    const deeds = (features.activities as Record<number, Deeds & { from: number }> | undefined)?.[activity];
    return deeds?.from === activities.window(world, activity)?.from ? deeds : undefined;
  },

  timesTaken(player: Player, row: ActivityRow, track = 0): number {
    return takenFrom(player, row)[indexOf(row.id) + track * perTrack] ?? 0;
  },

  take(player: Player, row: ActivityRow, count = 1, track = 0): void {
    const taken = takenFrom(player, row);
    const key = indexOf(row.id) + track * perTrack;
    taken[key] = (taken[key] ?? 0) + count;
  },

  /** What a row gives: the first gift is free, others belong to a pass or to higher amounts. */
  gifts: ({ items, items1, items2 }: ActivityRow, track = 0): string => [items, items1, items2][track] ?? '',

  /** Targets in money count its hundredths. */
  isReached(player: Player, row: ActivityRow, deeds?: Deeds): boolean {
    const { myvalue } = deeds ?? activities.counted(player, activityOf(row.id));
    return myvalue >= (row.conditiontype === OTHERSYSTEMTYPE.RMB ? 100 : 1) * targetOf(row);
  },

  /** Tells a player when everything runs. */
  tellTimes(player: Player): void {
    const { world } = player;
    const times = activities.all(world).flatMap(({ id }) => {
      const window = activities.window(world, activityOf(id));
      return window ? [`${activityOf(id)}-${window.from}-${window.to}`] : [];
    });
    player.answerText(StringId.actTimes, ['0', ...times].join('|'));
  },

  /** Tells a player where he stands in an activity, in the form that its content answers in: one answer, or all that he would ask for. */
  tell(player: Player, activity: number, kind?: number): void {
    const { world } = player;
    const main = activities.main(world, activity);
    if (servedBy(world, main?.contenttype).answers?.(player, activity)) return;
    if (kind === undefined) {
      for (const asked of answersOf(contentOf(main?.contenttype, activity))) activities.tell(player, activity, asked);
      return;
    }
    const window = activities.window(world, activity);
    if (!main || !window) return;
    const both = activities.deeds(player, activity);
    const deeds = deedsOf(both, main);
    const { tells, tellsOf, text: told } = servedBy(world, main.contenttype);
    const text = typeof told === 'function' ? told(activity) : told;
    const rows = activities.rewards(world, activity).map((row) => {
      const { taken } = deedsOf(both, row);
      const index = indexOf(row.id);
      return { ...row, hasNum: taken[index] ?? 0, hasNum2: taken[index + perTrack] ?? 0, ...tellsOf?.(player, row, deeds) };
    });
    const values = {
      ...deeds,
      zoneMinutes: serverZoneMinutes,
      get openServerTime() { return Number(dayText(world.openedMs, serverZoneMinutes)); },
      openTime: window.from,
      endTime: window.to,
      rewards: () => rows,
      ...tells?.(player, deeds, activity),
    } satisfies Told;
    const fields = writeAnswer(answerForm(main.contenttype, { id: activity, fun: main.fun }), values, kind);
    player.answerText(text ?? StringId.actInfo, [...(text ? [] : [main.actionid ?? ACTION, activity]), ...fields].join('|'));
  },
};

/** Those that a row counts. */
const deedsOf = ({ total, today }: { total: Deeds; today: Deeds }, row: ActivityRow | undefined): Deeds => (row?.limittype === byDay ? today : total);

const eventsOf = (world: World, fun: number) =>
  Object.values(world.rows<EventHours & { functionid: number }>('dailyactivities')).filter(({ functionid }) => functionid === fun);

const dayOf = (world: World) => ({ nowMs: world.nowMs, midnightMs: world.midnightMs - dayMs, weekday: weekdayOf(world), serverDay: world.serverDay });

/** From 1 for Monday. */
export const weekdayOf = ({ today }: World): number => ((today + firstWeekday) % weekDays) + 1;

/** For a content whose rule asks for what was done in it and nothing else: whoever has met it has earned the row. */
export const byDeeds = (served: Served): Served => {
  const isMet = (player: Player, row: ActivityRow, deeds: Deeds): boolean => served.refuses?.(player, row, deeds, 0, 1) === undefined;
  return { ...served, earned: (player, row, deeds, track) => !track && isMet(player, row, deeds) && !isMet(player, row, { myvalue: 0, taken: {} }) };
};

export const targetOf = ({ condition }: ActivityRow): number => Number(condition?.split('-')[0]) || 0;

interface SortedRows {
  mains: readonly ActivityRow[];
  /** By the activity. */
  rewards: ReadonlyMap<number, readonly ActivityRow[]>;
}

const sorted = new WeakMap<object, SortedRows>();

function sortedRows(world: World): SortedRows {
  const rows = world.rows<ActivityRow>('sevendaylateron');
  const known = sorted.get(rows);
  if (known) return known;
  const mains: ActivityRow[] = [];
  const rewards = new Map<number, ActivityRow[]>();
  for (const row of Object.values(rows)) {
    const others = rewards.get(activityOf(row.id));
    if (indexOf(row.id) === 0) mains.push(row);
    else if (others) others.push(row);
    else rewards.set(activityOf(row.id), [row]);
  }
  const found = { mains, rewards };
  sorted.set(rows, found);
  return found;
}

/** What is sold costs what its content asks for; features say what else there is to a content. */
export function servedBy(world: World, content = 0): Readonly<Served> {
  const known = world.shared('served', () => new Map<number, Served>());
  let all = known.get(content);
  if (!all) {
    const asks = asksByContent[content];
    known.set(content, (all = asks ? sold(asks) : {}));
    // Few features have any.
    for (const { activities: served } of world.features) if (served?.[content]) Object.assign(all, served[content]);
  }
  return all;
}

function sold(asks: (row: ActivityRow) => Asked): Served {
  return {
    price: (player, row, count) => (priceFor(player, row, asks) ?? asks(row).price).map(({ item, num }) => [item, count * num]),
    refuses: (player, row) => (priceFor(player, row, asks) ? undefined : lacksGate(player, asks(row).gate ?? row)),
  };
}

/** What a row costs a player with the cards that he has; nothing where he cannot have it without another one. */
export function priceFor(player: Player, row: ActivityRow, asks: (row: ActivityRow) => Asked): Asked['price'] | undefined {
  const { price, fullPrice, gate = row } = asks(row);
  return lacksGate(player, gate) ? fullPrice : price;
}

/** What was begun by hand, by its number. It goes on when the host starts anew; what is over by then runs by its own days again. */
export const begunBy = (world: World, kind: 'activities' | 'sales'): Record<number, Window | undefined> => world.shared(`begun ${kind}`, () => {
  const begun = world.memory<Record<number, Window | undefined>>(`begun ${kind}`, () => ({}));
  for (const id in begun) if (begun[id]!.to <= world.nowMs) delete begun[id];
  return begun;
});

function takenFrom(player: Player, row: ActivityRow): Record<number, number> {
  return deedsOf(activities.deeds(player, activityOf(row.id)), row).taken;
}

import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ItemPosition } from '#game/items/ItemPosition';
import { type Reward, rewardsOf } from '#game/items/rewards';
import type { World } from './World';

/*
 * What rows of events hold, what they ask for besides a price, and when they open, in the server's own words. The client has rules of its
 * own for the same rows, so that a wrong one shows: neither side reads the other's.
 */

interface Row {
  id: number;
  condition?: string;
  condition1?: string;
  condition2?: string;
  giftcondition?: string;
  limitvalue?: number;
  openvalue2?: string;
  param1?: string;
  rank?: number;
}

const activityOf = ({ id }: Row): number => Math.floor(id / 100);
const indexOf = ({ id }: Row): number => id % 100;
const numbersIn = (text = ''): number[] => text.split(',').map(Number);

/** Lists with "|" between them, one for each edition, day or suit; a single one is for all. */
export function listFor(text: string, place: number): string {
  const lists = text.split('|');
  return lists.length === 1 ? text : (lists[place] ?? '');
}

/** Two lists with "-" between them: the first for players of high levels. */
const HIGH_LEVEL = 1601;
export function listForLevel(text: string, level: number): string {
  const [high, low, more] = text.split('-');
  return low === undefined || more !== undefined ? text : level < HIGH_LEVEL ? low : high;
}

/** "what goes in=what comes out", by the first list where there are several */
export const comesOut = (text = ''): Reward[] => rewardsOf(listFor(text, 0).split('=')[1] ?? '');

// ---- By the clock

/** Flowers open in these hours, and common crackers are lit then. */
export const openHours: readonly number[] = [9, 16, 20];
/** A red packet can be opened from its hour on, for four. */
export const isPacketOpen = (hour: number, { condition }: Pick<Row, 'condition'>): boolean => Number(condition) <= hour && hour <= Number(condition) + 3;
/** A chest opens half an hour after it came. */
export const chestOpensMs = (cameMs: number): number => cameMs + 30 * 60_000;
/** Minutes of the day in which each row of a common purchase gets a further buyer. */
const buyerEvery = [15, 30, 90, 150, 240, 480];
export const buyersSinceMidnight = (row: Row, dayMs: number): number => Math.floor(dayMs / 60_000 / (buyerEvery[indexOf(row) - 1] ?? Infinity));

// ---- What recharging opens and brings, in K Xu

/** Each purchase of a subsidy asks for so much more of the day's recharge. */
export const opensSubsidy = ({ openvalue2 }: Row, recharged: number, nth: number): boolean => recharged >= nth * (Number(openvalue2) || 0);
/** A tenth of the KNB that were spent comes back. */
export const comesBack = (spent: number): number => Math.floor(spent / 10);
/** Dungeons of bosses that a day's recharge opens, and what each brings: units of experience, things and silver. */
export const rechargeBosses: Readonly<Record<number, { recharge: number; exp: number; things: number; silver: number }>> = {
  15: { recharge: 10, exp: 10, things: 1, silver: 200_000 },
  16: { recharge: 30, exp: 20, things: 2, silver: 400_000 },
  17: { recharge: 100, exp: 60, things: 6, silver: 1_200_000 },
};

/** Amounts of a day for the overlord's gear: their prizes change with the age of the server, and some begin with a rebirth. */
const overlords = { first: 331, last: 344 };
const fromRebirth: Readonly<Record<number, number>> = { 337: 18, 340: 30, 344: 24 };
export const isForOverlords = (activity: number): boolean => activity >= overlords.first && activity <= overlords.last;
export function overlordPrize(world: World, row: Row, rebirth: number): string | undefined {
  const activity = activityOf(row);
  if (!isForOverlords(activity)) return undefined;
  const table = rebirth < (fromRebirth[activity] ?? 0) ? 3 : activity - 330;
  const age = [30, 60, 120, 180, 270, Infinity].findIndex((lastDay) => world.serverDay <= lastDay) + 1;
  return world.rows<Record<string, string | undefined>>(`dailyrecharge${table}`)[age]?.[`items${indexOf(row)}`];
}

/** The gift of Mondays; those of the other weekdays follow. */
export const MONDAY = 404;
/** The gift of Mondays is silver: a fortieth of what the player's realm says. */
export function weekdayGift(world: World, row: Row, items: string, realm: number): Reward[] {
  const silver = world.rows<{ silvernum: number }>('silverrate')[realm]?.silvernum;
  const times = activityOf(row) === MONDAY ? (silver ? silver / 40 : 1_600_000) : 1;
  return rewardsOf(items).map(({ item, num }) => ({ item, num: Math.round(num * times) }));
}

// ---- What is counted

/** Kills by the kind of the boss: the second task counts the first kind, the third the next two. */
export function killsFor(task: number, [first, second, third, fourth, fifth, sixth]: readonly number[]): number {
  switch (task) {
    case 1: return 0;
    case 2: return first;
    case 3: return second + third;
    case 4: return fourth;
    default: return fifth + sixth;
  }
}

/** Gifts for draws and for a second goal: rows up to the third count liveliness, up to the seventh the day. */
export function goalsDone(
  row: Row,
  done: { todayTurnTimes: number; todayHuoYue: number; todayRecharge: number; allTurnTimes: number; allRecharge: number },
): readonly [draws: boolean, other: boolean] {
  const place = indexOf(row);
  const [draws, other] = [
    place > 7 ? done.allTurnTimes : done.todayTurnTimes,
    place > 7 ? done.allRecharge : place > 3 ? done.todayRecharge : done.todayHuoYue,
  ];
  return [place === 1 || draws >= Number(row.condition), other >= Number(row.param1)];
}

/** Exchanges of the union: of the first kind three times as many, but at the rebirths that a row names. */
export function unionTimes({ limitvalue, rank, giftcondition = '' }: Row, rebirth: number): number {
  if (!limitvalue) return -1;
  return rank !== 1 || !giftcondition || giftcondition.split('|').map(Number).includes(rebirth) ? limitvalue : 3 * limitvalue;
}

/** Places of a race that share a row: "4-10" or "1". */
export const placesOf = ({ condition = '' }: Pick<Row, 'condition'>): { from: number; to: number } => {
  const [from, to = from] = condition.split('-').map(Number);
  return { from, to };
};
/** Races in which a place asks for a recharge besides the score; in others for the score itself. */
const withRecharge: readonly number[] = [F.TREEPLANTDAY, F.BEASTKINGACT, F.CQWXACTIVE, F.CSMYACT, F.SHANHAIZHIYUE, F.LSZLACT, F.MAYDAYACT];
export const countsRecharge = ({ fun }: { fun: number }): boolean => withRecharge.includes(fun);

// ---- Digs and wheels

/** Boards of nine cells: what the next one costs after so many, KNB and experience for a missing map, and the recharge that a board asks for. */
export const digging = {
  map: 990_000_300, maps: [1, 2, 5, 8, 12, 16, 20, 25, 30], knb: 500, exp: 999,
  recharge({ condition }: Pick<Row, 'condition'>, board: number): number {
    const needs = numbersIn(condition);
    return board <= needs.length ? needs[board - 1] : needs[needs.length - 1] + 200 * (board - needs.length);
  },
} as const;

/** Wheels for keys: `condition1` says after how many spins each step ends, `items2` how much its first prize is. */
export function stepOfWheel({ condition1, items2 }: { condition1?: string; items2?: string }, spins: number): { step: number; amount: number; last: number } {
  const [ends, amounts] = [numbersIn(condition1), numbersIn(items2)];
  const at = ends.findIndex((end) => spins < end);
  const step = at < 0 || at >= amounts.length ? amounts.length : at + 1;
  return { step, amount: amounts[step - 1], last: ends[ends.length - 1] };
}

/** The overlord's pool rises with his gear: a piece in each place, and none that has a rank is below the pool. */
export function pullsPoolUp(worn: ReadonlyMap<number, { rank?: number }>, pool: number): boolean {
  let best = 0;
  for (let position = ItemPosition.ITEMPOSITION_LORDEQUIPB; position <= ItemPosition.ITEMPOSITION_PUTONGEND; position++) {
    const piece = worn.get(position);
    if (!piece || (piece.rank && piece.rank < pool)) return false;
    best = Math.max(best, piece.rank ?? 0);
  }
  return best > 0;
}

// ---- The carnival of looks

type Turn = Readonly<Record<string, number | undefined>> & { id: number };
const turnsOf = (world: World): Turn[] => Object.values(world.rows<Turn>('skinevents'));
const turnOn = (world: World, day: number): Turn | undefined => turnsOf(world).find(({ endday = 0 }) => endday >= day);

/** A thing of the first turn stands for that of the turn on this day. */
export function inTurn(world: World, item: number, day: number): number {
  const [first] = turnsOf(world);
  for (let n = 1; n <= 10; n++) if (first?.[`item${n}`] === item) return turnOn(world, day)?.[`item${n}`] || item;
  return item;
}

/** What is on sale again: four looks of an earlier turn, four of the next one, and the title of a third. */
export function onSaleAgain(world: World, turns: readonly number[], row: Row): number {
  const place = indexOf(row) - 1;
  const turn = turnsOf(world).find(({ id }) => id === turns[Math.floor(place / 4)]);
  return turn?.[`item${place === 8 ? 8 : [1, 3, 4, 10][place % 4]}`] ?? 0;
}

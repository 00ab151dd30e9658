/*
 * Builds the conditions for the first nine days of a server, seven kinds for each day. `kinds`
 * holds one function per kind that turns the day into a demand, mostly through the level expected
 * on that day. `weekCondition` gives the id from kind and day, and the rows are numbered through
 * it.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { ItemPosition } from '#game/items/ItemPosition';
import type { ConditionRow } from './conditionalunlocking';
import { jubaodingWay } from './consumerguideresource.firstweek';
import { rankFor } from './itemtype.gear';
import type { Rows } from './Tables';

const Kind = { level: 1, worn: 2, power: 9, active: 21, cauldron: 33, recharge: 37 } as const;
/**
 * The recharge asks for 10 * 100 = 1000 in `param1`, the same on each day.
 */
const perUnit = 100;
const [first, last] = [ItemPosition.ITEMPOSITION_WRISTBANDS, ItemPosition.ITEMPOSITION_WRISTBANDS + 11];

/** The level that most have on a day of the server's life. */
const levelOn = (day: number): number => 16 + 8 * day;
const words = (value: number): string => value.toLocaleString('vi-VN');
type Facts = Pick<ConditionRow, 'type' | 'desc' | 'realmjump'> & Partial<ConditionRow>;

/** What the days ask for, by their day; the next number is the next place. */
const kinds = {
  level: (day: number): Facts => ({ type: Kind.level, param1: levelOn(day), desc: `Cấp nhân vật đạt ${levelOn(day)}`, realmjump: '2|3|10', function: String(F.TIMEACTIVITIES) }),
  power: (day: number): Facts => {
    // On day 1 the level is 16 + 8 = 24 and the power 250 * 24 = 6000; on day 9 they are 88 and
    // 22,000.
    const power = 250 * levelOn(day);
    return { type: Kind.power, param1: power, desc: `Lực Chiến đạt ${words(power)}`, realmjump: '2|5|1', function: String(F.FORGE_BASE) };
  },
  active: (day: number): Facts => ({ type: Kind.active, param1: 40 + 10 * day, desc: `Sôi Nổi hôm nay đạt ${40 + 10 * day}`, realmjump: '10|500|4', function: String(F.HUOYUE) }),
  worn: (day: number): Facts => {
    // One rank behind the day's level, but not below 1.
    const rank = Math.max(1, rankFor(levelOn(day)) - 1);
    return { type: Kind.worn, param1: 6, param2: 1000 * first + last, param3: rank, desc: `Mặc 6 món bậc ${rank}`, realmjump: '2|5|9', function: String(F.PROFILE_BASE) };
  },
  cauldron: (): Facts => ({ type: Kind.cauldron, param1: 1, param2: 2, desc: 'Nhận Đỉnh Bạc', realmjump: String(jubaodingWay), function: String(F.JUBAODING) }),
  recharge: (): Facts => ({ type: Kind.recharge, param1: 10 * perUnit, desc: 'Trợ Lực hôm nay', realmjump: '8', function: String(F.YUANBAOMONEY) }),
  // The same type as `active`, 40 higher: day 1 asks for 50 there and 90 here.
  veryActive: (day: number): Facts => ({ type: Kind.active, param1: 80 + 10 * day, desc: `Sôi Nổi hôm nay đạt ${80 + 10 * day}`, realmjump: '10|500|4', function: String(F.HUOYUE) }),
};
/**
 * The order of the keys in `kinds` sets the ids. A kind added at the end leaves day 1 as it is but
 * moves the ids of later days.
 */
const names = Object.keys(kinds) as (keyof typeof kinds)[];
const mostDays = 9;

/**
 * Days count from 1. `power` on day 2 is 7 * 1 + 1 = 8 behind the first id.
 */
export const weekCondition = (kind: keyof typeof kinds, day: number): number => numbers.firstWeek.other + names.length * (day - 1) + names.indexOf(kind);

export const rows: Rows<ConditionRow> = Object.fromEntries(Array.from({ length: mostDays }, (_, i) => i + 1).flatMap((day) => names.map((kind): [number, ConditionRow] => {
  const id = weekCondition(kind, day);
  // The kind's own facts come last, so they replace the zeros and the empty `function`.
  return [id, { id, param1: 0, param2: 0, param3: 0, isfightcon: 0, function: '', ...kinds[kind](day) }];
})));

import { numbersFrom } from '#engine/counts';
import { num, table } from '#game/data/table';

/** The road among the types of dungeons. */
export const ROAD = 8;

/** What the road holds ready for each hour, by the highest floor that was won. */
export const roadHours = table('roadtodeitytime', { id: num, exp: num, diamonds: num });
/** The prizes of every third floor: 10 x page + place. */
export const bigPrizes = table('roadtodeityprize', { id: num, itemtype: num, itemnum: num, needfloor: num });

export const PER_PRIZE = 3;
const PER_PAGE = 5;
/** The key of a big prize, counted from 1. */
export const prizeKey = (prize: number): number => 10 * Math.ceil(prize / PER_PAGE) + ((prize - 1) % PER_PAGE) + 1;
export const placesOnPage = numbersFrom(1, PER_PAGE);
/** Whether a mask marks a place of the page, from 1. */
export const isTaken = (mask: number, place: number): boolean => (mask & (1 << (place - 1))) > 0;

export const DHTowerConst = {
  ZLId: 960_000_951,
  ZLMaxLev: 4,
  /** Tokens from each level of the pass to the next. */
  ZLNeedNum: [98, 98, 128, 158],
  ZLMaxBuyNum: 4,
  /** In percent: KNB and shards from the first level on, then by level what grows by the hour. */
  ZLLevBonus: [[50, 50], [15, 15], [25, 25], [35, 35]],
  ZLBuyPrice: 50,
  ZLBuyAward: ['960000951*98', '5*9800'],
  /** What lies aside: shards and KNB. */
  lossItem: [960_001_003, 5],
  ZLGiftId: 401,
} as const;
/** What the road holds is told in tenths. */
export const TENTHS = 10;

/** What is asked for by the road's own request. */
export const RoadAct = { query: 1, bigPrize: 2, saved: 3, time: 4, raise: 5 } as const;

/** By how much the pass raises the KNB and the shards that a won floor lays aside. */
export const asideBonus = (pass: number): readonly [knb: number, shards: number] => (pass ? DHTowerConst.ZLLevBonus[0] : [0, 0]);
/** By how much the pass raises what grows by the hour. */
export const hourBonus = (pass: number): number => (pass > 1 ? DHTowerConst.ZLLevBonus[pass - 1][0] : 0);
/** No more hours than this are kept. */
export const MOST_HOURS = 24;
/** The ranking of the climbers. */
export const ROAD_RANKING = 152;

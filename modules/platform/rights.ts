import { bitOf } from '#game/activity/words';
import { bandOf, type Standing } from '#game/channel/standing';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { PlatFormStringTable as T } from './PlatFormStringTable';

/**
 * The rights of all channels. A row whose id is a multiple of 100 is a right, a tab of its window; those behind it are its gifts.
 * `index` is what a gift is claimed by, of a sign-in what a day costs that was missed; `desc` of a right is its name, where it has one of its own.
 */
export const rights = table('platformright', {
  id: num,
  platid: num,
  type: num,
  contenttype: maybeNum,
  fun: maybeNum,
  rank: maybeNum,
  infobtn: maybeText,
  infolabel: maybeText,
  infovip: maybeNum,
  infomodel: maybeText,
  items: maybeText, index: maybeNum, openvalue: maybeNum, desc: maybeText, contentvalue: maybeText,
});
export type RightRow = NonNullable<ReturnType<typeof rights.row>>;

export const PlatFormRightType = {
  /** Gifts for the member's level. */
  RIGHT_TYPE_1: 1,
  /** For the role's level. */
  RIGHT_TYPE_3: 3,
  /** More experience, by the band of the member's level. */
  RIGHT_TYPE_4: 4,
  /** Signing in, a gift for each day of the month. */
  RIGHT_TYPE_5: 5,
  /** A title. */
  RIGHT_TYPE_6: 6,
  /** For the super player's level. */
  RIGHT_TYPE_11: 11,
  RIGHT_TYPE_12: 12,
  /** For playing in the desktop client. */
  RIGHT_TYPE_100: 100,
  /** From here on: rights of the Qelo platform. */
  RIGHT_TYPE_201: 201,
  CONTENT_TYPE_5: 5,
  CONTENT_TYPE_19: 19,
  /** Gifts for a band of the member's levels: `index` is the band. */
  CONTENT_TYPE_20: 20,
} as const;
const R = PlatFormRightType;

export const isQelo = (type: number): boolean => type >= R.RIGHT_TYPE_201;
export const isHead = ({ id }: RightRow): boolean => id % 100 === 0;
export const headOf = ({ id }: RightRow): number => id - (id % 100);

// Each right is asked for and claimed by a message of its own; the answer to both bears the number of the question.
const FIRST_MESSAGE = 1000;
export const getQueryMsgIDByRightType = (type: number): number => FIRST_MESSAGE + 2 * type;
export const getAwardMsgIDByRightType = (type: number): number => getQueryMsgIDByRightType(type) + 1;
export const getRightTypeByQueryMsgID = (message: number): number => (message - FIRST_MESSAGE) / 2;
export const isAward = (message: number): boolean => message % 2 === 1;

/** The value that a claim sends, and by which the server remembers it. There is one title: it needs none. */
export function claimValue({ id, type, contenttype, index = 0, openvalue = 0 }: RightRow): number {
  if (type === R.RIGHT_TYPE_5) return id % 100;
  if (type === R.RIGHT_TYPE_6) return 0;
  return Number(contenttype) === R.CONTENT_TYPE_20 ? openvalue : index;
}

/** Thirty gifts stand in the first number of an answer, further ones in the second. A month of days needs 31. */
export function isTaken(row: RightRow, [first, second]: readonly number[]): boolean {
  const value = claimValue(row);
  // These are single gifts: any state but 0 means that they were taken.
  if (row.type === R.RIGHT_TYPE_6 || row.type === R.RIGHT_TYPE_100) return first !== 0;
  return row.type === R.RIGHT_TYPE_5 || value <= 30 ? bitOf(first, value - 1) === 1 : bitOf(second, value - 31) === 1;
}

/** Why a gift cannot be had; `today` is the day of the month. */
export function rightRefusal(row: RightRow, { level, member, superPlayer, isDesktop }: Standing, today: number): string | undefined {
  const { type, openvalue = 0, index = 0 } = row;
  const unless = (isMet: boolean, words: string): string | undefined => (isMet ? undefined : words);
  switch (type) {
    case R.RIGHT_TYPE_3: return unless(level >= openvalue, T.NEED_TIPS_STRING);
    case R.RIGHT_TYPE_4: return unless(bandOf(member) === index, T.NEED_VIP_STRING);
    case R.RIGHT_TYPE_5: return isDesktop ? unless(dayOf(row) <= today, T.NEED_TIPS_STRING) : T.needsMiniClient;
    case R.RIGHT_TYPE_11: case R.RIGHT_TYPE_12: return unless(superPlayer >= openvalue, T.NEED_VIP_STRING);
    case R.RIGHT_TYPE_100: return unless(isDesktop, T.NEED_WEIDUAN_STRING);
    case R.RIGHT_TYPE_1: case R.RIGHT_TYPE_6: return unless(member >= openvalue, T.NEED_VIP_STRING);
    // What others ask for their channels know.
    default: return isQelo(type) ? unless(member >= openvalue, T.NEED_VIP_STRING) : undefined;
  }
}

/** The day of the month that a gift for signing in belongs to. */
const dayOf = (row: RightRow): number => row.id % 100;
export const isLate = (row: RightRow, today: number): boolean => row.type === R.RIGHT_TYPE_5 && dayOf(row) < today;
/** What it costs to sign in for a day that was missed. */
export const makeUpPrice = (row: RightRow, today: number): number => (isLate(row, today) ? row.index ?? 0 : 0);

/** The server counts days by its own zone, months from 1. */
export const getDaysForMonth = ({ year, month }: { year: number; month: number }): number => new Date(Date.UTC(year, month, 0)).getUTCDate();

import { Common } from '#game/Common';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import type { CommonActivityMainData } from './CommonActivityMainData';

const WITHOUT_TIME = 1;
/** What goes on for ten years has no end that anybody waits for. */
const FOR_GOOD = 3650 * DAY_MS;

/** Whether somebody is told how long it is until then, in milliseconds. */
export const isToldLeft = (ms: number): boolean => ms > 0 && ms < FOR_GOOD;

/** For a content that itself tells how long it still runs, in these words or its own. */
export const untilEnd = (words = 'HĐ còn: %1') => ({ endTime }: { endTime: number }): readonly [number, string] => [endTime, words];

/** How long it is until then, in words for players; nothing once it is past. */
export function leftUntil(endTime: number, words: string = ActivitiesStringTable.timeLeft): string {
  const left = endTime - Common.timMgr.serverTime;
  return isToldLeft(left) ? StringUtils.format(words, TimeUtils.timeSecTostring(Math.ceil(left / 1000))) : '';
}

/** How long an activity still runs. */
export function timeLeft(record: CommonActivityMainData): string {
  const [endTime, words] = record.content.banner?.time?.(record) ?? [record.endTime];
  return leftUntil(endTime, words);
}

/** The same on its banner, or on a list or a shop without one: there its table may leave the time out. Pages with a countdown of their own always show it. */
export const toldTimeLeft = (record: CommonActivityMainData): string => (record.timetype === WITHOUT_TIME ? '' : timeLeft(record));

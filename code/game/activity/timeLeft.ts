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

/** How long an activity still runs, as players read it; nothing once it has ended. */
export function timeLeft(record: Pick<CommonActivityMainData, 'endTime'> & Partial<CommonActivityMainData>): string {
  const [endTime, words] = record.content?.time?.(record as CommonActivityMainData) ?? [record.endTime, ActivitiesStringTable.timeLeft];
  const left = endTime - Common.timMgr.serverTime;
  return isToldLeft(left) ? StringUtils.format(words, TimeUtils.timeSecTostring(Math.ceil(left / 1000))) : '';
}

/** The same on its banner, or on a list or a shop without one: there its table may leave the time out. Pages with a countdown of their own always show it. */
export const toldTimeLeft = (record: CommonActivityMainData): string => (record.timetype === WITHOUT_TIME ? '' : timeLeft(record));

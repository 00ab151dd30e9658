import { Common } from '#game/Common';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';
import type { CommonActivityMainData } from './CommonActivityMainData';

const WITHOUT_TIME = 1;

/** The time that an activity still runs; nothing once it has ended, or where its time is not told. */
export function timeLeft({ endTime, timetype }: Pick<CommonActivityMainData, 'endTime' | 'timetype'>): string {
  const seconds = Math.ceil((endTime - Common.timMgr.serverTime) / 1000);
  const isTold = timetype !== WITHOUT_TIME && seconds > 0 && seconds < Infinity;
  return isTold ? StringUtils.format(ActivitiesStringTable.TIME_MODELS[0], TimeUtils.timeSecTostring(seconds)) : '';
}

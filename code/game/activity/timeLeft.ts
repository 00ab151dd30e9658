import { Common } from '#game/Common';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActivitiesStringTable } from './ActivitiesStringTable';

const WITHOUT_TIME = 1;

/** How long an activity still runs, as players read it; nothing once it has ended, or where its time is not told. */
export function timeLeft({ endTime, timetype }: { endTime: number; timetype: number }): string {
  const seconds = Math.ceil((endTime - Common.timMgr.serverTime) / 1000);
  const isTold = timetype !== WITHOUT_TIME && seconds > 0 && seconds < Infinity;
  return isTold ? StringUtils.format(ActivitiesStringTable.TIME_MODELS[0], TimeUtils.timeSecTostring(seconds)) : '';
}

import { Common } from '#game/Common';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { holidays } from './missed';

/** What was missed has a window of its own today. */
export function isHoliday(): boolean {
  const now = Common.timMgr.serverTime;
  return holidays
    .rows()
    .some(({ start, end }) => now >= TimeUtils.millSecondByTimeString(start, 'YYMMDD') && now < TimeUtils.millSecondByTimeString(end, 'YYMMDD') + DAY_MS);
}

import { Logics } from '#game/Logics';
import { TimeUtils } from '#game/utils/TimeUtils';

/** Kill times are written YYYYMMDDhhmmss. */
const TO_SECONDS = 6;

/** When a boss that was killed comes back, in server time; 0 when that is not known. */
export function bossReturn(monsterId: number): number {
  const time = Logics.commonLogic.killBossTime?.[monsterId];
  return time ? TimeUtils.millSecondByTimeString(time, TO_SECONDS) : 0;
}

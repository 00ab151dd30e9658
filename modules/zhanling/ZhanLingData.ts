import { assign } from '#engine/assign';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';

/** The EXP pass as the server tells it. */
export class ZhanLingData {
  openTime = 0;
  endTime = 0;
  zhanLingLev = 0;
  zhanLingExperience = 0;
  /** A bit for each gift taken: free ones, and those of the pass. */
  zhanLingLowCode = 0;
  zhanLingHighCode = 0;
  hasBuyHighLevZhanLing = false;

  /** "first day, last day, level, EXP, free gifts taken, gifts of the pass taken, bought" */
  static fromArray([first, last, level, exp, low, high, bought]: readonly (string | number)[]): ZhanLingData {
    return assign(new ZhanLingData(), {
      openTime: TimeUtils.millSecondByTimeString(first, 'YYYYMMDD'), endTime: TimeUtils.millSecondByTimeString(last, 'YYYYMMDD') + DAY_MS,
      zhanLingLev: Number(level),
      zhanLingExperience: Number(exp) || 0,
      zhanLingLowCode: Number(low),
      zhanLingHighCode: Number(high),
      hasBuyHighLevZhanLing: Number(bought) === 1,
    });
  }
}

/** What was done of a task today, and for how much of it the EXP was taken. */
export interface TaskDone {
  completedTimes: number;
  hasLingQuTimes: number;
}

/*
 * Puts the assistant's window into states that are hard to reach by playing, by writing the
 * module's fields and the published values directly. Each state is a function to be run before the
 * window is looked at.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { helperModule } from './HelperModule';

const DAY_MS = 86_400_000;

/** How else its screens may stand: what was bought, until when, and for how many more days it serves. */
export const states: ScreenStates = {
  HelperView: {
    'he never had it': () => bought(0, 0, -1),
    'it has ended': () => bought(3, 20_260_301_120_000, -1),
    'it serves some days more': () => bought(3, 20_260_301_120_000, 2),
    'at its last level': () => bought(7, 20_991_231_000_000, 9),
    'it is at work': () => {
      bought(2, 20_991_231_000_000, 19);
      Reflect.set(Logics.driverLogic, 'by', 'assistant');
    },
  },
};

/**
 * The days count from the server's present time, and a negative number means expired. They are
 * independent of endDate, so the assistant can still serve after the bought time has ended.
 */
function bought(buyTimes: number, endDate: number, days: number): void {
  assign(helperModule, { buyTimes, endDate, isGet: false });
  samplePublished({ helperEndTime: Common.timMgr.serverTime + days * DAY_MS, isExpireHelper: days < 0 });
}

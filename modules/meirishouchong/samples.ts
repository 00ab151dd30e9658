/*
 * Supplies a further state for the activity's list screen. A module of its own gets made-up counts
 * for both helps, and its first occasion works out what can be gained before it is handed over as
 * the screen's data.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { MeiRiShouChongModule } from './MeiRiShouChongModule';

/** How else its screens may stand. */
export const states: ScreenStates = {
  ActivityListView: {
    'he has helped on three days, and once with much': () => {
      const own = new MeiRiShouChongModule();
      own.actTypeInfo = { 1: { signDays: 3, dragonType: 2, mask: 0b11, todayMask: 0 }, 2: { signDays: 1, dragonType: 4, mask: 0, todayMask: 0 } };
      const [data] = own.occasions;
      data.checkRewardCanGain();
      return { data };
    },
  },
};

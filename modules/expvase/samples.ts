import type { ScreenStates } from '#game/ui/screenSamples';
import { expVaseModule } from './ExpVaseModule';

/** How else it may stand. */
export const states: ScreenStates = {
  ExpVaseView: {
    'it is full': () => void (expVaseModule.expBottleInfo = { sum: 3, killNum: 10, max: 5 }),
    'it was opened for the last time today': () => void (expVaseModule.expBottleInfo = { sum: 0, killNum: 10, max: 5 }),
  },
};

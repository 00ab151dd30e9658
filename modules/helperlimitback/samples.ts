import { assign } from '#engine/assign';
import type { ScreenStates } from '#game/ui/screenSamples';
import { helperLimitBackModule } from './HelperLimitBackModule';

/** How else its screens may stand. */
export const states: ScreenStates = {
  HelperLimitBackDialog: {
    'he has no assistant': () => void assign(helperLimitBackModule, { endDate: 0 }),
    'it is taken': () => void assign(helperLimitBackModule, { endDate: 20_260_401, otherGetDate: 20_260_311 }),
  },
};

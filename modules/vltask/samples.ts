import { assign } from '#engine/assign';
import { module } from './EyeryDayTaskModule';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else they may stand. */
export const states: ScreenStates = {
  VLTaskView: {
    'a task in hand': () => void assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 3, maxkill: 10, vipgetnum: 0 }),
    'its monsters killed': () => void assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 10, maxkill: 10, expboolnum: 500 }),
  },
};

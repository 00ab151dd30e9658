import { assign } from '#engine/assign';
import { module } from './SevenDayLuxGiftModule';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { SevenDayLuxGiftRender: sample(() => ({ id: 2, data: { showitem: '980000930*3', items: '980000930*3' } })) };

/** How else they may stand. */
export const states: ScreenStates = {
  SevenDayLuxGiftView: {
    'the second gift waits': () => void assign(module, { checkCanGain: (day: number) => day === 2 }),
    'what there is by now is taken': () => void assign(module, { checkCanGain: () => false, checkHasGain: (day: number) => day <= 3 }),
  },
};

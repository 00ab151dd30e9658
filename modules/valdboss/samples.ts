import { assign } from '#engine/assign';
import { valdBossModule } from './ValdBossModule';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else they may stand. */
export const states: ScreenStates = {
  ValdBottleView: {
    'a round begins': () => void assign(valdBossModule, { isOpen: true, isCounted: true, boxMask: 0, isSelect: false }),
    'two bottles are open': () => void assign(valdBossModule, { isOpen: true, isCounted: true, boxMask: 0x21, isSelect: false }),
  },
};

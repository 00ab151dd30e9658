import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else they may stand. */
export const states: ScreenStates = {
  RemindPackageView: {
    'he has keys': () => void Reflect.defineProperty(Logics.itemLogic, 'cellsAtHand', { value: 3, configurable: true, enumerable: true }),
  },
};

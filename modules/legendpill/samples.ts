/*
 * Supplies a sample of the pill screen in which fire has the most pills eaten and is the element
 * shown first.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { legendPillModule } from './LegendPillModule';

/** How else its screens may stand. */
export const states: ScreenStates = {
  LegendPillView: {
    'of fire he has eaten most': () => {
      // Writes the field by its name, which the compiler does not check: a renamed field would go
      // unnoticed here.
      Reflect.set(legendPillModule.pills, 'owned', { 1: { star: 0, eaten: 0 }, 2: { star: 3, eaten: 17 }, 3: { star: 1, eaten: 4 } });
      return { data: { slot: 2 } };
    },
  },
};

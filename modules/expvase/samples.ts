/*
 * Sets a full bottle by hand, with three claims left or none, to show both states of the view.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { expVaseModule } from './ExpVaseModule';

function fill(sum: number): void {
  expVaseModule.expBottleInfo = { sum, killNum: 10, max: 5 };
  // Dots are recounted after the change, since the view's bubbles read them.
  expVaseModule.dots.count();
}

/** How else it may stand. */
export const states: ScreenStates = {
  ExpVaseView: {
    'it is full': () => fill(3),
    'it was opened for the last time today': () => fill(0),
  },
};

import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How its screens may stand besides: two single passes cost less than the bundle of all. */
export const states: ScreenStates = {
  ZhanlingFlyDialog: { 'he lacks two passes': () => void assign(Logics.funnyActLogic, { getDirectNum: () => 3 }) },
};

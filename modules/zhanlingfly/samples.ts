import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';

const bought = (count: number) => (): void => void assign(Logics.funnyActLogic, { getDirectNum: () => count });

/** How its screens may stand besides: the bundle costs less than three passes, and more than two. */
export const states: ScreenStates = { ZhanlingFlyDialog: { 'he lacks three passes': bought(2), 'he lacks two passes': bought(3) } };

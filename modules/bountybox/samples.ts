import { assign } from '#engine/assign';
import type { ScreenStates } from '#game/ui/screenSamples';
import { bountyBoxModule } from './BountyBoxModule';

/** How else it may stand. */
export const states: ScreenStates = {
  BountyBoxView: { 'he has opened some': () => void assign(bountyBoxModule, { openTimes: 27 }) },
};

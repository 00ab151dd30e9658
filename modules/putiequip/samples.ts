import { theirGear } from '#game/player/samplePlayer';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How its screens may stand besides. */
export const states: ScreenStates = { PutiEquipView: theirGear };

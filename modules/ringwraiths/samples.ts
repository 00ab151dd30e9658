import { theirGear } from '#game/player/samplePlayer';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  RingWraithsEquipActiveDialog: sample(() => 480),
};

/** How else they may stand. */
export const states: ScreenStates = { RingWraithsEquipView: theirGear };

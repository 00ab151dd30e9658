/*
 * Supplies sample data for this feature's screens, the dialog's sample being 480.
 */
import { listOf } from '#engine/counts';
import { theirGear } from '#game/player/samplePlayer';
import { sampleBare, samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  RingWraithsEquipActiveDialog: sample(() => 480),
};

/** How else they may stand. */
export const states: ScreenStates = {
  RingWraithsEquipView: {
    ...theirGear,
    'he wears nothing, and two places are open': () => {
      sampleBare();
      // The condition holds for 0 and 1 alone, so two of seven places are open.
      samplePublished({ ringWraithsLock: listOf(7, (i) => i < 2) });
    },
  },
};

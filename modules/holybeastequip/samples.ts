/*
 * Stages the beast screen opened at its last place, after sampleTakenOff was called for that place
 * and the sample role published at realm level 1.
 */
import { samplePublished, sampleTakenOff } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './index';

/** How its screens may stand besides. */
export const states: ScreenStates = {
  HolyBeastEquipView: {
    'a link leads to a beast that is closed': () => {
      const slot = module.positions.at(-1)!;
      sampleTakenOff(slot);
      samplePublished({ realmlevel: 1 });
      return { data: { slot } };
    },
  },
};

/*
 * Adds a sample state for the heroes' page: the second piece is taken off and the page opens at
 * the first hero.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import { sampleTakenOff } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

const { ITEMPOSITION_FENGSHENEQUIP_BEGIN: first } = ItemPosition;

/** How its screens may stand besides. */
export const states: ScreenStates = {
  FengShenEquipView: {
    'the second piece is missing': () => {
      sampleTakenOff(first + 1);
      return { data: { slot: first } };
    },
  },
};

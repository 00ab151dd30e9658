/*
 * Adds a state in which nothing is worn and the pack alone lets the first listed rune rise.
 */
import { typesOf } from '#game/items/anyPieces';
import { Item } from '#game/items/Item';
import { sampleBare, samplePack } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { askedFor, runes } from './targets';

/** How else they may stand. */
export const states: ScreenStates = {
  MoWuEquipAdvanceView: {
    'a rune may rise, and others may pay for it': () => {
      const [first] = runes.groups[0].entries[0].rows;
      sampleBare();
      // The rune that rises comes first, then one of each type that may pay.
      samplePack(...[first.source, ...typesOf(askedFor(first)!)].map((type) => Item.fromTypeId(type, 1)));
    },
  },
};

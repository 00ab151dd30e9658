import { ItemPosition } from '#game/items/ItemPosition';
import { firstPieceOf } from '#game/items/places';
import { samplePublished, sampleWorn } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './JinShenEquipModule';

const FIRST = ItemPosition.ITEMPOSITION_DEPUTYBODYEQUIPB;
/** The rank of the first piece that can be fused; their types count on by rank. */
const FUSED_FROM = 20;

/** How else its screens may stand. */
export const states: ScreenStates = {
  JinShenEquipView: {
    'a piece is just good enough to be fused': () => sampleWorn(FIRST, firstPieceOf(FIRST) + FUSED_FROM - 1),
    'the first body has grown, the second begins': () => {
      Reflect.set(module.bodies, 'owned', { 1: { star: 27, eaten: 6 }, 2: { star: 4, eaten: 3 } });
      samplePublished({ jinShenInfo: { qLevel: 27, bLevel: 4, zLevel: 0, xLevel: 0, qPellelt: 6, bPellelt: 3, zPellelt: 0, xPellelt: 0 } });
    },
  },
};

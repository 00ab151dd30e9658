import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './JinShenEquipModule';

/** How else its screens may stand. */
export const states: ScreenStates = {
  JinShenEquipView: {
    'the first body has grown, the second begins': () => {
      Reflect.set(module.bodies, 'owned', { 1: { star: 27, eaten: 6 }, 2: { star: 4, eaten: 3 } });
      samplePublished({ jinShenInfo: { qLevel: 27, bLevel: 4, zLevel: 0, xLevel: 0, qPellelt: 6, bPellelt: 3, zPellelt: 0, xPellelt: 0 } });
    },
  },
};

import { samplePublished } from '#game/ui/sampleRole';
import { Sum } from '#game/looks/Collected';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How its screens may stand besides. */
export const states: ScreenStates = {
  ShanhaiAttrDialog: {
    'the season has brought something': () =>
      samplePublished({
        shanhaiProAttr: new Sum((total) => total.addPropertyByObject({ atk: 1200, def: 3400, life: 56_000 })),
        shanhaiProPre: 7,
      }),
  },
};

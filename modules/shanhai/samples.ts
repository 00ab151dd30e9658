import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { Sum } from '#game/looks/Collected';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How its screens may stand besides. */
export const states: ScreenStates = {
  ShanhaiAttrDialog: {
    'the season has brought something': () =>
      void assign(Logics.commonLogic, {
        shanhaiProAttr: new Sum((total) => total.addPropertyByObject({ atk: 1200, def: 3400, life: 56_000 })),
        shanhaiProPre: 7,
      }),
  },
};

/*
 * Offers named states of the lords' view by writing straight into the module, with no server
 * asked. A life of 1 in 1000 is rounded up and reads 1%.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import type { ScreenStates } from '#game/ui/screenSamples';
import { legendaryLordModule } from './LegendaryLordModule';
import { lords, lordState } from './lords';

/** How else its screens may stand. */
export const states: ScreenStates = {
  LegendaryLordView: {
    'both were felled': () => {
      const names = ['Mộc Thanh Y', 'Lạc Vân Hàn'];
      // The map's keys are the lords' ids, which start at 1.
      Reflect.set(legendaryLordModule, 'states', new Map(names.map((killName, i) => [i + 1, lordState.make({ id: i + 1, killName })])));
      // Worked out at each call, so the return stays 17 minutes ahead of the server's clock.
      assign(legendaryLordModule, { returnOf: () => Common.timMgr.serverTime + 17 * 60_000 });
    },
    'one of them has hardly any life left': () =>
      void Reflect.set(legendaryLordModule, 'life', { life: 1, maxLife: 1000, monsterId: lords.rows()[0].monsterB }),
  },
};

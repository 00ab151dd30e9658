import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';
import { factionVieModule as module } from './FactionVieModule';

/** How else it may stand. */
export const states: ScreenStates = {
  FactionVieView: {
    'a guild holds the lands': () => {
      const { profileLogic } = Logics;
      const best = [[501, 'Mộc Thanh Y'], [502, 'Diệp Cô Tinh'], [503, 'Lạc Vân Hàn']] as const;
      const known = best.map(([playerId, szName]) => [playerId, { playerId, szName, gangName: 'LạcHồng', profession: 21 }]);
      Reflect.set(profileLogic, 'otherPlayerBaseInfo', { ...profileLogic.otherPlayerBaseInfo, ...Object.fromEntries(known) });
      assign(module, { teamArr: best.map(([id]) => id) });
    },
  },
};

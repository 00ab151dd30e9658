/*
 * Puts the contest's screen into two further states, a fight under way and lands already held, by
 * writing straight into the shared event, module and profiles without asking a server.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';
import { factionVieModule as module } from './FactionVieModule';

/** How else it may stand. */
export const states: ScreenStates = {
  FactionVieView: {
    'the guilds contend': () => void Reflect.set(module.event, 'told', { state: 3, endsAtMs: Common.timMgr.serverTime + 754_500, points: 0, taken: 0 }),
    'a guild holds the lands': () => {
      const { profileLogic } = Logics;
      const best = [[501, 'Mộc Thanh Y'], [502, 'Diệp Cô Tinh'], [503, 'Lạc Vân Hàn']] as const;
      const known = best.map(([playerId, szName]) => [playerId, { playerId, szName, gangName: 'LạcHồng', profession: 21 }]);
      // The three are laid over the profiles already known, so other players stay.
      Reflect.set(profileLogic, 'otherPlayerBaseInfo', { ...profileLogic.otherPlayerBaseInfo, ...Object.fromEntries(known) });
      // The places take the same three ids, so each one finds its profile.
      assign(module, { teamArr: best.map(([id]) => id) });
    },
  },
};

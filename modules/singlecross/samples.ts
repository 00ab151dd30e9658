/*
 * Supplies example data for the duel's screens: what a dialog or row is given, and further states
 * by name. States write straight into the shared module and logics, and those of the result dialog
 * also return its data, true for a win.
 */
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { type Champion, singleCrossModule as module } from './SingleCrossBattleModule';

/**
 * A pair of season and champion, ready for `new Map`; `[1]` takes the champion alone.
 */
const champion = (season: number, playerId: number, name: string, score: number): [number, Champion] => [season, { season, playerId, name, score }];

export const samples = {
  SingleCrossBattleResultDialog: sample(() => true),
  SingleCrossFameRender: sample(() => champion(2, 7, 'Mộc Thanh Y', 2140)[1]),
};

/** How else they may stand. */
export const states: ScreenStates = {
  SingleCrossBattleResultDialog: {
    'on the battlefield': () => {
      // The dialog reads this when it is enabled, so it has to be set before.
      Reflect.set(module.fight, 'isIn', true);
      return true;
    },
    'lost': () => {
      assign(module, { lastScoreChangeValue: -15 });
      return false;
    },
    'in the highest grade': () => {
      assign(module, { seasonScore: 99_000, lastScoreChangeValue: 20 });
      return true;
    },
  },
  SingleCrossFameView: {
    'after two seasons': () => {
      assign(module, { champions: new Map([champion(1, 7, 'Lan', 2140), champion(2, 8, 'Mai', 2260)]), lastTop: [7, 8] });
      const { profileLogic } = Logics;
      assign(profileLogic, { otherPlayerBaseInfo: { 7: { szName: 'Lan' }, 8: { szName: 'Mai' } } as never });
    },
  },
};

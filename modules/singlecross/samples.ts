import { singleCrossModule } from './SingleCrossBattleModule';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  SingleCrossBattleResultDialog: sample(() => true),
  SingleCrossFameRender: sample(() => ({ season: 2, playerId: 7, name: 'Mộc Thanh Y', score: 2140 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  SingleCrossBattleResultDialog: {
    'on the battlefield': () => {
      Reflect.set(singleCrossModule.fight, 'isIn', true);
      return true;
    },
  },
};

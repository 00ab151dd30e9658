import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { realmFlyModule } from './RealmFlyModule';

export const samples = {
  RealmflyRender: sample(() => 1),
};

/** How else they may stand. */
export const states: ScreenStates = {
  RelamflyView: {
    'each attribute has other points, six are free': () =>
      void Object.assign(realmFlyModule, { base: 100, distributionPoint: 6, Distribution: [11, 22, 33, 44, 55], WillDistribution: [0, 0, 0, 0, 0] }),
  },
};

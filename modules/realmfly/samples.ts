/*
 * Gives the ascension screens something to show: the row gets attribute 1, and the page's other
 * state puts 6 free points and attribute values from 111 to 155 over the module's own.
 */
import { assign } from '#engine/assign';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { realmFlyModule } from './RealmFlyModule';

export const samples = {
  RealmflyRender: sample(() => 1),
};

/** How else they may stand. */
export const states: ScreenStates = {
  RelamflyView: {
    'each attribute has other points, six are free': () =>
      void assign(realmFlyModule, { distributionPoint: 6, getAttrNumBytype: (type: number) => 100 + 11 * type }),
  },
};

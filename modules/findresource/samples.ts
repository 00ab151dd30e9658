import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { findResourceModule } from './FindResourceModule';

const row = { id: 11, name: 'Vào Mộng', item: '960000010*1', yb: 20, needitem: 980000207 };
export const samples = { FindResourceRender: sample(() => row), FindResourceBuyDialog: sample(() => ({ row, way: 2 })) };

/** How else they may stand. */
export const states: ScreenStates = {
  FindResourceBuyDialog: {
    'he missed some': () => {
      Reflect.set(findResourceModule, 'activityInfos', { [row.id]: { uncompleteTimes: 6, hasGain: 1 } });
      return { row, way: 2 };
    },
  },
};

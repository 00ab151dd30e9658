import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { PyramidContent } from './contents';

const pyramid = () => sampleActivity(GameFunNumber.ZMKH, PyramidContent.board);

/** What its screens are opened with where all are shown in turn. */
export const samples = { PyramidView1: sample(() => ({ data: pyramid() })) };

/** How else they may stand. */
export const states: ScreenStates = {
  PyramidView1: {
    'two cells of the third layer are open': () => {
      const data = assign(pyramid(), { item: '980000930', myvalue: 3, myvalue2: 0b1010, canGainCount: 2 });
      Object.assign(data.rewards()[0], {
        items1: listOf(7, (i) => `980000930*${i + 2}`).join('|'),
        itemsStr: listOf(28, (i) => `980000715*${i + 1}`).join(),
      });
      return { data };
    },
  },
};

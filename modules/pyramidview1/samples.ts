import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { PyramidContent } from './contents';

const pyramid = () => sampleActivity(GameFunNumber.ZMKH, PyramidContent.board);

/** What its screens are opened with where all are shown in turn. */
export const samples = { PyramidView1: sample(() => ({ data: pyramid() })) };

/** The player stands in a layer, some of whose cells are open; so many layers tell a price. */
const at = (layer: number, opened: number, priced = 7) => () => {
  const data = assign(pyramid(), { item: '980000930', myvalue: layer, myvalue2: opened, canGainCount: 2 });
  Object.assign(data.rewards()[0], {
    items1: listOf(priced, (i) => `980000930*${i + 2}`).join('|'),
    itemsStr: listOf(28, (i) => `980000715*${i + 1}`).join(),
  });
  return { data };
};

/** How else they may stand. */
export const states: ScreenStates = {
  PyramidView1: {
    'two cells of the third layer are open': at(3, 0b1010),
    'the top is open': at(7, 1),
    'no price is told for his layer': at(6, 0, 5),
  },
};

import { TASKS } from '#game/activity/festivalTrees';
import { FestivalContent } from '#game/activity/festivals';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { TreeContent } from './contents';

const draws = () => sampleActivity(GameFunNumber.TREEPLANTDAY, TreeContent.draws);

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  TreePlantDayAwardRender1: sample(() => draws().rewards()[0].line()),
  TreePlantDayAwardView: sample(() => ({ data: draws() })),
  TreePlantDayHyView: sample(() => ({ data: sampleActivity(GameFunNumber.TREEPLANTDAY, FestivalContent.tree) })),
};

/** A tree of four sizes, each of which takes ten more. */
const tree = (process: number) => () => {
  const fun = GameFunNumber.TREEPLANTDAY;
  const data = sampleActivity(fun, FestivalContent.tree);
  for (let index = 4; index <= TASKS + 4; index++)
    data.fromConfig({ fun, id: 30_400 + index, num: 1, condition: `${10 * Math.max(1, index - TASKS)}`, items: '960000010*5' } as never);
  return { data: Object.assign(data, { process, processMask: 1 }) };
};

/** How else they may stand. */
export const states: ScreenStates = { TreePlantDayHyView: { 'the tree has grown twice': tree(25), 'the tree is fully grown': tree(40) } };

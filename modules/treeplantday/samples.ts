import { FestivalContent } from '#game/activity/festivals';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { TreeContent } from './contents';

const draws = () => sampleActivity(GameFunNumber.TREEPLANTDAY, TreeContent.draws);

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  TreePlantDayAwardRender1: sample(() => draws().rewards()[0].line()),
  TreePlantDayAwardView: sample(() => ({ data: draws() })),
  TreePlantDayHyView: sample(() => ({ data: sampleActivity(GameFunNumber.TREEPLANTDAY, FestivalContent.tree) })),
};

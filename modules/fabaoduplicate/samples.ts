import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { ladderContent } from './ladders';

export const samples = {
  FaBaoDuplicatePanel: sample(() => ({ data: sampleActivity(F.FABAO_DUPLICATE, ladderContent, { infotype: 0 }) })),
  FaBaoDuplicateRender: sample(() => ({ fun: F.FABAO_DUPLICATE, stage: 1 })),
};

import { FestivalContent } from '#game/activity/festivals';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  WyHappyWbView: sample(() => ({ data: sampleActivity(GameFunNumber.MAYDAYACT, FestivalContent.board) })),
};

import { sampleActivity } from '#game/activity/sampleActivity';
import { WheelContent } from '#game/activity/wheels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  BeastKingTurnView: sample(() => ({ data: sampleActivity(GameFunNumber.BEASTKINGACT, WheelContent.beastKing, { items: '980006706' }) })),
};

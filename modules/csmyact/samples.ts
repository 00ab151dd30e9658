import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { CsmyContent } from './contents';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  CsmyActSignView: sample(() => ({ data: sampleActivity(GameFunNumber.CSMYACT, CsmyContent.signIn, { infotype: 0, items: '960000010*5' }) })),
};

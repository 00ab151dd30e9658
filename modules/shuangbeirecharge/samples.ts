import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { DoubleContent } from './contents';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ShuangbeiReDialog: sample(() => {
    const record = sampleActivity(GameFunNumber.SHUANGBEIRECHARGE, DoubleContent.packs);
    // The product that each pack is.
    for (const pack of record.rewards()) pack.condition1 = '7';
    return record;
  }),
};

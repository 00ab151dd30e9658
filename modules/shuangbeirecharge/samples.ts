import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { DoubleContent } from './contents';

function packs(): CommonActivityMainData {
  const record = sampleActivity(GameFunNumber.SHUANGBEIRECHARGE, DoubleContent.packs);
  // The product that each pack is.
  for (const pack of record.rewards()) pack.condition1 = '7';
  return record;
}

/** What its screens are opened with where all are shown in turn. */
export const samples = { ShuangbeiReDialog: sample(packs) };

/** How else they may stand. */
export const states: ScreenStates = {
  ShuangbeiReDialog: {
    'all packs are bought': () => {
      const record = packs();
      for (const pack of record.rewards()) pack.hasNum = pack.num;
      return record;
    },
  },
};

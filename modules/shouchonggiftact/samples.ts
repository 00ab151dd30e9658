import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  // Nothing has been recharged yet.
  ShouChongTipView: sample(() => void sampleActivity(GameFunNumber.SHOUCHONGFULI).onServerInfo(['0', '0'])),
};

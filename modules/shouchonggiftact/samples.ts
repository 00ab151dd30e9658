import { sampleActivity } from '#game/activity/sampleActivity';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ShouChongTipView: sample(() => ({ gift: sampleActivity().rewards()[2] })),
};

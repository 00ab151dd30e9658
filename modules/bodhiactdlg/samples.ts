import { sampleActivity } from '#game/activity/sampleActivity';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  BodhiActPanel: sample(() => ({ data: sampleActivity() })),
  BodhiActRender: sample(() => ({ ...sampleActivity().rewards()[1].line(), picture: 2 })),
};

import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ActivitiesInfoPanel: sample(() => ({ data: sampleActivity(GameFunNumber.VALDORPRIVILEGE, 1, { param1: `button|${GameFunNumber.VIP_CARD}|Thẻ Đặc Quyền` }) })),
  ActivitiesInfoPanel1: sample(() => ({ data: sampleActivity() })),
  ActivityPackRender: sample(() => sampleActivity().rewards()[1].line()),
  ActivityPacksView: sample(() => ({ data: sampleActivity() })),
  ActivityRowRender: sample(() => sampleActivity().rewards()[1].line()),
  OccasionView: sample(() => ({ data: sampleActivity() })),
  OpenactTableRender: sample(() => sampleActivity(GameFunNumber.RECHARGE, 1, { progress: 1 })),
  OpenactTableRender1: sample(() => sampleActivity()),
};

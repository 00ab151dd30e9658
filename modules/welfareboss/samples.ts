import { FestivalContent } from '#game/activity/festivals';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';

export const samples = {
  RechargeBossView: sample(() => ({ data: sampleActivity(F.RECHARGE, FestivalContent.bosses, { infotype: 0 }) })),
  RechargeBossRender: sample(() => 0),
};

import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { OPENBAO_CONTENT } from './contents';

export const samples = {
  OpenbaoView: sample(() => ({ data: sampleActivity(GameFunNumber.OPENBAOBOSS, OPENBAO_CONTENT) })),
  OpenrankRender: sample(() => ({ id: 7, name: 'Mộc Thanh Y', score: 128_000, rank: 1 })),
};

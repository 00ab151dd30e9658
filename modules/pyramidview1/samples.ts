import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { PyramidContent } from './contents';

/** What its screens are opened with where all are shown in turn. */
export const samples = { PyramidView1: sample(() => ({ data: sampleActivity(GameFunNumber.ZMKH, PyramidContent.board) })) };

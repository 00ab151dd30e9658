import { sample } from '#game/ui/screenSamples';

export const samples = { PuTiTrailRankRender: sample(() => ({ place: 1 })) };

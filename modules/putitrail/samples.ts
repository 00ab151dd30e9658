/*
 * Puts the trial's screens into chosen states without a server: a row for place 1, and the page
 * after one or both tries. The first of counts is the tries used.
 */
import { assign } from '#engine/assign';
import { sampleRanking } from '#game/rank/sampleRanking';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { trailModule } from './PuTiTrailModule';

export const samples = { PuTiTrailRankRender: sample(() => ({ place: 1 })) };

/** How else they may stand. */
export const states: ScreenStates = {
  PuTiTrailView: {
    'he has struck once, others harder': () => {
      sampleRanking();
      assign(trailModule.trail, { counts: [1, 4567, 3210] });
    },
    'both tries are used': () => void assign(trailModule.trail, { counts: [2, 123_456_789, 3210] }),
  },
};

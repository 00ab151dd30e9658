/*
 * Runs sampleRanking first, then looks the page's tab up among newly fetched tabs; if none
 * matches, the data is undefined.
 */
import { sampleRanking } from '#game/rank/sampleRanking';
import type { ScreenStates } from '#game/ui/screenSamples';
import { promoteTargetModule } from './PromoteTargetModule';

/** How its screens may stand besides. */
export const states: ScreenStates = {
  PromoteTargetRankView: {
    'people stand there': () => {
      sampleRanking();
      return { data: promoteTargetModule.tabs().find(({ page }) => page === 'promotetarget.PromoteTargetRankView')?.data };
    },
  },
};

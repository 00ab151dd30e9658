import { gradeRanking } from '#game/looks/grades';
import { samplePlayer, theirGear } from '#game/player/samplePlayer';
import { sampleRanking } from '#game/rank/sampleRanking';
import type { ScreenStates } from '#game/ui/screenSamples';

const ofHim = { 'he has come far': samplePlayer };
const ranked = (type: number) => ({
  'people stand there': () => {
    samplePlayer();
    sampleRanking();
    return { data: { type } };
  },
});

/** How else its screens may stand. */
export const states: ScreenStates = {
  RankProfileDialog: ofHim, RankMiFaDialog: ofHim, RankSkinDialog: ofHim,
  RankProfilePropertyView: { 'he has come far': () => ({ data: samplePlayer() }) },
  RankFabaoView: theirGear, RankKerunView: theirGear, RankWaiGuanUpView: theirGear,
  RankBaseView: ranked(101), RankDemonSoulView: ranked(104), RankWaiGuanEquipView: ranked(gradeRanking(1)),
};

import { Logics } from '#game/Logics';
import { vipLevels } from '#game/player/levels';
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

/** At the top there is no next level to look at. */
const atTop = (taken: (top: number) => number) => () => {
  const top = vipLevels.rows().length;
  samplePublished({ viplev: top });
  Logics.vipLogic.awardFlot = taken(top);
};

/** How else they may stand. */
export const states: ScreenStates = {
  VipResultDialog: { 'it tells of the third level': () => 3 },
  VipDialog: { 'the last gift waits': atTop((top) => 2 ** (top - 1) - 1), 'all gifts are taken': atTop((top) => 2 ** top - 1) },
};

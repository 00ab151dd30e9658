import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { vipLevels } from '#game/player/levels';
import type { ScreenStates } from '#game/ui/screenSamples';

/** At the top there is no next level to look at. */
const atTop = (taken: (top: number) => number) => () => {
  const top = vipLevels.rows().length;
  assign(Logics.vipLogic, { vipLevel: top, awardFlot: taken(top) });
};

/** How else they may stand. */
export const states: ScreenStates = {
  VipResultDialog: { 'it tells of the third level': () => 3 },
  VipDialog: { 'the last gift waits': atTop((top) => 2 ** (top - 1) - 1), 'all gifts are taken': atTop((top) => 2 ** top - 1) },
};

/*
 * Names the two functions that this feature opens, and the tabs under VLTASK, each with its title
 * and view path.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { 
  functions: [F.BOUNTYBOSS, F.BOUNTYBOX],
  pages: {
    [F.VLTASK]: [
      { fun: F.BOUNTYBOSS, name: 'Treo Thưởng', page: 'bountytask.BountyBossView' },
      { fun: F.BOUNTYBOX, name: 'Rương Treo Thưởng', page: 'bountybox.BountyBoxView' },
    ],
  },
};

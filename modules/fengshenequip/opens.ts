/*
 * Declares the feature's function and lends the profile a page named 'Phong Thần', with one
 * sub-function for each hero in the heroes' order.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.FENGSEHNEQUIP],
  pages: {
    [F.PROFILE_BASE]: [
      {
        fun: F.FENGSEHNEQUIP,
        name: 'Phong Thần',
        page: 'fengshenequip.FengShenEquipView',
        subs: [F.FENGSEHNEQUIP_NEZHA, F.FENGSEHNEQUIP_AOBING, F.FENGSEHNEQUIP_WUKONG, F.FENGSEHNEQUIP_YANGJIAN],
      },
    ],
  },
};

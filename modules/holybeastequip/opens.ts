/*
 * Puts the holy beast page under F.PROFILE_BASE and ties three sub-functions to it. Plain data:
 * nothing runs here beyond the declaration.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.HOLYBEASTEQUIP],
  pages: {
    [F.PROFILE_BASE]: [
      {
        fun: F.HOLYBEASTEQUIP,
        name: 'Thánh Thú',
        page: 'holybeastequip.HolyBeastEquipView',
        subs: [F.HOLYBEASTEQUIPUPLEV, F.HOLYBEASTEQUIPSYN, F.HOLYBEASTEQUIPTUTENG],
      },
    ],
  },
};

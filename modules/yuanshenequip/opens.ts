/*
 * Lists the spirit gear as a function and puts its view among the profile's pages.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.YUANSHENEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.YUANSHENEQUIP, name: 'Nguyên Thần', page: 'yuanshenequip.YuanShenEquipView' }] },
};

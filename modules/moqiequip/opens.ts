/*
 * Ties the feature's function to its page and lists that page under the profile base.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.MOQIEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.MOQIEQUIP, name: 'Ma Khí', page: 'moqiequip.MoQiEquipView' }] },
};

/*
 * Ties the gear function to this feature and lists its page under the profile function.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHENQIEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.SHENQIEQUIP, name: 'Hổ Long', page: 'shenqiequip.ShenQiEquipView' }] },
};

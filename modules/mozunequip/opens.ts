/*
 * Ties this gear to its function and adds its page to those under the profile.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.MOZUNEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.MOZUNEQUIP, name: 'Ma Tôn', page: 'mozunequip.MoZunEquipView' }] },
};

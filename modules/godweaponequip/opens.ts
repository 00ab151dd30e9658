/*
 * Ties the function of the line to its page under the profile, with the function of the star page
 * as a sub.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.GODWEAPONEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.GODWEAPONEQUIP, name: 'Thần Khí', page: 'godweaponequip.GodWeaponEquipView', subs: [F.GODWEAPONEQUIPSYN] }] },
};

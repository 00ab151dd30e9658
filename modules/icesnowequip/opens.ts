/*
 * Ties the ice-snow function to its page under the profile, with the pills as sub-function.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ICESNOWEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.ICESNOWEQUIP, name: 'Băng Tuyết', page: 'icesnowequip.IceSnowEquipView', subs: [F.LEGENDPILL] }] },
};

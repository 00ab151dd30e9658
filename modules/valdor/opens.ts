/*
 * Ties the Valdor function to its page in the profile, with raising and synthesis as its
 * sub-functions.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.VALDOREQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.VALDOREQUIP, name: 'Valdor', page: 'valdor.ValdorEquipView', subs: [F.VALDOREQUIPUP, F.VALDOREQUIPSYNTHESIS] }] },
};

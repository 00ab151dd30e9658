/*
 * Declares the gear page's function and its place as a tab, with the levelling function beneath
 * it.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.FIREEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.FIREEQUIP, name: 'Liệt Hỏa', page: 'fireequip.FireEquipView', subs: [F.FIREEQUIPLEVEL] }] },
};

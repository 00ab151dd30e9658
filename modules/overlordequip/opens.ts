/*
 * Ties the function OVERLORDEQUIP to its screen, entered as a page under PROFILE_BASE.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.OVERLORDEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.OVERLORDEQUIP, name: 'Bá Vương', page: 'overlordequip.OverlordEquipView' }] },
};

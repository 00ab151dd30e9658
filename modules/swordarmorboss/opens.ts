/*
 * Ties the temple's function to its view, listed as a page of the FIGHTBOSS function.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SWORDARMORBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.SWORDARMORBOSS, name: 'Thần Điện Kiếm Giáp', page: 'swordarmorboss.SwordArmorBossView', place: 2 }] },
};

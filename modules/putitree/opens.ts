/*
 * Ties the tree's function to its page, which takes place 2 under F.PUTI.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.PUTITREE],
  pages: { [F.PUTI]: [{ fun: F.PUTITREE, name: 'Thần Thụ Bồ Đề', page: 'putitree.PutiTreeView', place: 2 }] },
};

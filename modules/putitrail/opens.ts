/*
 * Ties the trial's function to its page, which takes place 3 under F.PUTI.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.PUTITRAIL],
  pages: { [F.PUTI]: [{ fun: F.PUTITRAIL, name: 'Thí Luyện Bồ Đề', page: 'putitrail.PuTiTrailView', place: 3 }] },
};

/*
 * Declares the function of this feature and the page it adds under REWARDBOSSMAIN, with the view
 * given by its path.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.FIRSTKILLBOSS],
  pages: { [F.REWARDBOSSMAIN]: [{ fun: F.FIRSTKILLBOSS, name: 'Diệt Đầu BOSS', page: 'firstkillboss.FirstKillBossView', place: 2 }] },
};

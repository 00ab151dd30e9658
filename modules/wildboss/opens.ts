/*
 * Lists the field boss function and gives it a page at place 1 under FIGHTBOSS.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.WILDBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.WILDBOSS, name: 'BOSS Dã Ngoại', page: 'wildboss.WildBossView', place: 1 }] },
};

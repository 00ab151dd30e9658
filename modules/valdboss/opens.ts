/*
 * Registers the Valdor function and places its hall page fifth under FIGHTBOSS.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.VALDBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.VALDBOSS, name: 'BOSS Valdor', page: 'valdboss.ValdBossView', place: 5 }] },
};

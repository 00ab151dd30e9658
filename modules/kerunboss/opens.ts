/*
 * Names the function of this feature and adds its page to the boss hall at place 7.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.KERUNBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.KERUNBOSS, name: 'BOSS Kerun', page: 'kerunboss.KRBossView', place: 7 }] },
};

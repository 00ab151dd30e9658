/*
 * Names the functions this feature stands for and adds its page to the boss rewards' window.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.REWARDBOSS, F.BOSS_REWARD],
  pages: { [F.REWARDBOSSMAIN]: [{ fun: F.REWARDBOSS, name: 'BOSS Treo Thưởng', page: 'rewardboss.RewardBossView', place: 1 }] },
};

/*
 * Declares the world boss function and its page at place 2 among the timed activities.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.WORLDBOSS],
  pages: { [F.TIMEACTIVITIES]: [{ fun: F.WORLDBOSS, name: 'BOSS Thế Giới', page: 'worldboss.WorldBossView', place: 2 }] },
};

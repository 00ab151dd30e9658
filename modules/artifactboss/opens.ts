/*
 * Ties the feature to its function number and adds its page to `FIGHTBOSS`, at place 4.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ARTIFACTBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.ARTIFACTBOSS, name: 'BOSS Hiếm', page: 'artifactboss.ArtifactBossDialog', place: 4 }] },
};

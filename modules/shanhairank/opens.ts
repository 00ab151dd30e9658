/*
 * Names the ranking's function and adds its view to the window of SHANHAIISLAND at place 7.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAIRANK],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAIRANK, name: 'Hạng Mùa', page: 'shanhairank.ShanhaiRankView', place: 7 }] },
};

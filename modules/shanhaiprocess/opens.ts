/*
 * Names the season's function and adds its view as a page, at place 6, to the window of
 * SHANHAIISLAND.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAIPROCESS],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAIPROCESS, name: 'Mùa Giải', page: 'shanhaiprocess.ShanHaiProcessView', place: 6 }] },
};

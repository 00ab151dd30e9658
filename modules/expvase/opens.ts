/*
 * Ties the function EXPVASE to its page and lists that page under PRAY.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.EXPVASE],
  pages: { [F.PRAY]: [{ fun: F.EXPVASE, name: 'Bình EXP', page: 'expvase.ExpVaseView', place: 1 }] },
};

/*
 * Registers the altar's function and lists its page under that of the prayers.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.PRAYERALTAR],
  pages: { [F.PRAY]: [{ fun: F.PRAYERALTAR, name: 'Cầu Nguyện', lists: true, place: 2 }] },
};

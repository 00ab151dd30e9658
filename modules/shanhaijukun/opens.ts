/*
 * Binds the Kun to its function number and lists its page on the mountain-sea island.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAITUNSHI],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAITUNSHI, name: 'Cự Côn', page: 'shanhaijukun.ShanhaiJukunUpView', place: 5 }] },
};

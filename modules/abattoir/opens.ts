/*
 * Registers the field's function and puts its page at place 3 under TIMEACTIVITIES.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ABATTOIR],
  pages: { [F.TIMEACTIVITIES]: [{ fun: F.ABATTOIR, name: 'Bãi Tỉnh Mộng', page: 'abattoir.AbattoirView', place: 3 }] },
};

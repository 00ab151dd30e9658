/*
 * Opens the gifts' page inside the window FULIHALL, under the function ONLINEAWARDS.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ONLINEAWARDS],
  pages: { [F.FULIHALL]: [{ fun: F.ONLINEAWARDS, name: 'Quà Online', page: 'onlineawards.OnlineAwardsView' }] },
};

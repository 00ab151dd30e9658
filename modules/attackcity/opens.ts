/*
 * Ties the attack city's function to its view, as a page under another function.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ATTACKCITY],
  pages: { [F.FACTIONVIE]: [{ fun: F.ATTACKCITY, name: 'Đường Về Thành', page: 'attackcity.AttackCityView' }] },
};

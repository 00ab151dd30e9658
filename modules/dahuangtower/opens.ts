/*
 * Registers the road's function and lists its view on the page of `F.BIGOLDPAGODA`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.DAHUANGTOWER],
  pages: { [F.BIGOLDPAGODA]: [{ fun: F.DAHUANGTOWER, name: 'Phong Thần Lộ', page: 'dahuangtower.DaHuangTowerView' }] },
};

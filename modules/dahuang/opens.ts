/*
 * Registers the function and lists its view in place 2 on the page of `F.DAHUANGWORLD`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.DAHUANG],
  pages: { [F.DAHUANGWORLD]: [{ fun: F.DAHUANG, name: 'Hẻm Núi Hoang Cổ', page: 'dahuang.DaHuangView', place: 2 }] },
};

/*
 * Registers the dragon mountains' function and lists their view in place 3 on the page of
 * `F.DAHUANGWORLD`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.DAHUANG_LOONG],
  pages: { [F.DAHUANGWORLD]: [{ fun: F.DAHUANG_LOONG, name: 'Dãy Núi Long Tức', page: 'dahuangloong.DaHuangLoongView', place: 3 }] },
};

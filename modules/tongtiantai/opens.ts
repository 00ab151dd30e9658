/*
 * Ties the feature to the function TONGTIANTAI and puts one page into the TONGTIANTAIMAIN hub; the
 * page is always listed, and a refusal, where there is one, comes from distributeLogic.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.TONGTIANTAI],
  pages: {
    [F.TONGTIANTAIMAIN]: [
      {
        fun: F.TONGTIANTAI,
        name: 'Đài Thông Thiên Thần Cảnh',
        page: 'tongtiantai.TongTianTaiView',
        place: 1,
        when: () => true,
        refusal: () => Logics.distributeLogic.refusalOf(F.TONGTIANTAI),
      },
    ],
  },
};

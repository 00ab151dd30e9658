/*
 * Enters the ascension page among those of F.TONGTIANTAIMAIN, with its view given by name.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.REALMFLY],
  pages: {
    [F.TONGTIANTAIMAIN]: [
      {
        fun: F.REALMFLY,
        name: 'Cảnh Giới Phi Thăng',
        page: 'realmfly.RelamflyView',
        place: 2,
        // The entry is not hidden by any condition; whether it can be used is told by refusal.
        when: () => true,
        refusal: () => Logics.distributeLogic.refusalOf(F.REALMFLY),
      },
    ],
  },
};

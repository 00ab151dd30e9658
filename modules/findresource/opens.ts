/*
 * Declares the feature's two functions and the page it adds to another function's window.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { isHoliday } from './holiday';

export const opens: FeatureOpens = {
  functions: [F.FINDRESOURCE, F.LABORFINDRESOURCE],
  pages: {
    [F.FULIHALL]: [
      {
        fun: F.FINDRESOURCE,
        name: 'Tìm Lại Tài Nguyên',
        page: 'findresource.FindResourceView',
        // On holidays the page is left out here, as a dialog of its own shows it.
        when: () => Logics.distributeLogic.isFunctionOpen(F.FINDRESOURCE) && !isHoliday(),
      },
    ],
  },
};

/*
 * Declares the training function and puts its page at place 3 among the pages of MOXIU.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [GameFunNumber.REALMXIULIAN],
  pages: { [GameFunNumber.MOXIU]: [{ fun: GameFunNumber.REALMXIULIAN, name: 'Tu Luyện Cảnh Giới', page: 'realmxiulian.RealmXiuLianView', place: 3 }] },
};

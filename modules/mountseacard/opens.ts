/*
 * Ties the card handbook's function to its page, which stands at place 4 on the island.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAITUJIAN],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAITUJIAN, name: 'Đồ Giám', page: 'mountseacard.MountcardView', place: 4 }] },
};

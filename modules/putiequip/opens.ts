/*
 * Declares the gear function and hangs its page, with two subfunctions, under the F.PUTI hub.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.PUTIEQUIP],
  pages: {
    [F.PUTI]: [{ fun: F.PUTIEQUIP, name: 'Trang Bị Bồ Đề', page: 'putiequip.PutiEquipView', subs: [F.PUTIEQUIPUPLEV, F.PUTIEQUIPOPENLIGHT], place: 1 }],
  },
};

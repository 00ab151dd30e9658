/*
 * Tells which functions belong to this feature, and puts its one page into the island's window.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAIEQUIP, F.SHANHAIGODEQUIP, F.SHANHAIPROWER],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAIEQUIP, name: 'Dị Thú', page: 'shanhaiequip.ShanHaiEquipView', place: 1 }] },
};

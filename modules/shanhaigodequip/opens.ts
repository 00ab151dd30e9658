/*
 * Binds the feature to its function number and lists its page on the mountain-sea island.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.SHANHAIGODEQUIP],
  pages: { [F.SHANHAIISLAND]: [{ fun: F.SHANHAIGODEQUIP, name: 'Thần Thú', page: 'shanhaigodequip.ShanHaiGodEquipView', place: 2 }] },
};

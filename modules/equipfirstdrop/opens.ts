import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.EQUIPFIRSTDROP],
  // It has a window of its own too, which outlasts the boss rewards.
  pages: {
    [F.REWARDBOSSMAIN]: [{
      name: 'Thần Trang Thiên Tứ', page: 'equipfirstdrop.HeavenGiftEquipView', place: 3,
      when: () => Logics.distributeLogic.isFunctionOpen(F.EQUIPFIRSTDROP), dot: () => Logics.dotLogic.waits(F.EQUIPFIRSTDROP),
    }],
  },
};

import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

const LAST_DAY = 7;

export const opens: FeatureOpens = {
  functions: [F.SEVENDAYLUXGIFT],
  pages: {
    [F.FULIHALL]: [{
      fun: F.SEVENDAYLUXGIFT, name: 'Quà Tặng 7 Ngày', page: 'sevendayluxgift.SevenDayLuxGiftView',
      when: () => Common.timMgr.openServerDay <= LAST_DAY && Logics.distributeLogic.isFunctionOpen(F.SEVENDAYLUXGIFT),
    }],
  },
};

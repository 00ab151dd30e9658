import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

const LAST_DAY = 7;

/** Gifts that were left can be had until the end that the server tells; it may come later than the week's. */
const isOn = (): boolean => Common.timMgr.openServerDay <= LAST_DAY || Common.timMgr.serverTime < Logics.commonLogic.sevenDayLuxActEndTime;

export const opens: FeatureOpens = {
  functions: [F.SEVENDAYLUXGIFT],
  pages: {
    [F.FULIHALL]: [{
      fun: F.SEVENDAYLUXGIFT, name: 'Quà Tặng 7 Ngày', page: 'sevendayluxgift.SevenDayLuxGiftView',
      when: () => isOn() && Logics.distributeLogic.isFunctionOpen(F.SEVENDAYLUXGIFT),
    }],
  },
};

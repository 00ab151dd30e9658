import { Logics } from '#game/Logics';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  // It stands while spirit jade is sold.
  ChaoZhiLingYuDialog: sample(() => { Logics.commonLogic.isPreRechargeOpen = true; }),
};

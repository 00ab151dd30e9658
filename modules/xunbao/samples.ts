/*
 * Supplies prizes and shop goods for showing the hunt's windows; with 30 points, 31 is one too
 * many to pay.
 */
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  TrovePaperOverDialog: sample(() => ['970020460-1']),
};

/** How else they may stand. */
export const states: ScreenStates = {
  XunBaoMallDialog: { 'points for the first, one too few for the second': () => Logics.xunBaoLogic.onShop('30|1,960000010*5,30,Mới|2,960000011*2,31') },
};

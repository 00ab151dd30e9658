import { sample } from '#game/ui/screenSamples';

export const samples = {
  HXActivateTipView: sample(() => ({ look: 102 })),
  HXGetItemTipView: sample(() => ({ price: { item: 970_020_102, num: 3 } })),
  HXIsUralDialog: sample(() => 102),
};

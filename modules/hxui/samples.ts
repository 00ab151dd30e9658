import { sample } from '#game/ui/screenSamples';

export const samples = {
  HXActivateTipView: sample(() => ({ look: 102 })),
  HXGetItemTipView: sample(() => ({ look: 102 })),
  HXIsUralDialog: sample(() => 102),
};

import { sample } from '#game/ui/screenSamples';

export const samples = {
  RealmSmallBreakDialog: sample(() => 5),
  RealmBigBreakDialog: sample(() => 4),
};

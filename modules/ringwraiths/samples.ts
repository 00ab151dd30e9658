import { sample } from '#game/ui/screenSamples';

export const samples = {
  RingWraithsEquipActiveDialog: sample(() => 480),
};

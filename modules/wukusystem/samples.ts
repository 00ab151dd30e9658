import { sample } from '#game/ui/screenSamples';

export const samples = {
  WuKuSystemUpDialog: sample(() => 'belt'),
};

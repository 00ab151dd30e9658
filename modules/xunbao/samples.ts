import { sample } from '#game/ui/screenSamples';

export const samples = {
  TrovePaperOverDialog: sample(() => ['970020460-1']),
};

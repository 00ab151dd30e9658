import { sample } from '#game/ui/screenSamples';

export const samples = {
  FlySwordAwardDialog: sample(() => ({ eventH: 13, beforeH: 10 })),
  FlySwordVillaRender: sample(() => ({ page: 0, chosen: 0, choose() {} })),
};

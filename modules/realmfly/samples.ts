import { sample } from '#game/ui/screenSamples';

export const samples = {
  RealmflyRender: sample(() => 1),
};

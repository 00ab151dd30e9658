import { sample } from '#game/ui/screenSamples';

export const samples = {
  GodIslandRender: sample(() => ({ scene: 'cliff', name: 'Đại Lục Tam Tài', words: 'Cấp 260', label: 'Vào', press() {} })),
  GodIslandPriContentRender: sample(() => 1014),
};

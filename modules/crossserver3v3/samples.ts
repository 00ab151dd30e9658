import { sample } from '#game/ui/screenSamples';

export const samples = {
  Crossserver3v3RoleRender: sample(() => ({ playerId: 7, campId: 1, name: 'Mộc Thanh Y', profession: 22, score: 250, headunreal: 0, headframeunreal: 0 })),
  Crossserver3v3TopTips: sample(() => ({ endTime: Infinity })),
};

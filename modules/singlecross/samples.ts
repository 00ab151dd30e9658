import { sample } from '#game/ui/screenSamples';

export const samples = {
  SingleCrossBattleResultDialog: sample(() => true),
  SingleCrossFameRender: sample(() => ({ season: 2, playerId: 7, name: 'Mộc Thanh Y', score: 2140 })),
};

import { sample } from '#game/ui/screenSamples';

export const samples = {
  TemporalMineRender: sample(() => ({ info: undefined })),
  TemporalMineQualityRender: sample(() => 3),
  TemporalMineLootRender: sample(() => ({ playerID: 7, playerName: 'Mộc Thanh Y', quality: 4, times: 1, playerFightpower: 12_000 })),
  TemporalMineLogRender: sample(() => ({ time: Date.UTC(2026, 2, 1), kind: 3, playerName: 'Mộc Thanh Y', quality: 4, amount: 50_000 })),
};

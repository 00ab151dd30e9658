import { sample } from '#game/ui/screenSamples';
import { floors } from './floors';

export const samples = {
  ShanHaiDupRender: sample(() => floors.rows()[0]),
  ShaHaiServerRender: sample(() => ({ place: 1, row: { type: 121, rankNo: 1, idKey: 3e8, name: 'S3.Cố Vân Phi', u64Info1: 45_000, dwData1: 120_000 } })),
};

import type { DungeonResult } from '#game/dungeon/dungeon';
import { sample } from '#game/ui/screenSamples';

export const samples = {
  ExpTestRender: sample(() => 1),
  ExpSweepHintDialog: sample(() => 1),
  ExpTestFailView: sample((): DungeonResult => ({ id: 700_101, rewards: [], usedSeconds: 50, times: 1, seconds: 30, then: 'leave', go() {} })),
};

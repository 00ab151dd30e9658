import type { DungeonResult } from '#game/dungeon/dungeon';
import { sample } from '#game/ui/screenSamples';

const result = sample((): DungeonResult => ({ id: 800_101, rewards: [], usedSeconds: 50, times: 1, seconds: 3, then: 'next', go() {} }));

export const samples = {
  DaHuangTowerRender: sample(() => 1),
  DaHuangTowerRankRender: sample(() => ({ place: 1 })),
  DHTowerPassRender: sample(() => 1),
  DaHuangTowerNextView: result,
  DaHuangTowerExitView: result,
};

import { assign } from '#engine/assign';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { towerModule } from './DaHuangTowerModule';

const result = sample((): DungeonResult => ({ id: 800_101, rewards: [], usedSeconds: 50, times: 1, seconds: 3, then: 'next', go() {} }));

export const samples = {
  DaHuangTowerRender: sample(() => 1),
  DaHuangTowerRankRender: sample(() => ({ place: 1 })),
  DHTowerPassRender: sample(() => 1),
  DaHuangTowerNextView: result,
  DaHuangTowerExitView: result,
};

/** How else they may stand. */
export const states: ScreenStates = {
  DHTowerLossAwardDialog: {
    'without a pass': () => void assign(towerModule, { battlePassLev: 0, saveSuiPian: 3, saveYuanBao: 40 }),
    'with a pass': () => void assign(towerModule, { battlePassLev: 1, saveSuiPian: 3, saveYuanBao: 40 }),
  },
  DaHuangTowerView: { 'he has waited': () => void assign(towerModule, { timeExp: 1200, timeZuanshi: 35 }) },
  DHTowerZhanLingDialog: {
    'without a pass': () => void assign(towerModule, { battlePassLev: 0 }),
    'at its first level': () => void assign(towerModule, { battlePassLev: 1 }),
  },
};

import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { sampleRun } from '#game/dungeon/sampleRun';
import { ModuleEvent } from '#game/ModuleEvent';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { towerModule } from './DaHuangTowerModule';
import { ROAD, ROAD_RANKING } from './road';

const result = sample((): DungeonResult => ({ id: 800_101, rewards: [], usedSeconds: 50, times: 1, seconds: 3, then: 'next', go() {} }));

export const samples = {
  DaHuangTowerRender: sample(() => 1),
  DaHuangTowerRankRender: sample(() => ({ place: 1 })),
  DHTowerPassRender: sample(() => 1),
  DaHuangTowerNextView: result,
  DaHuangTowerExitView: result,
};

/** On the second page of great prizes: one was taken, one waits. */
function climb(floor = 23): void {
  Object.assign(towerModule.floors, { cleared: floor });
  Object.assign(towerModule, { bigPrizePage: 2, bigPrizeMask: 1 });
}

/** How else they may stand. */
export const states: ScreenStates = {
  DHTowerLossAwardDialog: {
    'without a pass': () => void assign(towerModule, { battlePassLev: 0, saveSuiPian: 3, saveYuanBao: 40 }),
    'with a pass': () => void assign(towerModule, { battlePassLev: 1, saveSuiPian: 0, saveYuanBao: 40 }),
  },
  DaHuangTowerView: {
    'he has waited': () => {
      climb();
      assign(towerModule, { timeExp: 1200, timeZuanshi: 35, battlePassLev: 1 });
    },
    'without a pass, before all others': () => {
      climb();
      assign(towerModule, { timeExp: 0, timeZuanshi: 0, battlePassLev: 0, saveSuiPian: 0, saveYuanBao: 0 });
      const best = [[2, 'Diệp Cô Tinh', 41], [1, 'Mộc Thanh Y', 57]] as const;
      const records = best.map(([rankNo, name, dwData1]) => ({ type: ROAD_RANKING, rankNo, idKey: rankNo, name, u64Info1: 0, dwData1 }));
      Common.timMgr.setTimeout(null, () => Common.evtMgr.dispatch(ModuleEvent.rank_info, ROAD_RANKING, records, records.length), 100);
    },
    'at the top, with the whole pass': () => {
      climb(towerModule.floors.count);
      assign(towerModule, { battlePassLev: 4 });
    },
  },
  DaHuangTowerTracePannel: {
    'he climbs': () => {
      climb(21);
      sampleRun(ROAD, 22);
    },
    'a great prize is next': () => {
      climb();
      sampleRun(ROAD, 24);
    },
  },
  DaHuangTowerSkillsView: { 'a skill is still to be learnt': () => climb() },
  DHTowerZhanLingDialog: {
    'without a pass': () => void assign(towerModule, { battlePassLev: 0, battlePassBuyNum: 3 }),
    'at its first level': () => void assign(towerModule, { battlePassLev: 1, battlePassBuyNum: 4 }),
    'at its last level': () => void assign(towerModule, { battlePassLev: 4, battlePassBuyNum: 2 }),
  },
};

/*
 * Supplies made-up data for the road's cells and dialogs, and named states for its screens. A
 * state writes straight into the shared module, and some also start a sample run or send a
 * ranking, so the screens draw as if the server had answered.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { sampleRun } from '#game/dungeon/sampleRun';
import { Logics } from '#game/Logics';
import { FIRST_STEPPED, skillTypeAt } from '#game/looks/treasures';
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

/** What the server has told of the road, and how far the player has come: on the second page of great prizes one was taken, one waits. */
function stand(told: Partial<typeof towerModule>, floor?: number): void {
  // Only the fields named are changed; the rest keep what an earlier state has set.
  assign(towerModule, told);
  if (floor !== undefined) {
    // With 23 floors won, mask 1 marks key 21 as taken, key 22 for floor 21 waits, and key 23
    // still needs floor 24.
    Object.assign(towerModule.floors, { cleared: floor });
    Object.assign(towerModule, { bigPrizePage: 2, bigPrizeMask: 1 });
  }
  // Fields set by hand raise no event, so the dots have to be counted again here.
  towerModule.dots.count();
}

/** How else they may stand. */
export const states: ScreenStates = {
  DHTowerLossAwardDialog: {
    'without a pass': () => stand({ battlePassLev: 0, saveSuiPian: 3, saveYuanBao: 40 }),
    'with a pass': () => stand({ battlePassLev: 1, saveSuiPian: 0, saveYuanBao: 40 }),
  },
  DaHuangTowerView: {
    'he has waited': () => stand({ timeExp: 1200, timeZuanshi: 35, battlePassLev: 1 }, 23),
    'without a pass, before all others': () => {
      stand({ timeExp: 0, timeZuanshi: 0, battlePassLev: 0, saveSuiPian: 0, saveYuanBao: 0 }, 23);
      // The second place comes first on purpose of the lookup: the page finds its rows by
      // `rankNo`, not by their order.
      const best = [[2, 'Diệp Cô Tinh', 41], [1, 'Mộc Thanh Y', 57]] as const;
      const records = best.map(([rankNo, name, dwData1]) => ({ type: ROAD_RANKING, rankNo, idKey: rankNo, name, u64Info1: 0, dwData1 }));
      // Sent a little later, when the page is open and listening; its own empty list would
      // otherwise be drawn over these records.
      Common.timMgr.setTimeout(null, () => Common.evtMgr.dispatch(ModuleEvent.rank_info, ROAD_RANKING, records, records.length), 100);
    },
    'at the top, with the whole pass': () => stand({ battlePassLev: 4 }, towerModule.floors.count),
  },
  DaHuangTowerTracePannel: {
    'he climbs': () => {
      stand({}, 21);
      sampleRun(ROAD, 22);
    },
    'a great prize is next': () => {
      stand({}, 23);
      // Floor 24 is a third floor, so winning it would bring a great prize.
      sampleRun(ROAD, 24);
    },
  },
  DaHuangTowerSkillsView: {
    'a skill is still to be learnt': () => {
      stand({}, 23);
      // One skill stands at level 0 and the others at 2, so that one is the skill still lacking.
      Logics.commonLogic.getFabaoSkillLev = (type) => (type === skillTypeAt(FIRST_STEPPED + 1) ? 0 : 2);
    },
  },
  DHTowerZhanLingDialog: {
    'without a pass': () => stand({ battlePassLev: 0, battlePassBuyNum: 3 }),
    'at its first level': () => stand({ battlePassLev: 1, battlePassBuyNum: 4 }),
    'at its last level': () => stand({ battlePassLev: 4, battlePassBuyNum: 2 }),
  },
};

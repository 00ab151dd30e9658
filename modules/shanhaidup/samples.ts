/*
 * Puts the screens of the god floors into fixed states without a server. Two samples give single
 * rows to the renders, while the named states write straight into the shared module. Such writing
 * dispatches no `changed` event, and what one state sets stays in the module until something else
 * overwrites it.
 */
import { assign } from '#engine/assign';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { floors, GOD_RANKING, keyOfServer } from './floors';
import { shanHaiDupModule as module } from './ShanHaiDupModule';

/**
 * An `idKey` of 3e8 makes `serverOf` return 3, in keeping with the S3 in the name.
 */
export const samples = {
  ShanHaiDupRender: sample(() => floors.rows()[0]),
  ShaHaiServerRender: sample(() => ({ place: 1, row: { type: 121, rankNo: 1, idKey: 3e8, name: 'S3.Cố Vân Phi', u64Info1: 45_000, dwData1: 120_000 } })),
};

/** Two floors are behind all; the god of the third has a shield and a third of his life. */
const third = () => ({ curfinishFloor: 2, curLifeProg: (monstertype.row(floors.row(3)!.bosstype)?.maxlife ?? 0) / 3, flags: 0b11, curLeftChallenges: 1 });
/**
 * Counted from 0, so Lan at index 2 belongs to the third floor and Mai to the fourth.
 */
const brokenBy = [undefined, undefined, 'Lan', 'Mai'];
/**
 * Leaves 185 seconds on the clock, counted from the moment the state is set.
 */
const inside = () => ({ ...third(), curChallengeFloor: 3, exitMapTime: Common.timMgr.serverTime + 185_000 });

/** How else they may stand. */
export const states: ScreenStates = {
  ShanHaiDupDialog: {
    'a shield stands on the third floor': () => void Object.assign(module, third()),
    'Lan has broken the shield of the third floor': () => void Object.assign(module, { ...third(), breakShieldPlayers: brokenBy }),
    'all gods are awake': () => void Object.assign(module, { curfinishFloor: floors.rows().length, flags: 0x3ff, curLeftChallenges: 1 }),
  },
  ShanHaiDupTraceView: {
    'a shield stands on the third floor': () => void Object.assign(module, inside()),
    'Lan has broken the shield of the third floor': () => void Object.assign(module, { ...inside(), breakShieldPlayers: brokenBy }),
  },
  ShanHaiDupSisterDialog: {
    'three servers have fought': () => {
      // `keyOfServer(4 + i)` gives 4e8, 5e8 and 6e8, which match S4 to S6.
      module.rankInfoArrs = (
        [
          ['S4.Lan', 45_000, 120_000],
          ['S5.Mai', 31_000, 98_000],
          ['S6.An', 27_000, 76_000],
        ] as const
      ).map(([name, u64Info1, dwData1], i) => ({
        type: GOD_RANKING, rankNo: i + 1, idKey: keyOfServer(4 + i), name, u64Info1, dwData1,
      }));
      // Otherwise the screen's requests would go to the real rank logic. The list needs no answer,
      // since it is set above; the player's own rank is told at once by the event.
      assign(Logics.rankLogic, { requestRankData() {}, requestMyRank: (type: number) => void Common.evtMgr.dispatch(ModuleEvent.rank_myself, type, 8, 5300) });
    },
  },
};

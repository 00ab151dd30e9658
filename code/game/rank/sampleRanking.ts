import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

/** For tests and pages of samples: whatever ranking is asked for, player 7 stands first, another one second, and the player himself further down. */
export function sampleRanking(): void {
  const records = (type: number) => [
    { type, rankNo: 1, idKey: 7, name: 'Mộc Thanh Y', dwData1: 12_345, u64Info1: 0 },
    { type, rankNo: 2, idKey: 8, name: 'Diệp Cô Tinh', dwData1: 6789, u64Info1: 0 },
  ];
  assign(Logics.rankLogic, {
    requestRankData: (type: number) => void Common.evtMgr.dispatch(ModuleEvent.rank_info, type, records(type), 24),
    requestMyRank: (type: number) => void Common.evtMgr.dispatch(ModuleEvent.rank_myself, type, 23, 456),
  });
}

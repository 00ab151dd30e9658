import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';

/** Asks for rankings. Their answers go out to all who listen, by their type: `RankList` keeps them for a screen. */
export class RankLogic extends LogicBase {
  /** Places from `first` on, which counts from 1. `crossKind` 0 is the player's own server. */
  requestRankData(type: number, first: number, count = 10, crossKind = 0): void {
    Game.commander.rankCommand.quertyRankList(type, first, count, crossKind);
  }

  requestMyRank(type: number, crossKind = 0): void {
    Game.commander.msgAction.requestMyRank(type, crossKind);
  }

  updateRankInfo(type: number, records: readonly RankRecord[], total: number): void {
    Common.evtMgr.dispatch(ModuleEvent.rank_info, type, records, total);
  }

  updateMyRankInfo(type: number, place: number, score: number, _extra: number): void {
    Common.evtMgr.dispatch(ModuleEvent.rank_myself, type, place, score);
  }
}

/*
 * Asks for a stretch of a ranking and passes the list that comes back to rankLogic. The act type
 * decides the way: 0 stays with the normal request, any other value sends a packet through
 * crossServerActionMgr.
 */
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { rankList, rankRequest } from '#game/net/FeatureRecords';
import { TcpClient } from '#game/net/TcpClient';

export class RankCommands extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_RANK]: gives(rankList, ({ type, total, records }) => Logics.rankLogic.updateRankInfo(type, records, total)),
  };

  /** `first` counts from 1. With a cross-server act type the ranking of its host is asked for. */
  quertyRankList(type: number, first: number, count: number, crossServerActType = 0): void {
    const values = { type, first, count, crossServerActType };
    if (crossServerActType === 0) {
      this.request(Commands.MSG_RANK, rankRequest, values);
      return;
    }
    const packet = TcpClient.createPack();
    // The command goes first, then the same record that the normal way uses.
    packet.writeInt16(Commands.MSG_RANK);
    rankRequest.write(packet, values);
    Common.crossServerActionMgr.sendActTypeForSever(packet, crossServerActType);
  }
}

import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Commands } from '#game/net/Commands';
import { batchEnd } from '#game/net/CrossServerRecords';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { TcpClient } from '#game/net/TcpClient';

const BATCH_END = 1;
/** What is asked of another server. */
const Question = { fame: 7, champions: 8, rankOf: 12, ranks: 14 } as const;

/** Questions to other servers, and their word that a batch of requests is done. `type` and `actType` name the event whose server is asked. */
export class CrossServerUtilAction extends FeatureHandler {
  protected readonly answers: Answers = {
    // The record begins with the act.
    [Commands.MSG_CROSSSERVER_UTILACTION]: gives(batchEnd, ({ act, url, port }) => {
      if (act === BATCH_END) Common.crossServerActionMgr.delayclose(url, port);
    }),
  };

  /** The 1v1 arena's hall of fame, by place. */
  toQueryRankFamedData(from: number, to: number): void {
    this._sendAction2(Question.fame, from, to, 3);
  }

  singlecrossToQueryLastSeasonTop3(): void {
    this.deliver(Question.champions, [], 1);
  }

  crossServerQueryRankInfo(p1: number, p2: number, type = 3): void {
    this._sendAction2(Question.rankOf, p1, p2, type);
  }

  queryRankInfo(rankType: number, rankNo: number, type = 0): void {
    this._sendAction2(Question.ranks, rankType, rankNo, type);
  }

  _sendAction2(act: number, p1: number, p2: number, actType: number): void {
    this.deliver(act, [p1, p2], actType);
  }

  _sendAction5(act: number, p1: number, p2: number, p3: number, text: string, actType: number): void {
    this.deliver(act, [p1, p2, p3], actType, text);
  }

  private deliver(act: number, values: readonly number[], actType: number, text = ''): void {
    const packet = TcpClient.createPack();
    packet.writeInt16(Commands.MSG_CROSSSERVER_UTILACTION);
    packet.writeByte(act);
    packet.writeInt64(Game.player.id);
    for (const value of values) packet.writeInt64(value);
    packet.writeUTFBytes(text);
    Common.crossServerActionMgr.sendActTypeForSever(packet, actType);
  }
}

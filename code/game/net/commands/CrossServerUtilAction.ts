import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { batchEnd } from '../CrossServerRecords';
import { TcpClient } from '../TcpClient';
import type { XByteArray } from '../XByteArray';

const BATCH_END = 1;

/** Questions to other servers, and their word that a batch of requests is done. */
export class CrossServerUtilAction extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_CROSSSERVER_UTILACTION];

  execute(_command: number, body: XByteArray): void {
    if (body.readByte() !== BATCH_END) return;
    body.pos = 0;
    const { url, port } = batchEnd.read(body);
    Common.crossServerActionMgr.delayclose(url, port);
  }

  /** The 1v1 arena's hall of fame, by place. */
  toQueryRankFamedData(from: number, to: number): void {
    this._sendAction2(7, from, to, 3);
  }

  singlecrossToQueryLastSeasonTop3(): void {
    this.deliver(8, [], 1);
  }

  crossServerQueryRankInfo(p1: number, p2: number, type = 3): void {
    this._sendAction2(12, p1, p2, type);
  }

  queryRankInfo(rankType: number, rankNo: number, type = 0): void {
    this._sendAction2(14, rankType, rankNo, type);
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

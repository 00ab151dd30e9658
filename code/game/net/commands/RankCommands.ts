import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { rankList, rankRequest } from '../FeatureRecords';
import { TcpClient } from '../TcpClient';
import type { XByteArray } from '../XByteArray';

export class RankCommands extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_RANK];

  execute(_command: number, body: XByteArray): void {
    const { type, total, records } = rankList.read(body);
    Logics.rankLogic.updateRankInfo(type, records, total);
  }

  /** `first` counts from 1. With a cross-server act type the ranking of its host is asked for. */
  quertyRankList(type: number, first: number, count: number, crossServerActType = 0): void {
    const values = { type, first, count, crossServerActType };
    if (crossServerActType === 0) {
      this.send(Commands.MSG_RANK, (packet) => rankRequest.write(packet, values));
      return;
    }
    const packet = TcpClient.createPack();
    packet.writeInt16(Commands.MSG_RANK);
    rankRequest.write(packet, values);
    Common.crossServerActionMgr.sendActTypeForSever(packet, crossServerActType);
  }
}

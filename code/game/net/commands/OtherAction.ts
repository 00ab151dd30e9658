import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { otherBaseInfo, otherEquips, otherJinShenEquips, otherRequest } from '../OtherRecords';
import { TcpClient } from '../TcpClient';
import type { XByteArray } from '../XByteArray';

/** What another player is and has. */
export class OtherAction extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_QUERYOTHER];

  execute(command: number, body: XByteArray): void {
    if (command !== Commands.MSG_QUERYOTHER) return;
    const { evtMgr } = Common;
    const { profileLogic } = Logics;
    switch (body.readUint8()) {
      case 1: {
        const info = otherBaseInfo.read(body);
        profileLogic.otherPlayerBaseInfo[info.playerId] = info;
        evtMgr.dispatch('otherPlayerInfo', info);
        break;
      }
      case 2: evtMgr.dispatch('otherPlayerInfoDemonSoul', body); break;
      case 3: evtMgr.dispatch('otherPlayerInfoKerun', body); break;
      case 4: evtMgr.dispatch('otherPlayerInfoSkin', body); break;
      case 5: profileLogic.onequipPartInfo(body); break;
      case 6: profileLogic.onequipOhter(body); break;
      case 7: profileLogic.onJinShenEquipPartInfo(otherJinShenEquips.read(body)); break;
      case 16: profileLogic.onEquipPartGem(body); break;
      case 17: evtMgr.dispatch('queryothertoinfoganginfo', body); break;
      case 19: profileLogic.onDragonRingInfo(body); break;
      case 20: profileLogic.onEquipPartPlayInfo(body); break;
      case 36: profileLogic.updateOtherPlayerEquipsInfo(otherEquips.read(body)); break;
    }
  }

  /** Asks the own server, or the one on which the player is. */
  requestOtherPlayerInfo(act: number, playerId: number, param = 0, isCrossServer = false, param2 = 0, play = 0): void {
    const values = { act, playerId, param, param2, play };
    if (!isCrossServer) {
      this.send(Commands.MSG_QUERYOTHER, (packet) => otherRequest.write(packet, values));
      return;
    }
    const packet = TcpClient.createPack();
    packet.writeInt16(Commands.MSG_QUERYOTHER);
    otherRequest.write(packet, values);
    Common.crossServerActionMgr.sendByPlayerID(packet, playerId);
  }
}

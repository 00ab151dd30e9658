/*
 * Asks for details of another player and hands the answers, told apart by their act, mostly to
 * profileLogic and in three cases to listeners of an event. Some acts are decoded here by a
 * record; the others pass the body on unread, and the receiver must know its layout. A request
 * takes the normal way or, for a player on another server, goes as a packet through
 * crossServerActionMgr.
 */
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { otherBaseInfo, otherEquips, otherJinShenEquips, otherLooks, otherPlays, otherRequest } from '#game/net/OtherRecords';
import { TcpClient } from '#game/net/TcpClient';

/** What another player is and has. */
export class OtherAction extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_QUERYOTHER]: byAct({
      1: gives(otherBaseInfo, (info) => Logics.profileLogic.onBaseInfo(info)),
      // The event carries the body itself, not a decoded object.
      2: (body) => Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfoDemonSoul, body),
      3: (body) => Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfoKerun, body),
      4: gives(otherLooks, (looks) => Logics.profileLogic.onLooks(looks)),
      5: (body) => Logics.profileLogic.onequipPartInfo(body),
      6: (body) => Logics.profileLogic.onequipOhter(body),
      7: gives(otherJinShenEquips, (equips) => Logics.profileLogic.onJinShenEquipPartInfo(equips)),
      16: (body) => Logics.profileLogic.onEquipPartGem(body),
      17: (body) => Common.evtMgr.dispatch(ModuleEvent.queryothertoinfoganginfo, body),
      19: (body) => Logics.profileLogic.onDragonRingInfo(body),
      20: gives(otherPlays, (plays) => Logics.profileLogic.onEquipPartPlayInfo(plays)),
      36: gives(otherEquips, (equips) => Logics.profileLogic.updateOtherPlayerEquipsInfo(equips)),
    }),
  };

  /** Asks the own server, or the one on which the player is. */
  requestOtherPlayerInfo(act: number, playerId: number, param = 0, isCrossServer = false, param2 = 0, play = 0): void {
    // Gathered once so that both ways send the same values. `param2` and `play` come after the
    // cross-server flag in the parameters, so a caller who needs them must give the flag too.
    const values = { act, playerId, param, param2, play };
    if (!isCrossServer) {
      this.request(Commands.MSG_QUERYOTHER, otherRequest, values);
      return;
    }
    const packet = TcpClient.createPack();
    // This packet is put together by hand, so the command has to be written ahead of the record.
    packet.writeInt16(Commands.MSG_QUERYOTHER);
    otherRequest.write(packet, values);
    Common.crossServerActionMgr.sendByPlayerID(packet, playerId);
  }
}

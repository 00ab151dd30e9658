/*
 * Sends queries about hosts under one command and hands each answer to crossServerLogic. Query and
 * answer are matched by the act alone, and no pending query is recorded here. An answer with an
 * act other than the two tested below has no effect.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { CrossServerAct, hostAnswer, hostByActType, hostByPlayer } from '#game/net/CrossServerRecords';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';

/** Asks the own server where the hosts of cross-server play are. */
export class CrossServer extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_CROSSSERVER]: gives(hostAnswer, ({ act, url, playerId, port: plainPort, securePort, actType }) => {
      // The answer carries both ports, and one is chosen here for both branches: with ports 7000
      // and 7443, a set wss flag passes on 7443.
      const port = Game.webParam.wss ? securePort : plainPort;
      if (act === CrossServerAct.byActType) {
        Logics.crossServerLogic.onQueryServerbyActType(url, port, actType);
      } else if (act === CrossServerAct.byPlayer) {
        Logics.crossServerLogic.onQueryServerUrlandPortbyPlayerID(url, port, playerId);
        // Sent after the logic has taken the address; listeners get the url without the port.
        Common.evtMgr.dispatch(ModuleEvent.playeripinfo, url);
      }
    }),
  };

  toQueryServerbyActType(actType: number): void {
    this.request(Commands.MSG_CROSSSERVER, hostByActType, { act: CrossServerAct.byActType, actType });
  }

  toQueryServerUrlandPortbyPlayerID(playerId: number): void {
    this.request(Commands.MSG_CROSSSERVER, hostByPlayer, { act: CrossServerAct.byPlayer, reserved: 0, reserved2: 0, reserved3: 0, playerId });
  }

  /** The player returns from a cross-server map. */
  backUserServer(): void {
    this.ask(Commands.MSG_CROSSSERVER, CrossServerAct.backToOwnServer);
  }

  /**
   * The order of the writes is the layout: one byte for the act, then three 32-bit values, 13
   * bytes together.
   */
  _sendMsg4Params(act: number, actType: number, platform: number, serverId: number): void {
    this.send(Commands.MSG_CROSSSERVER, (packet) => {
      packet.writeByte(act);
      packet.writeInt32(actType);
      packet.writeInt32(platform);
      packet.writeInt32(serverId);
    });
  }
}

import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';

/** Finds the hosts of cross-server play: asks the own server and hands its answers to the waiting requests. */
export class CrossServerLogic extends LogicBase {
  /** The answers went with the connection: the next request must ask again. */
  override onServerClose(): void {
    Common.crossServerActionMgr.clearCrossServerMsg();
  }

  toQueryServerbyActType(actType: number): void {
    Game.commander.crossServer.toQueryServerbyActType(actType);
  }

  toQueryServerUrlandPortbyPlayerID(playerId: number): void {
    Game.commander.crossServer.toQueryServerUrlandPortbyPlayerID(playerId);
  }

  onQueryServerbyActType(url: string, port: number, actType: number): void {
    Common.crossServerActionMgr.onActTypeForSever(url, port, actType);
  }

  onQueryServerUrlandPortbyPlayerID(url: string, port: number, playerId: number): void {
    Common.crossServerActionMgr.onUrlandPortbyPlayerID(url, port, playerId);
  }
}

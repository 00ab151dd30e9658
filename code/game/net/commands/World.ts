/*
 * Passes the movement and statuses of actors to their logics and reports the own role's steps to
 * the server. Incoming walks are read at fixed offsets; statuses fill one record that is used
 * again for each packet. Outgoing steps likewise share one buffer.
 */
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { StatusAction } from '#game/net/StatusAction';
import { TcpClient } from '#game/net/TcpClient';
import { StatusAct } from '#game/net/WorldRecords';
import { XByteArray, longAt } from '#game/net/XByteArray';

/** Movement and statuses of the actors. */
export class World extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_WALKEX, Commands.MSG_STATUS];
  private readonly status = new StatusAction();
  private readonly walk = new XByteArray();

  /**
   * Whatever is not a walk counts as a status, so a further command in `INTERESTING` needs a
   * branch here.
   */
  execute(command: number, body: XByteArray): void {
    if (command === Commands.MSG_WALKEX) this.onWalk(body);
    else this.onStatus(body);
  }

  onWalk(body: XByteArray): void {
    // Eight bytes of id, two 16-bit numbers and one byte make 13.
    const at = body.take(13);
    const { data } = body;
    Logics.walkLogic.onActorWalking(longAt(data, at), data.getUint16(at + 8, true), data.getUint16(at + 10, true), data.getUint8(at + 12));
  }

  /** Tells the server a node that the own role passes. */
  movePlayer(roleId: number, column: number, row: number, direction: number, updateMode: number): void {
    const packet = TcpClient.buildProto(this.walk);
    packet.writeInt16(Commands.MSG_WALK);
    packet.writeInt64(roleId);
    packet.writeInt16(column);
    packet.writeInt16(row);
    packet.writeByte(direction);
    packet.writeByte(updateMode);
    packet.writeInt16(0);
    // Without a connection the step is dropped.
    Game.server?.sendQueue(packet, false);
  }

  private onStatus(body: XByteArray): void {
    const { status } = this;
    status.reset();
    status.id = body.readUint8();
    status.roleId = body.readInt64();
    // Old statuses must go before the new ones are handed over, or the new ones would be cleared
    // as well.
    if (status.id === StatusAct.renewAll) Logics.statusLogic.clearAllMyselfStatus();
    status.toStatusInfos(body);
    Logics.statusLogic.onStatusAction(status);
  }
}

/*
 * Moves a skill request or answer between packet bytes and plain fields. `request` and `release`
 * share one pool that the first request creates, while `fromBytes` fills a new object outside it.
 * `toBytes` and `read` keep the same field order, so a change to one needs the same change in the
 * other.
 */
import { CommonPool } from '#core/CommonPool';
import { longAt, type XByteArray } from './XByteArray';

/** A request about skills, and the server's word on one. */
export class MagicAction {
  cacheStatus = 0;
  /** One of `MagicAct`: use, learn, ask for all. */
  action = 0;
  roleId = 0;
  /** Skill type. */
  type = 0;
  targetId = 0;
  /** For a cast the target cell's column and row. */
  param1 = 0;
  param2 = 0;
  param3 = 0;
  param4 = 0;

  private static pool: CommonPool<MagicAction> | undefined;

  static request(): MagicAction {
    this.pool ??= new CommonPool(MagicAction, 5, 30, 5);
    return this.pool.request();
  }

  static release(action: MagicAction): void {
    // Before the first `request` there is no pool, and nothing happens.
    this.pool?.release(action);
  }

  static fromBytes(body: XByteArray): MagicAction {
    return new MagicAction().read(body);
  }

  static toBytes(action: MagicAction, packet: XByteArray): void {
    packet.writeUint8(action.action);
    packet.writeInt64(action.roleId);
    packet.writeUint32(action.type);
    packet.writeInt64(action.targetId);
    packet.writeInt32(action.param1);
    packet.writeInt32(action.param2);
    packet.writeInt32(action.param3);
    packet.writeInt32(action.param4);
  }

  read(body: XByteArray): this {
    // The fixed part up to `param2`: 1 + 8 + 4 + 8 + 4 + 4 = 29 bytes. The offsets below count
    // from its start.
    const at = body.take(29);
    const { data } = body;
    this.action = data.getUint8(at);
    this.roleId = longAt(data, at + 1);
    this.type = data.getUint32(at + 9, true);
    this.targetId = longAt(data, at + 13);
    this.param1 = data.getInt32(at + 21, true);
    this.param2 = data.getInt32(at + 25, true);
    // A packet may end before either of the last two; what is absent becomes 0.
    this.param3 = body.bytesAvailable > 0 ? body.readInt32() : 0;
    this.param4 = body.bytesAvailable > 0 ? body.readInt32() : 0;
    return this;
  }

  reset(): void {
    this.action = this.roleId = this.type = this.targetId = this.param1 = this.param2 = this.param3 = this.param4 = 0;
  }
}

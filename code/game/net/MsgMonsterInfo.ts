import { MsgInfoBase } from './MsgInfoBase';
import { restText } from './record';
import type { XByteArray } from './XByteArray';

/** A monster in view. Features that summon one fill a record of their own. */
export class MsgMonsterInfo extends MsgInfoBase {
  /** On a boss's tombstone, the monster type of the boss. */
  playerID = 0;
  /** When a timed object on the map vanishes. */
  deleteTime = 0;

  override reset(): void {
    super.reset();
    this.playerID = 0;
    this.deleteTime = 0;
  }

  override fromBytes(body: XByteArray): void {
    super.fromBytes(body);
    this.nodeX = body.readUint16();
    this.nodeY = body.readUint16();
    this.maxLife = body.readInt64();
    this.life = body.readInt64();
    this.level = body.readUint16();
    this.playerID = body.readInt64();
    this.deleteTime = body.readInt64();
    this.name = restText.read(body);
  }
}

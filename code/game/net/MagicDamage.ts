import { CommonPool } from '#core/CommonPool';
import type { XByteArray } from './XByteArray';

/** One damage of a magic effect. */
export class MagicDamage {
  cacheStatus = 0;
  /** A bit set: 64 shows no hurt, 1024 is taken off by the client itself. */
  type = 0;
  roleId = 0;
  data1 = 0;
  /** A cell as 1000 x column + row, 0 for none; unpacked in `posX` and `posY`. */
  data2 = 0;
  posX = 0;
  posY = 0;
  skillSegment = 0;
  buklenumb = 0;
  elementType = 0;
  elementDamage = 0;
  elementType2 = 0;
  elementDamage2 = 0;
  elementType3 = 0;
  elementDamage3 = 0;

  private static pool: CommonPool<MagicDamage> | undefined;

  static request(): MagicDamage {
    this.pool ??= new CommonPool(MagicDamage, 5, 30, 5);
    return this.pool.request();
  }

  static release(damage: MagicDamage): void {
    this.pool?.release(damage);
  }

  static fromBytes(body: XByteArray): MagicDamage {
    const damage = MagicDamage.request();
    damage.type = body.readUint32();
    damage.roleId = body.readInt64();
    damage.data1 = body.readInt64();
    damage.data2 = body.readUint32();
    damage.posX = Math.floor(damage.data2 / 1000);
    damage.posY = damage.data2 % 1000;
    damage.skillSegment = body.readUint8();
    damage.buklenumb = body.readUint32();
    return damage;
  }

  toBytes(packet: XByteArray): void {
    this.data2 = this.posX * 1000 + this.posY;
    packet.writeUint32(this.type);
    packet.writeInt64(this.roleId);
    packet.writeInt64(this.data1);
    packet.writeUint32(this.data2);
    packet.writeUint8(this.skillSegment);
    packet.writeUint32(this.buklenumb);
  }

  reset(): void {
    this.type = this.roleId = this.data1 = this.data2 = this.posX = this.posY = this.skillSegment = this.buklenumb = 0;
    this.elementType = this.elementType2 = this.elementType3 = 0;
    this.elementDamage = this.elementDamage2 = this.elementDamage3 = 0;
  }
}

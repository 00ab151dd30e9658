/*
 * Reads and writes the damages inside a magic effect's packet and recycles their objects. One that
 * comes from `request` or `fromBytes` belongs to its holder until `release` resets it and puts it
 * on the free list. After that the holder must not touch it, as the next taker may get the same
 * object.
 */
import { CacheStatus, FreeList } from './FreeList';
import { longAt, type XByteArray } from './XByteArray';

/** One damage of a magic effect. */
export class MagicDamage {
  cacheStatus: number = 0;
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
  /**
   * The element fields are not in the packet: neither `fromBytes` nor `toBytes` touches them.
   */
  elementType = 0;
  elementDamage = 0;
  elementType2 = 0;
  elementDamage2 = 0;
  elementType3 = 0;
  elementDamage3 = 0;

  private static readonly free = new FreeList<MagicDamage>(30);

  static request(): MagicDamage {
    const damage = this.free.take() ?? new MagicDamage();
    damage.cacheStatus = CacheStatus.inUse;
    return damage;
  }

  /** Giving back twice is harmless. */
  static release(damage: MagicDamage): void {
    // Without this check the free list could hold one object twice and give it to two takers.
    if (damage.cacheStatus !== CacheStatus.inUse) return;
    damage.reset();
    damage.cacheStatus = CacheStatus.free;
    this.free.give(damage);
  }

  static fromBytes(body: XByteArray): MagicDamage {
    const at = body.take(29);
    const { data } = body;
    const damage = MagicDamage.request();
    damage.type = data.getUint32(at, true);
    damage.roleId = longAt(data, at + 4);
    damage.data1 = longAt(data, at + 12);
    const cell = (damage.data2 = data.getUint32(at + 20, true));
    // 12034 gives column 12 and row 34.
    damage.posX = Math.floor(cell / 1000);
    damage.posY = cell % 1000;
    damage.skillSegment = data.getUint8(at + 24);
    damage.buklenumb = data.getUint32(at + 25, true);
    return damage;
  }

  toBytes(packet: XByteArray): void {
    // Packed anew from the cell, so a `data2` set by hand is lost. Rows must stay below 1000:
    // column 12 with row 1034 would be read as 13 and 34.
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

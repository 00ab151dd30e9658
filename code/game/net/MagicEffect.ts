import { CommonPool } from '#core/CommonPool';
import { MagicDamage } from './MagicDamage';
import type { XByteArray } from './XByteArray';

/** A skill that is played: who casts it, at whom, and the damages it deals. */
export class MagicEffect {
  cacheStatus = 0;
  /** Skill type; 0 is a monster's plain hit. */
  type = 0;
  level = 1;
  roleId = 0;
  targetId = 0;
  nodeX = 0;
  nodeY = 0;
  /** 1000 x column + row where a dash or blink ends, 0 for none. */
  dwParam = 0;
  /** It carries the first damages of a cast. */
  isFirstDamage = false;
  effectNum = 0;
  /** Its own: they go back to their pool with it. Whoever takes them away leaves an empty list. */
  effects: MagicDamage[] = [];

  private static pool: CommonPool<MagicEffect> | undefined;

  static request(): MagicEffect {
    this.pool ??= new CommonPool(MagicEffect, 5, 30, 5);
    return this.pool.request();
  }

  static release(effect: MagicEffect): void {
    for (const damage of effect.effects) MagicDamage.release(damage);
    effect.effects.length = 0;
    this.pool?.release(effect);
  }

  static fromBytes(body: XByteArray): MagicEffect {
    const effect = MagicEffect.request();
    try {
      effect.read(body);
    } catch (error) {
      MagicEffect.release(effect);
      throw error;
    }
    return effect;
  }

  static toBytes(effect: MagicEffect, packet: XByteArray): void {
    packet.writeUint32(effect.type);
    packet.writeUint16(effect.level);
    packet.writeInt64(effect.roleId);
    packet.writeInt64(effect.targetId);
    packet.writeUint16(effect.nodeX);
    packet.writeUint16(effect.nodeY);
    packet.writeUint32(effect.dwParam);
    packet.writeUint8(effect.isFirstDamage ? 1 : 0);
    packet.writeUint8(effect.effects.length);
    for (const damage of effect.effects) damage.toBytes(packet);
  }

  /** Completes an effect that the client filled by hand. */
  init(): void {
    this.effectNum = this.effects.length;
  }

  reset(): void {
    this.type = this.roleId = this.targetId = this.nodeX = this.nodeY = this.dwParam = this.effectNum = 0;
    this.level = 1;
    this.isFirstDamage = false;
  }

  private read(body: XByteArray): void {
    this.type = body.readUint32();
    this.level = body.readUint16();
    this.roleId = body.readInt64();
    this.targetId = body.readInt64();
    this.nodeX = body.readUint16();
    this.nodeY = body.readUint16();
    this.dwParam = body.readUint32();
    this.isFirstDamage = (body.readUint8() & 1) !== 0;
    this.effectNum = body.readUint8();
    for (let i = 0; i < this.effectNum; i++) this.effects.push(MagicDamage.fromBytes(body));
  }
}

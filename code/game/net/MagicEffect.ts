import { FreeList } from './FreeList';
import { MagicDamage } from './MagicDamage';
import { longAt, type XByteArray } from './XByteArray';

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
  /** The list that the last packet filled; the next one fills it again if it has as many. */
  private list: MagicDamage[] = [];

  private static readonly free = new FreeList<MagicEffect>(30);

  static request(): MagicEffect {
    const effect = this.free.take() ?? new MagicEffect();
    effect.cacheStatus = 1;
    effect.effects = [];
    return effect;
  }

  /** Giving back twice is harmless. */
  static release(effect: MagicEffect): void {
    if (effect.cacheStatus !== 1) return;
    for (const damage of effect.effects ?? none) MagicDamage.release(damage);
    // Whoever took the list away may still hold it.
    if (effect.effects !== effect.list) effect.list = [];
    effect.reset();
    effect.cacheStatus = 2;
    this.free.give(effect);
  }

  static fromBytes(body: XByteArray): MagicEffect {
    const effect = this.free.take() ?? new MagicEffect();
    effect.cacheStatus = 1;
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
    this.effects = none;
  }

  private read(body: XByteArray): void {
    const at = body.take(32);
    const { data } = body;
    this.type = data.getUint32(at, true);
    this.level = data.getUint16(at + 4, true);
    this.roleId = longAt(data, at + 6);
    this.targetId = longAt(data, at + 14);
    this.nodeX = data.getUint16(at + 22, true);
    this.nodeY = data.getUint16(at + 24, true);
    this.dwParam = data.getUint32(at + 26, true);
    this.isFirstDamage = (data.getUint8(at + 30) & 1) !== 0;
    this.effectNum = data.getUint8(at + 31);
    if (this.list.length !== this.effectNum) this.list = [];
    for (let i = 0; i < this.effectNum; i++) this.list[i] = MagicDamage.fromBytes(body);
    this.effects = this.list;
  }
}

const none: MagicDamage[] = [];
Object.freeze(none);

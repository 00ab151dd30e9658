import { MagicPlaying } from '#game/fight/playback/MagicPlaying';
import type { SkillRow } from '#game/fight/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { CacheStatus, FreeList } from './FreeList';
import { MagicDamage } from './MagicDamage';
import { longAt, type XByteArray } from './XByteArray';

/** A skill that is played: who casts it, at whom, and the damages it deals. The server sends it; the client makes its own. */
export class MagicEffect {
  cacheStatus: number = 0;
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

  /** The client plays the own role's cast before the server answers. */
  isClientCreate = false;
  /** The client made it to show a hurt only. */
  isClientHurtEffect = false;
  /** Part of a fight that the client makes up. */
  isSimulator = false;
  /** What is seen of it. */
  readonly playing = new MagicPlaying(this);

  private static readonly free = new FreeList<MagicEffect>(60);

  static request(): MagicEffect {
    const effect = this.free.take() ?? new MagicEffect();
    effect.cacheStatus = CacheStatus.inUse;
    effect.effects = [];
    return effect;
  }

  /** Giving back twice is harmless. */
  static release(effect: MagicEffect): void {
    if (effect.cacheStatus !== CacheStatus.inUse) return;
    effect.playing.stop();
    for (const damage of effect.effects) MagicDamage.release(damage);
    // Whoever took the list away may still hold it.
    if (effect.effects !== effect.list) effect.list = [];
    effect.reset();
    effect.cacheStatus = CacheStatus.free;
    this.free.give(effect);
  }

  static fromBytes(body: XByteArray): MagicEffect {
    const effect = this.free.take() ?? new MagicEffect();
    effect.cacheStatus = CacheStatus.inUse;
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

  // ---- what it looks like ----

  /** The skill's row: of its level, or else of its first. Nothing for a skill that nobody knows. */
  get magicEffectType(): SkillRow | undefined {
    return SkillUtils.getSkillByType(this.type, this.level) ?? SkillUtils.getSkillByType(this.type);
  }
  get action(): string { return this.magicEffectType?.action ?? ''; }
  get effect(): string { return this.magicEffectType?.effect ?? ''; }
  get effectspot(): string { return this.magicEffectType?.effectspot || 'root'; }
  get effectzoom(): number { return Number(this.magicEffectType?.effectzoom) || 1; }
  get pointeffect(): string { return this.magicEffectType?.pointeffect ?? ''; }
  get intonems(): number { return this.magicEffectType?.intonems ?? 0; }
  get shakeId(): number { return this.magicEffectType?.shakeId ?? 0; }
  get shakeDelay(): number { return this.magicEffectType?.shakeDelay ?? 0; }
  get premode(): number { return this.magicEffectType?.premode ?? 0; }

  /** The server's answer to a cast that is shown already: its damages are this effect's now. */
  takeDamages(answer: MagicEffect): void {
    for (const damage of this.effects) MagicDamage.release(damage);
    this.effects = answer.effects;
    this.effectNum = answer.effectNum;
    answer.effects = none;
    answer.effectNum = 0;
  }

  reset(): void {
    this.isClientCreate = this.isClientHurtEffect = this.isSimulator = false;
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

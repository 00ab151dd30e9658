import { Common } from '#game/Common';
import type { MagicBase } from '#game/fight/playback/MagicBase';
import { MagicFactory } from '#game/fight/playback/MagicFactory';
import type { SkillRow } from '#game/fight/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { CacheStatus, FreeList } from './FreeList';
import { MagicDamage } from './MagicDamage';
import { longAt, type XByteArray } from './XByteArray';

/** How an effect begins: the client's own cast before its answer, damages of an attack under way, or an attack with its damages. */
export const BeginKind = { shown: 1, damages: 2, whole: 3 } as const;

/** Whatever its playbacks do, an effect has ended by then, and its hurts are shown; one that is to take long says so. */
const LONGEST_MS = 4000;
const FRAME_MS = 33;

/** A skill that is played: who casts it, at whom, and the damages it deals. */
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
  /** Run once, with the effect, when it has finished playing. */
  magicPlayEnd: ((effect: MagicEffect) => void) | null = null;

  private attack: MagicBase | null = null;
  private hurt: MagicBase | null = null;
  /** The blow has been struck: hurts may show. */
  private hasLanded = false;
  private isAwaited = false;
  private begunAtMs = 0;
  private deadline = -1;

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
    effect.stopPlaying();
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

  /** Frames of 33 ms until the blow lands: fewer when the answer has been on its way meanwhile. */
  get hurtFrame(): number {
    const wait = this.magicEffectType?.hurtframe ?? 0;
    return this.begunAtMs ? Math.max(0, Math.ceil(wait - (performance.now() - this.begunAtMs) / FRAME_MS)) : 0;
  }

  // ---- playing ----

  /** Starts to play, or goes on with new damages. */
  begin(kind: number): void {
    if (this.deadline === -1) this.deadline = Common.timMgr.setTimeout(this, this.end, LONGEST_MS);
    if (kind === BeginKind.damages) {
      this.isAwaited = false;
      // Nothing shows the attack: the damages stand for themselves.
      if (!this.attack && !this.begunAtMs) this.hasLanded = true;
    } else {
      this.isAwaited = this.isClientCreate && !this.isSimulator;
      this.begunAtMs = performance.now();
      const attack = MagicFactory.creatAttack(this);
      this.attack = attack;
      if (attack) attack.begin(this);
      else this.hasLanded = true;
    }
    this.showHurts();
    this.checkEnd();
  }

  /** The server's answer to a cast that is shown already: its damages are this effect's now. */
  takeDamages(answer: MagicEffect): void {
    for (const damage of this.effects) MagicDamage.release(damage);
    this.effects = answer.effects;
    this.effectNum = answer.effectNum;
    answer.effects = none;
    answer.effectNum = 0;
  }

  /** The blow lands: its damages show, now or as soon as they come. */
  tryBeginHurt(flag: number): void {
    if (!flag) return;
    this.hasLanded = true;
    this.showHurts();
  }

  /** A playback takes so long, which may be more than usual. */
  takesTime(ms: number): void {
    Common.timMgr.clearTask(this.deadline);
    this.deadline = Common.timMgr.setTimeout(this, this.end, ms + LONGEST_MS);
  }

  /** A playback has come to its end. */
  playEnd(playback: MagicBase): void {
    if (playback === this.attack) {
      this.attack = null;
      MagicFactory.releaseAttack(playback);
      // Some attacks never say that they land.
      this.hasLanded = true;
      this.showHurts();
    } else if (playback === this.hurt) {
      this.hurt = null;
      MagicFactory.releaseHurt(playback);
    } else return;
    this.checkEnd();
  }

  private showHurts(): void {
    if (!this.hasLanded || !this.effectNum || !this.effects.length) return;
    const hurt = MagicFactory.creatHurt(this);
    this.effectNum = 0;
    if (!hurt) return;
    if (this.hurt) MagicFactory.releaseHurt(this.hurt);
    this.hurt = hurt;
    hurt.begin(this);
  }

  /** An own cast stays open until the server has answered. */
  private checkEnd(): void {
    if (this.deadline !== -1 && !this.attack && !this.hurt && !this.isAwaited) this.finish();
  }

  /** Time is up. */
  private end(): void {
    this.hasLanded = true;
    this.showHurts();
    this.finish();
  }

  private finish(): void {
    const done = this.magicPlayEnd;
    this.stopPlaying();
    done?.(this);
  }

  private stopPlaying(): void {
    if (this.deadline === -1) return;
    Common.timMgr.clearTask(this.deadline);
    this.deadline = -1;
    this.magicPlayEnd = null;
    const { attack, hurt } = this;
    this.attack = this.hurt = null;
    if (attack) MagicFactory.releaseAttack(attack);
    if (hurt) MagicFactory.releaseHurt(hurt);
    this.begunAtMs = 0;
    this.hasLanded = this.isAwaited = false;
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

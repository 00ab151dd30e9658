import { Common } from '#game/Common';
import type { MagicEffect } from '#game/net/MagicEffect';
import type { MagicBase } from './MagicBase';
import { MagicFactory } from './MagicFactory';

/** How an effect begins: the client's own cast before its answer, damages of an attack under way, or an attack with its damages. */
export const BeginKind = { shown: 1, damages: 2, whole: 3 } as const;

/** Whatever its playbacks do, an effect has ended by then, and its hurts are shown; one that is to take long says so. */
const LONGEST_MS = 4000;
const FRAME_MS = 33;

/** What is seen of a magic effect, from its first frame to its end: the caster's side, and once the blow lands the victims'. */
export class MagicPlaying {
  /** Run once, with the effect, when it has finished playing. */
  magicPlayEnd: ((effect: MagicEffect) => void) | null = null;

  private attack: MagicBase | null = null;
  private hurt: MagicBase | null = null;
  /** The blow has been struck: hurts may show. */
  private hasLanded = false;
  /** An own cast stays open until the server has answered. */
  private isAwaited = false;
  private begunAtMs = 0;
  private deadline = -1;

  constructor(private readonly effect: MagicEffect) {}

  /** Starts to play, or goes on with new damages. */
  begin(kind: number): void {
    if (this.deadline === -1) this.deadline = Common.timMgr.setTimeout(this, this.end, LONGEST_MS);
    if (kind === BeginKind.damages) {
      this.isAwaited = false;
      // Nothing shows the attack: the damages stand for themselves.
      if (!this.attack && !this.begunAtMs) this.hasLanded = true;
    } else {
      this.isAwaited = this.effect.isClientCreate && !this.effect.isSimulator;
      this.begunAtMs = performance.now();
      const attack = MagicFactory.creatAttack(this.effect);
      this.attack = attack;
      if (attack) attack.begin(this.effect);
      else this.hasLanded = true;
    }
    this.showHurts();
    this.checkEnd();
  }

  /** Frames of 33 ms until the blow lands: fewer when the answer has been on its way meanwhile. */
  get hurtFrame(): number {
    const wait = this.effect.magicEffectType?.hurtframe ?? 0;
    return this.begunAtMs ? Math.max(0, Math.ceil(wait - (performance.now() - this.begunAtMs) / FRAME_MS)) : 0;
  }

  /** The blow lands: its damages show, now or as soon as they come. */
  tryBeginHurt(): void {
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

  /** Whoever takes the effect away ends what is seen of it, and nobody is told. */
  stop(): void {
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

  private showHurts(): void {
    const { effect } = this;
    if (!this.hasLanded || !effect.effectNum || !effect.effects.length) return;
    const hurt = MagicFactory.creatHurt(effect);
    effect.effectNum = 0;
    if (!hurt) return;
    if (this.hurt) MagicFactory.releaseHurt(this.hurt);
    this.hurt = hurt;
    hurt.begin(effect);
  }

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
    this.stop();
    done?.(this.effect);
  }
}

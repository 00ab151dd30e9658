import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import type { MagicEffect } from '#game/net/MagicEffect';
import { SkillUtils } from '../SkillUtils';
import { MagicBase } from './MagicBase';

/** Rows of these kinds never turn their caster. */
const steady: readonly (number | undefined)[] = [13, 21];
const STEADY_TYPE = 2086;

/** The caster's side of most skills: turn, strike, the effect on the caster; then the hurts may show. */
export class MagicAttackBase extends MagicBase {
  override begin(effect: MagicEffect): void {
    super.begin(effect);
    this.splitPreMode();
  }

  /** Dashes and blinks move first, or while they play. */
  protected splitPreMode(): void {
    const { premode } = this.magicEffect!;
    if (premode === 1) this.moveTo();
    else if (premode === 2) this.moveAndPlayTo();
    else this.play();
  }

  /** Skills that move nobody just play. */
  protected moveTo(): void { this.play(); }
  protected moveAndPlayTo(): void { this.play(); }

  play(): void {
    this.playPrepare();
    this.playAttack();
  }

  /** Turns the caster to its target. */
  protected playPrepare(): void {
    const effect = this.magicEffect!;
    const row = effect.magicEffectType;
    if (!this._sponsor || !row || steady.includes(row.sort)) return;
    if (!row.rangetype && this._target) {
      if (this._target !== this._sponsor) this.oppositeWith(this._target);
    } else if ((effect.nodeX || effect.nodeY) && !(row.rangetype && effect.type === STEADY_TYPE)) this.oppositeWithPosition(effect.nodeX, effect.nodeY);
  }

  protected playAttack(): void {
    const effect = this.magicEffect!;
    this._sponsor?.attack(effect.action);
    if (effect.intonems > 0) {
      this._delayShakeId = this.after(effect.intonems, () => {
        this._delayShakeId = -1;
        this.playEffect();
        this.playShake();
        if (this._delayShakeId === -1) this.playEnd();
      });
    } else {
      this.playEffect();
      this.playShake();
    }
    effect.playing.tryBeginHurt();
    if (this._delayShakeId === -1) this.playEnd();
  }

  override playEffect(): void {
    const { effect, effectspot, effectzoom } = this.magicEffect!;
    if (!this.needPlayEffect()) return;
    if (effect) this._sponsor?.effectPlay.playAuto(effect, effectspot, null, false, effectzoom);
    this.markPlace();
  }

  /** What falls from the sky or grows out of the ground does so where the caster strikes. */
  protected markPlace(): void {
    const { pointeffect, nodeX, nodeY, effectzoom, type } = this.magicEffect!;
    if (!pointeffect || pointeffect === '0' || !SkillUtils.isPlayerSkill(type)) return;
    const place = this._target?.position ?? (nodeX || nodeY ? nodePoint(nodeX, nodeY) : this._sponsor?.position);
    if (place) Logics.effectLogic.show3DEffectInMap(pointeffect, { x: place.x, y: 0, z: place.z }).scale = effectzoom;
  }
}

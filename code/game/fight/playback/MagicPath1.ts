import { frames } from '#engine/frames';
import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { aimOf, placeOf } from './aim';
import { MagicAttackBase } from './MagicAttackBase';

/** Where each arrow leaves the caster, and what it looks like; those of the first level look alike. */
const arrowJoints = ['left_arms1', 'left_arms2', 'right_arms1', 'right_arms2', 'right_arms3'] as const;
const arrows = ['jin', 'lv', 'lan', 'hong', 'zong'].map((tone) => `s_gongjian_skill_1_${tone}`);
/** So much in each frame of a quick machine. */
const UNITS_A_MS = 0.4 / 16;
const REACHED = 0.2;

/** A volley: five arrows, one after the other, each with a draw of its own. */
export class MagicPath1 extends MagicAttackBase {
  private shot = 0;
  private arrow: Effect | null = null;

  protected override playAttack(): void {
    const effect = this.magicEffect!;
    this._sponsor?.attack(effect.action);
    this.playShake();
    if (!this.needPlayEffect() || !this._sponsor) return this.playEnd();
    this.playEffect();
    const from = placeOf(this._sponsor, arrowJoints[this.shot], 'hurt');
    const arrow = (this.arrow = Common.actorManager.requestEffect(arrows[effect.level > 1 ? this.shot : 0]));
    arrow.reload(arrows[effect.level > 1 ? this.shot : 0]);
    arrow.position = from;
    Common.scene3D.addChild(arrow.mesh);
    this.shot += 1;
    frames.loop(this, this.fly);
  }

  /** It follows whoever runs from it. */
  private fly(elapsedMs: number): void {
    const { arrow } = this;
    const { nodeX, nodeY } = this.magicEffect!;
    if (!arrow) return;
    const aim = aimOf(this._target, nodeX, nodeY);
    const way = aim.sub(arrow.position);
    const left = way.length();
    const step = UNITS_A_MS * elapsedMs;
    if (left <= REACHED + step || (this._target && !this._target.aliving)) return this.arrive();
    arrow.rotationY = (Math.atan2(way.x, way.z) * 180) / Math.PI;
    arrow.position = way.multiplyScalar(step / left).add(arrow.position);
  }

  private arrive(): void {
    this.dropArrow();
    this.magicEffect!.playing.tryBeginHurt();
    if (this.shot >= arrows.length || !this.needPlayEffect()) this.playEnd();
    else this.play();
  }

  protected override get isUnderWay(): boolean { return this.arrow !== null; }

  private dropArrow(): void {
    frames.clear(this, this.fly);
    if (this.arrow) Common.actorManager.release(this.arrow);
    this.arrow = null;
  }

  override reset(): void {
    this.dropArrow();
    this.shot = 0;
    super.reset();
  }
}

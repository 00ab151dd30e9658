import { CommonPool } from '#core/CommonPool';
import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { FlyingEffect } from './FlyingEffect';

/** How far apart the ways of orbs that fly together spread. */
const SPREAD = 100;
const MIDDLE_INDEX = 4;

/** One of the orbs that a primordial spirit sends from its caster to the target. */
export class YuanShenSkillEffect extends FlyingEffect {
  static readonly pool = new CommonPool(YuanShenSkillEffect, 5, 10, 1);

  private orb: Effect | null = null;

  /** Where it starts, in stage pixels. */
  position(x: number, y: number): void {
    this._star.x = x;
    this._star.y = y;
  }

  flyTo(x: number, y: number, effectName: string, index: number, flyTime = 300): void {
    this.reset();
    const { _star: start, _mid: middle, _end: end } = this;
    const aside = SPREAD * (index - MIDDLE_INDEX);
    middle.x = (x + start.x + aside) / 2;
    middle.y = start.y - 200 + aside;
    end.x = x;
    end.y = y;
    const orb = Common.actorManager.requestEffect(effectName);
    this.orb = orb;
    orb.reload(effectName);
    this.moveTo(start);
    Common.blowScreen3D.addChild3D(orb.mesh);
    this.fly([start, middle, end], flyTime);
  }

  protected moveTo({ x, y }: { x: number; y: number }): void {
    if (this.orb) this.orb.position = Common.blowScreen3D.unprojectXZFromScreen(x, y);
  }

  protected arrived(): void {
    YuanShenSkillEffect.pool.release(this);
  }

  reset(): void {
    this.stopFlight();
    if (!this.orb) return;
    this.orb.mesh.removeSelf();
    Common.actorManager.release(this.orb);
    this.orb = null;
  }

  destroy(): void {
    this.reset();
  }
}

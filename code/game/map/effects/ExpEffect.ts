import { CommonPool } from '#core/CommonPool';
import { Events } from '#engine/Events';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { FlyingEffect } from './FlyingEffect';

type Scene = Pick<typeof Common.screen3D, 'addChild3D' | 'unprojectXZFromScreen'>;

/** Gained experience: a light flies to its bar and bursts there. */
export class ExpEffect extends FlyingEffect {
  static readonly pool = new CommonPool(ExpEffect, 5, 10, 1);

  private trail: Effect | null = null;
  private finish: Effect | null = null;

  /** The window's scene that it flies in; else the world. */
  private within: Scene | null = null;

  in(scene: Scene): this {
    this.within = scene;
    return this;
  }

  /** The window closes: the flight ends, unless it is over and the pool has handed it on. */
  leave(scene: Scene): void {
    if (this.within === scene) ExpEffect.pool.release(this);
  }

  private get scene(): Scene {
    return this.within ?? Common.screen3D;
  }

  /** Where it starts, in the scene's pixels. */
  position(x: number, y: number): void {
    this._star.x = x;
    this._star.y = y;
    this.trail = this.make('u_jingyan_tuowei', x, y);
  }

  flyTo(x: number, y: number, flyTime = 1000): void {
    const { _star: start, _mid: middle, _end: end } = this;
    middle.x = (x + start.x) / 2;
    middle.y = start.y - 200;
    end.x = x;
    end.y = y;
    this.fly([start, middle, end], flyTime);
  }

  protected moveTo({ x, y }: { x: number; y: number }): void {
    if (this.trail) this.trail.position = this.scene.unprojectXZFromScreen(x, y);
  }

  protected arrived(): void {
    const { x, y } = this._end;
    this.trail = drop(this.trail);
    this.finish = this.make('u_jingyan_huoqu', x, y);
    this.finish.once(Events.complete, this, () => ExpEffect.pool.release(this));
  }

  private make(name: string, x: number, y: number): Effect {
    const effect = new Effect();
    effect.reload(name);
    effect.position = this.scene.unprojectXZFromScreen(x, y);
    this.scene.addChild3D(effect.mesh);
    return effect;
  }

  reset(): void {
    this.stopFlight();
    this.within = null;
    this.trail = drop(this.trail);
    this.finish = drop(this.finish);
  }

  destroy(): void {
    this.reset();
  }
}

function drop(effect: Effect | null): null {
  effect?.offAll();
  effect?.stop();
  effect?.destroy();
  return null;
}

import { Tween } from '#engine/Tween';
import { bezier } from '#game/utils/bezier';

interface Point {
  x: number;
  y: number;
}

/** Steps that a flight is counted in. */
const STEPS = 30;

/** Something that flies over the screen along a curve. */
export abstract class FlyingEffect {
  cacheStatus = 0;
  protected readonly _star: Point = { x: 0, y: 0 };
  protected readonly _mid: Point = { x: 0, y: 0 };
  protected readonly _end: Point = { x: 0, y: 0 };
  protected readonly _cur: Point = { x: 0, y: 0 };
  private tween: Tween | null = null;
  private steps = 0;
  private way: readonly Point[] = [];

  /** The part of the flight that is done, from 0 to 30. */
  get factor(): number { return this.steps; }
  set factor(value: number) {
    this.steps = value;
    this.moveTo(bezier(this.way, value / STEPS, this._cur));
  }

  protected fly(way: readonly Point[], ms: number): void {
    this.stopFlight();
    this.way = way;
    this.steps = 0;
    this.tween = Tween.to(this, { factor: STEPS }, ms, null, () => {
      this.tween = null;
      this.arrived();
    });
  }

  protected stopFlight(): void {
    this.tween?.clear();
    this.tween = null;
  }

  protected abstract moveTo(point: Point): void;
  protected abstract arrived(): void;
}

import { assign } from '#engine/assign';
import type { EaseFunction } from '#engine/Ease';
import type { Point } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { bezier } from '#game/utils/bezier';
import { PooledPicture } from './PooledPicture';

/** The end of the way along the curve. */
const WHOLE = 30;

/** Flies along a curve of three points: where it is, one to lean towards, and the end. */
export abstract class CurvedFlight extends PooledPicture {
  private readonly _star: Point = { x: 0, y: 0 };
  private readonly _mid: Point = { x: 0, y: 0 };
  private readonly _end: Point = { x: 0, y: 0 };
  private readonly way = [this._star, this._mid, this._end];
  private readonly at: Point = { x: 0, y: 0 };

  /** How far along the curve it is, 0 to 30. Eases may run past both ends. */
  get factor(): number { return 0; }
  set factor(value: number) {
    const { x, y } = bezier(this.way, value / WHOLE, this.at);
    this.pos(x, y);
  }

  /** Far ways take longer by the square of their length. */
  protected fly(targetX: number, targetY: number, midX: number, midY: number, speed: number, ease: EaseFunction): void {
    const { _star, _mid, _end } = this;
    assign(_star, { x: this.x, y: this.y });
    assign(_mid, { x: midX, y: midY });
    assign(_end, { x: targetX, y: targetY });
    this.begin();
    Tween.to(this, { factor: WHOLE }, ((targetX - this.x) ** 2 + (targetY - this.y) ** 2) / speed, ease, () => this.landed());
  }

  protected landed(): void {
    this.end();
  }
}

/*
 * Moves a stretched picture from a start rectangle onto an end one, then destroys itself.
 * `startAni` stores both rectangles and tweens `prarm` from 1 to 0; its setter lays the picture
 * out anew at each value.
 */
import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { Sprite, type Rectangle } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const SHRINK_MS = 1000;
const REST_MS = 300;
const STILL_MS = 500;

/** One frame that shrinks from one rectangle onto another and vanishes. */
export class GuideFrame extends Sprite {
  private readonly _frame = new Image();
  private readonly _start: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private readonly _end: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private _prarm = 1;

  constructor() {
    super();
    this._frame.skin = 'common/guide-frame.png';
    this._frame.sizeGrid = '10,10,10,10';
    this._frame.mouseEnabled = false;
  }

  /** The way that is left: 1 at the start, 0 at the end. */
  get prarm(): number { return this._prarm; }
  set prarm(value: number) {
    this._prarm = value;
    // Each side is the end value plus the share of the way that is left: from x 0 and width 1000
    // to x 300 and width 120, a value of 0.5 gives x 150 and width 560.
    const { _frame, _start, _end } = this;
    _frame.pos(_end.x - (_end.x - _start.x) * value, _end.y - (_end.y - _start.y) * value);
    _frame.size(_end.width + (_start.width - _end.width) * value, _end.height + (_start.height - _end.height) * value);
  }

  startAni(start: Rectangle | null | undefined, end: Rectangle | null | undefined): void {
    if (!start || !end) return;
    assign(this._start, start);
    assign(this._end, end);
    this.addChild(this._frame);
    // Puts the picture on the start rectangle before the tween's first step.
    this.prarm = 1;
    // With equal rectangles there is nothing to shrink, so the frame stands for 500 ms; otherwise
    // it goes after 1000 ms of shrinking and 300 ms of rest.
    const isStill = start.x === end.x && start.y === end.y && start.width === end.width && start.height === end.height;
    if (isStill) Tween.to(this, {}, STILL_MS, null, () => this.destroy());
    else Tween.to(this, { prarm: 0 }, SHRINK_MS, null, () => void Tween.to(this, {}, REST_MS, null, () => this.destroy()));
  }
}

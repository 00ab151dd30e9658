import { Events, type PointerEvent } from './Events';
import { runHandler, type HandlerLike } from './Handler';
import type { Pen } from './Pen';
import { PictureNode } from './PictureNode';
import { pictures } from './pictures';
import { Changed } from './Sprite';

/**
 * A bar with a thumb to drag. Every real change of `value`, by the player or by code, runs `changeHandler(value)` and
 * raises "change".
 */
export class Slider extends PictureNode {
  changeHandler: HandlerLike = null;
  private _min = 0;
  private _max = 100;
  private _step = 1;
  private _value = 0;
  private _thumbSkin = '';

  constructor(skin = '') {
    super();
    this.listensToPointer = true;
    this.cursor = 'pointer';
    this.skin = skin;
  }

  get min(): number { return this._min; }
  set min(value: number) { this._min = value; this.value = this._value; this.invalidate(Changed.content); }

  get max(): number { return this._max; }
  set max(value: number) { this._max = value; this.value = this._value; this.invalidate(Changed.content); }

  /** Values are multiples of it from `min` on; 0 for any. */
  get step(): number { return this._step; }
  set step(value: number) { this._step = Math.max(0, value); this.value = this._value; }

  get value(): number { return this._value; }
  set value(value: number) {
    const { _min: min, _max: max, _step: step } = this;
    let next = Number(value) || 0;
    // Rounded again, since tenths do not add up exactly.
    if (step > 0) next = Number((min + Math.round((next - min) / step) * step).toFixed(6));
    next = Math.max(min, Math.min(Math.max(min, max), next));
    if (next === this._value) return;
    this._value = next;
    this.invalidate(Changed.content);
    runHandler(this.changeHandler, next);
    this.event(Events.change, next);
  }

  /** The picture of the thumb; the bar's own with "_thumb" before its ending when not set. */
  get thumbSkin(): string { return this._thumbSkin || this.skin.replace(/(?=\.\w+$)/, '_thumb'); }
  set thumbSkin(value: string) { this._thumbSkin = value; this.invalidate(Changed.content); }

  override onPointer(event: PointerEvent): void {
    if (event.type !== Events.mouseDown && event.type !== Events.dragMove) return;
    const { x } = this.globalToLocal({ x: event.stageX, y: event.stageY });
    const room = this.width - this.thumbSize;
    this.value = this._min + ((x - this.thumbSize / 2) / Math.max(1, room)) * (this._max - this._min);
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    const { width, height, thumbSize } = this;
    if (!this.picture) return;
    pen.picture(this.picture, 0, 0, width, height, this.activeGrid);
    const thumb = pictures.get(this.thumbSkin);
    const share = this._max > this._min ? (this._value - this._min) / (this._max - this._min) : 0;
    pen.picture(thumb, share * (width - thumbSize), (height - thumbSize) / 2, thumbSize, thumbSize, null, 0, thumb.states ?? 1);
  }

  protected override measureWidth(): number { return this.picture?.width ?? 0; }
  protected override measureHeight(): number { return this.picture?.height ?? 0; }

  private get thumbSize(): number {
    return pictures.get(this.thumbSkin).width || Math.max(20, this.height);
  }
}

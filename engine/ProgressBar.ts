/*
 * Draws its picture squeezed into the done share of the width, so a value of 0.25 on a width of
 * 200 paints 50.
 */
import type { Pen } from './Pen';
import { PictureNode } from './PictureNode';
import { Changed } from './Sprite';

/** A picture stretched over the done part of its width; nothing of it at 0. */
export class ProgressBar extends PictureNode {
  private _value = 1;

  constructor(skin = '') {
    super();
    this.skin = skin;
  }

  /** 0 to 1. */
  get value(): number { return this._value; }
  set value(value: number) {
    // Text that is no number and NaN become 0, and 1.4 becomes 1; an unchanged result causes no
    // redraw.
    const next = Math.max(0, Math.min(1, Number(value) || 0));
    if (next === this._value) return;
    this._value = next;
    this.invalidate(Changed.content);
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    if (this.picture && this._value > 0) pen.picture(this.picture, 0, 0, this.width * this._value, this.height, this.activeGrid);
  }

  /**
   * The natural size is the picture's, or 0 without one.
   */
  protected override measureWidth(): number { return this.picture?.width ?? 0; }
  protected override measureHeight(): number { return this.picture?.height ?? 0; }
}

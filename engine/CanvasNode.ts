import type { Pen } from './Pen';
import { Changed, Sprite } from './Sprite';

/** Shows a canvas that others draw on, such as the figure in a dialog, between its siblings. */
export class CanvasNode extends Sprite {
  private _canvas: HTMLCanvasElement | null = null;

  get canvas(): HTMLCanvasElement | null { return this._canvas; }
  set canvas(value: HTMLCanvasElement | null) {
    if (value === this._canvas) return;
    this._canvas = value;
    this.invalidate(Changed.content);
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    if (this._canvas) pen.canvas(this._canvas, 0, 0, this.width, this.height);
  }

  protected override sizeChanged(): void {
    this.invalidate(Changed.content);
  }
}

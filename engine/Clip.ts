import type { Pen } from './Pen';
import { PictureNode } from './PictureNode';
import { Changed } from './Sprite';

/** Shows one of several frames that stand one below the other in its picture. */
export class Clip extends PictureNode {
  private _clipY = 0;
  private _index = 0;

  /** Number of frames; as listed for the picture when not set. */
  get clipY(): number { return this._clipY || (this.picture?.states ?? 1); }
  set clipY(value: number) {
    this._clipY = Math.max(0, Math.floor(value) || 0);
    this.contentResized();
  }

  get index(): number { return this._index; }
  set index(value: number) {
    const next = Math.floor(value) || 0;
    if (next === this._index) return;
    this._index = next;
    this.invalidate(Changed.content);
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    if (this.picture && this._index >= 0 && this._index < this.clipY) {
      pen.picture(this.picture, 0, 0, this.width, this.height, null, this._index, this.clipY);
    }
  }

  protected override measureWidth(): number { return this.picture?.width ?? 0; }
  protected override measureHeight(): number { return (this.picture?.height ?? 0) / this.clipY; }
}

import type { Pen } from './Pen';
import { PictureNode } from './PictureNode';

/** A picture, stretched to the set size. Without one it only groups its children. */
export class Image extends PictureNode {
  /** The same as `skin`, as plain nodes of a layout call it. */
  get texture(): string { return this.skin; }
  set texture(value: string) { this.skin = value; }

  override paint(pen: Pen): void {
    super.paint(pen);
    if (this.picture) pen.picture(this.picture, 0, 0, this.width, this.height, this.activeGrid);
  }

  protected override measureWidth(): number {
    return this.picture ? this.picture.width : super.measureWidth();
  }

  protected override measureHeight(): number {
    return this.picture ? this.picture.height : super.measureHeight();
  }
}

import { Loader } from '../Loader';
import type { Pen } from '../Pen';
import type { Picture } from '../Picture';
import type { Sprite } from '../Sprite';
import { Quad, type Overlay } from './Overlay';
import type { SheetPiece } from './Sheet';

/**
 * Draws interface nodes with the world instead of the page: one quad for each picture and glyph. For nodes that all
 * move every frame, which costs the page many times as much. Shows pictures only, no text, shapes or canvases.
 */
export class OverlayPen implements Pen {
  private readonly quads: Quad[] = [];
  private used = 0;
  /** Pictures in the overlay's sheet; null while they load. */
  private readonly painted = new Map<Picture, SheetPiece | null>();
  // Of the node that is being drawn: its upper left corner in stage pixels, its scale and alpha.
  private left = 0;
  private top = 0;
  private scaleX = 1;
  private scaleY = 1;
  private alpha = 1;

  constructor(readonly overlay: Overlay, private readonly layer: number) {}

  /** Draws the children of a node whose own units are `scale` stage pixels. What the last call drew is gone. */
  draw(parent: Sprite, scale: number): void {
    this.used = 0;
    for (const child of parent.children) this.node(child, 0, 0, scale, scale, 1);
    for (let i = this.used; i < this.quads.length; i++) this.overlay.remove(this.quads[i]);
  }

  private node(node: Sprite, left: number, top: number, scaleX: number, scaleY: number, alpha: number): void {
    if (!node.visible) return;
    const wide = scaleX * node.scaleX;
    const high = scaleY * node.scaleY;
    const x = left + node.x * scaleX - node.pivotX * wide;
    const y = top + node.y * scaleY - node.pivotY * high;
    const seen = alpha * node.alpha;
    this.left = x;
    this.top = y;
    this.scaleX = wide;
    this.scaleY = high;
    this.alpha = seen;
    node.paint(this);
    for (const child of node.children) this.node(child, x, y, wide, high, seen);
  }

  picture(picture: Picture, x: number, y: number, width: number, height: number): void {
    this.part(picture, x, y, width / picture.width, height / picture.height, 0, 1);
  }

  glyph(picture: Picture, x: number, y: number, width: number, height: number, index: number, count: number): void {
    this.part(picture, x, y, (width * count) / picture.width, height / picture.height, index / count, (index + 1) / count);
  }

  text(): void {}
  shape(): void {}
  canvas(): void {}

  private part(picture: Picture, x: number, y: number, scaleX: number, scaleY: number, from: number, to: number): void {
    const painted = this.painted.get(picture);
    if (!painted) {
      if (painted === undefined) this.load(picture);
      return;
    }
    const quad = (this.quads[this.used] ??= new Quad());
    this.used += 1;
    quad.picture = painted;
    quad.x = this.left + x * this.scaleX;
    quad.y = this.top + y * this.scaleY;
    quad.scaleX = scaleX * this.scaleX;
    quad.scaleY = scaleY * this.scaleY;
    quad.from = from;
    quad.to = to;
    quad.alpha = this.alpha;
    this.overlay.add(quad, this.layer);
  }

  private load(picture: Picture): void {
    this.painted.set(picture, null);
    Loader.loadUntilThere(picture.url, 'image', (image) => {
      this.painted.set(
        picture,
        this.overlay.sheet.add(picture.width, picture.height, (pen) => pen.drawImage(image as CanvasImageSource, 0, 0, picture.width, picture.height)),
      );
    });
  }
}

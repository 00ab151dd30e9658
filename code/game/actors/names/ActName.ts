import { OverlayLayer, Quad } from '#engine/world/Overlay';
import { Common } from '#game/Common';
import type { PlatePart } from './PlatePart';

/** A plate: its parts from back to front, and what it does while it is in view. */
export interface Plate {
  readonly parts: readonly PlatePart[];
  /** Pixels that it may rise above another one in its place, rather than fade. */
  readonly rises?: number;
  onEnable(): void;
  onDisable(): void;
}

/** What holds an actor's plate over its head: the plate is painted once when it changes and drawn with the world. */
export class ActName {
  /** All plates are this wide; their lines are centred in it. */
  static readonly FIXSIZE = 256;

  private readonly quad = new Quad();
  private _active = true;
  private stale = true;
  /** Upper left corner of what is painted, from that of the plate: pictures may stand out to the left. */
  private left = 0;
  private top = 0;
  /** Lower edge of the lowest part. */
  bottom = 0;
  plate: Plate | null = null;
  private shown = false;

  constructor() {
    this.quad.visible = false;
  }

  get width(): number { return ActName.FIXSIZE; }

  get active(): boolean { return this._active; }
  set active(value: boolean) {
    this._active = value;
    if (!value) this.setShown(false);
    else if (this.stale) this.renderNode();
  }

  /** Puts the plate with its upper left corner at a stage pixel. Nearer plates cover farther ones. */
  place(x: number, y: number, depth: number): void {
    if (!this._active) return;
    if (!this.shown) this.setShown(true);
    this.quad.x = x + this.left;
    this.quad.y = y + this.top;
    this.quad.depth = depth;
  }

  /** Out of view until it is placed again. */
  hide(): void {
    this.setShown(false);
  }

  private setShown(value: boolean): void {
    if (value === this.shown) return;
    this.shown = value;
    this.quad.visible = value;
    if (value) {
      this.quad.rises = this.plate?.rises ?? 0;
      Common.world.overlay.add(this.quad, OverlayLayer.name);
      this.plate?.onEnable();
    } else {
      Common.world?.overlay.remove(this.quad);
      this.plate?.onDisable();
    }
  }

  /** Paints the plate anew; put off while it is not active. */
  renderNode(): void {
    this.stale = !this._active;
    const overlay = Common.world?.overlay;
    if (this.stale || !overlay) return;
    let left = Infinity, top = Infinity, right = -Infinity, bottom = -Infinity;
    for (const part of this.plate?.parts ?? []) {
      const width = part.width * part.scale;
      const height = part.height * part.scale;
      if (!part.visible || !width || !height) continue;
      left = Math.min(left, part.x);
      top = Math.min(top, part.y);
      right = Math.max(right, part.x + width);
      bottom = Math.max(bottom, part.y + height);
    }
    if (left > right) {
      this.quad.picture?.release();
      this.quad.picture = null;
      return;
    }
    this.left = Math.floor(left) - RIM;
    this.top = Math.floor(top) - RIM;
    this.bottom = bottom;
    const width = Math.ceil(right) + RIM - this.left;
    const height = Math.ceil(bottom) + RIM - this.top;
    if (this.quad.picture) this.quad.picture.repaint(width, height);
    else this.quad.picture = overlay.sheet.add(width, height, this.paint);
  }

  private readonly paint = (pen: CanvasRenderingContext2D): void => {
    for (const part of this.plate?.parts ?? []) {
      if (!part.visible) continue;
      pen.save();
      pen.translate(part.x - this.left, part.y - this.top);
      pen.scale(part.scale, part.scale);
      part.paint(pen);
      pen.restore();
    }
  };

  destroy(): void {
    this.setShown(false);
    this.quad.picture?.release();
    this.quad.picture = null;
    this._active = false;
  }
}

/** Outlines reach this far beyond their letters. */
const RIM = 3;

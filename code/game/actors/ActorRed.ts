/*
 * Draws a bar from two quads on the world's overlay, a frame and a fill that lies inside its rim.
 * Both pictures are painted by the first bar on a sheet and shared by later ones, so a bar owns
 * only its quads. Setting life or maxLife changes how far the fill reaches, while place moves both
 * quads together.
 */
import { OverlayLayer, Quad } from '#engine/world/Overlay';
import type { SheetPiece, Sheet } from '#engine/world/Sheet';
import { Common } from '#game/Common';

const WIDTH = 76;
const HEIGHT = 10;
const RIM = 2;

/** The frame and the fill of all life bars, painted once a world. */
const painted = new WeakMap<Sheet, { frame: SheetPiece; fill: SheetPiece }>();

/** The life bar over a figure. It is drawn with the world. */
export class ActorRed {
  private readonly frame = new Quad();
  private readonly fill = new Quad();
  private _life = 0;
  private _maxLife = 0;

  constructor() {
    const overlay = Common.world?.overlay;
    // Without a world the quads stay without pictures, and are not given any later.
    if (!overlay) return;
    let pictures = painted.get(overlay.sheet);
    if (!pictures) {
      pictures = { frame: overlay.sheet.add(WIDTH, HEIGHT, paintFrame), fill: overlay.sheet.add(WIDTH - RIM * 2, HEIGHT - RIM * 2, paintFill) };
      painted.set(overlay.sheet, pictures);
    }
    this.frame.picture = pictures.frame;
    this.fill.picture = pictures.fill;
    this.fill.on = this.frame;
  }

  get life(): number { return this._life; }
  set life(value: number) {
    this._life = value;
    this.fillUp();
  }

  get maxLife(): number { return this._maxLife; }
  set maxLife(value: number) {
    this._maxLife = value;
    this.fillUp();
  }

  /** Whether it is on its layer. */
  get shown(): boolean { return this.frame.layer >= 0; }

  show(): void {
    Common.world?.overlay.add(this.frame, OverlayLayer.red);
    Common.world?.overlay.add(this.fill, OverlayLayer.red);
  }

  hide(): void {
    Common.world?.overlay.remove(this.frame);
    Common.world?.overlay.remove(this.fill);
  }

  set visible(value: boolean) { this.frame.visible = this.fill.visible = value; }

  /** The middle of the upper edge, in stage pixels. */
  place(x: number, y: number, depth: number): void {
    // x is the middle: for 100 the frame starts at 62 and the fill, 2 pixels further in, at 64.
    this.frame.x = x - WIDTH / 2;
    this.frame.y = y;
    this.fill.x = x - WIDTH / 2 + RIM;
    this.fill.y = y + RIM;
    this.frame.depth = depth;
    // Between this frame and the next one in front.
    this.fill.depth = depth + 1e-4;
  }

  /**
   * The pictures stay on the sheet, as other bars may use them.
   */
  destroy(): void {
    this.hide();
  }

  private fillUp(): void {
    // 30 of 120 gives 0.25, and 150 of 120 is held at 1. A maximum of 0, as at the start, gives an
    // empty bar instead of a division by zero.
    const part = this._maxLife > 0 ? Math.min(1, Math.max(0, this._life / this._maxLife)) : 0;
    this.fill.to = part;
  }
}

function paintFrame(pen: CanvasRenderingContext2D): void {
  pen.fillStyle = 'rgba(11, 14, 20, 0.86)';
  pen.beginPath();
  pen.roundRect(0, 0, WIDTH, HEIGHT, 3);
  pen.fill();
  pen.strokeStyle = '#7d5d2b';
  pen.lineWidth = 1;
  pen.beginPath();
  // Half a pixel in, the line of width 1 covers whole pixels and stays inside the picture.
  pen.roundRect(0.5, 0.5, WIDTH - 1, HEIGHT - 1, 2.5);
  pen.stroke();
}

function paintFill(pen: CanvasRenderingContext2D): void {
  const light = pen.createLinearGradient(0, 0, 0, HEIGHT - RIM * 2);
  light.addColorStop(0, '#ff8a6a');
  light.addColorStop(0.35, '#e2452f');
  light.addColorStop(1, '#8e1f16');
  pen.fillStyle = light;
  pen.fillRect(0, 0, WIDTH - RIM * 2, HEIGHT - RIM * 2);
}

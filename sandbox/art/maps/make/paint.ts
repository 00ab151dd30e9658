// Paints a planned map: ground, marks on the ground, shadows, then everything upright from far to near. Works on blocks, so a tile
// never waits for a whole map.
import { type Canvas, createCanvas, ImageData } from '@napi-rs/canvas';
import { withoutProfile } from '../../withoutProfile';
import { breathe, tile } from './air';
import { AIR, type Ground, grainPattern, paintGround } from './ground';
import { inAir, onGround, shineAll } from './lights';
import { drawMark } from './marks';
import type { Pen } from './pen';
import { settle } from './picture';
import { pictureOf } from './pictures';
import type { Plan } from './plan';
import type { Piece } from './things';

export const TILE = 512;
/** So many tiles a side are painted in one go. */
export const BLOCK = 4;
/** The ground is painted at half its size, shadows at a quarter. */
const GRAIN = 2;
const SHADOW = 4;
/** The small picture of a block is so many times smaller. */
export const SMALL = 8;

/** Pieces from far to near; what lies on the floor first. */
const sorted = new WeakMap<Plan, Piece[]>();
function sortedPieces(plan: Plan): Piece[] {
  let pieces = sorted.get(plan);
  if (!pieces) sorted.set(plan, (pieces = plan.pieces.toSorted((a, b) => Number(b.floor ?? false) - Number(a.floor ?? false) || a.y - b.y)));
  return pieces;
}

/** Paints a rectangle of a map on a new canvas. */
function paintArea(plan: Plan, x: number, y: number, width: number, height: number): Canvas {
  const area = new Area(plan, x, y, width, height);
  const ground = area.layGround();
  area.layShadows(ground);
  area.putPieces();
  return area.canvas;
}

class Area {
  readonly canvas: Canvas;
  private readonly pen: Pen;
  private readonly pieces: Piece[];

  constructor(
    private readonly plan: Plan,
    private readonly x: number,
    private readonly y: number,
    private readonly width: number,
    private readonly height: number,
  ) {
    this.canvas = createCanvas(width, height);
    this.pen = this.canvas.getContext('2d');
    this.pieces = sortedPieces(plan).filter((piece) => piece.x > x - 900 && piece.x < x + width + 900 && piece.y > y - 500 && piece.y < y + height + 1000);
  }

  private readonly isSeen = (x: number, y: number, width: number, height: number): boolean =>
    x < this.x + this.width && y < this.y + this.height && x + width > this.x && y + height > this.y;

  /** The ground with its marks. Its canvas reaches a little further, so that nothing is torn at the edges. */
  layGround(): Ground {
    const { plan, pen, x, y, width, height } = this;
    const margin = GRAIN * 2;
    const ground = paintGround(plan.terrain, plan.look, x - margin, y - margin, width + margin * 2, height + margin * 2, GRAIN);
    pen.imageSmoothingEnabled = true;
    pen.imageSmoothingQuality = 'medium';
    pen.drawImage(settle(ground.canvas), -margin, -margin, ground.canvas.width * GRAIN, ground.canvas.height * GRAIN);
    pen.translate(-x, -y);
    tile(pen, grainPattern(), x, y, width, height);
    for (const mark of plan.marks) {
      if (!this.isSeen(mark.x - 1200, mark.y - 1200, 2400, 2400)) continue;
      pen.save();
      drawMark(pen, mark, plan);
      pen.restore();
    }
    return ground;
  }

  /** What lies on the floor, and all shadows: these fall on one coarse layer, which is laid over the ground at once. */
  layShadows({ air }: Ground): void {
    const { plan, pen, x, y, width, height } = this;
    const layer = createCanvas(Math.ceil(width / SHADOW) + 4, Math.ceil(height / SHADOW) + 4);
    const soft = layer.getContext('2d');
    soft.setTransform(1 / SHADOW, 0, 0, 1 / SHADOW, 2 - x / SHADOW, 2 - y / SHADOW);
    for (const piece of this.pieces) {
      const picture = pictureOf(plan, piece);
      if (piece.floor) pen.drawImage(picture.canvas, Math.round(piece.x + picture.x), Math.round(piece.y + picture.y));
      const { shade } = picture;
      if (!shade) continue;
      const [left, top] = [piece.x + shade.x, piece.y + shade.y];
      if (this.isSeen(left, top, shade.width, shade.height)) soft.drawImage(shade.canvas, left, top, shade.width, shade.height);
    }
    if (air) {
      // No shadow falls on the air.
      const size = (GRAIN * AIR) / SHADOW;
      const corner = 2 - (GRAIN * 6) / SHADOW;
      soft.setTransform(1, 0, 0, 1, 0, 0);
      soft.globalCompositeOperation = 'destination-out';
      soft.drawImage(air, corner, corner, air.width * size, air.height * size);
    }
    pen.drawImage(settle(layer), x - 2 * SHADOW, y - 2 * SHADOW, layer.width * SHADOW, layer.height * SHADOW);
  }

  /** Everything upright, and the lights. */
  putPieces(): void {
    const { plan, pen, pieces, x, y, width, height } = this;
    const { style, air } = plan.look;
    shineAll(pen, onGround, pieces, style, this.isSeen);
    for (const piece of pieces) {
      const picture = pictureOf(plan, piece);
      const [left, top] = [Math.round(piece.x + picture.x), Math.round(piece.y + picture.y)];
      if (!piece.floor && this.isSeen(left, top, picture.width, picture.height)) pen.drawImage(picture.canvas, left, top);
    }
    shineAll(pen, inAir, pieces, style, this.isSeen);
    if (air) breathe(pen, air, x, y, width, height);
  }
}

/** A tile's pixels as they are on the small picture of its block. */
function smaller(pixels: Uint8ClampedArray): ImageData {
  const side = TILE / SMALL;
  const data = new Uint8ClampedArray(side * side * 4);
  for (let i = 0; i < data.length; i += 4) {
    const first = (Math.floor(i / 4 / side) * TILE + ((i / 4) % side)) * SMALL * 4;
    let [red, green, blue] = [0, 0, 0];
    for (let y = 0; y < SMALL; y++) {
      for (let x = 0, at = first + y * TILE * 4; x < SMALL; x++, at += 4) {
        red += pixels[at];
        green += pixels[at + 1];
        blue += pixels[at + 2];
      }
    }
    data[i] = red / (SMALL * SMALL);
    data[i + 1] = green / (SMALL * SMALL);
    data[i + 2] = blue / (SMALL * SMALL);
    data[i + 3] = 255;
  }
  return new ImageData(data, side, side);
}

export const blockName = (column: number, row: number): string => `block_${column}_${row}`;

/** Paints the block that holds a tile; answers its tiles as WebP, and a small picture of it as JPEG, by name. */
export function paintBlock(plan: Plan, column: number, row: number): [name: string, bytes: Buffer][] {
  const left = column - (column % BLOCK);
  const top = row - (row % BLOCK);
  const columns = Math.min(BLOCK, Math.ceil(plan.width / TILE) - left);
  const rows = Math.min(BLOCK, Math.ceil(plan.height / TILE) - top);
  if (columns <= 0 || rows <= 0) return [];
  const pen = paintArea(plan, left * TILE, top * TILE, columns * TILE, rows * TILE).getContext('2d');
  const small = createCanvas((columns * TILE) / SMALL, (rows * TILE) / SMALL);
  const made: [string, Buffer][] = [];
  for (let r = 0; r < rows; r++) {
    for (let c = 0; c < columns; c++) {
      const seen = pen.getImageData(c * TILE, r * TILE, TILE, TILE);
      const canvas = createCanvas(TILE, TILE);
      canvas.getContext('2d').putImageData(seen, 0, 0);
      made.push([`${left + c}_${top + r}`, withoutProfile(canvas.toBuffer('image/webp', 45))]);
      small.getContext('2d').putImageData(smaller(seen.data), (c * TILE) / SMALL, (r * TILE) / SMALL);
    }
  }
  made.push([blockName(left / BLOCK, top / BLOCK), small.toBuffer('image/jpeg', 92)]);
  return made;
}

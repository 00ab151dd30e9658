// Paints the ground: one colour for every point the terrain shows.
import { type Canvas, createCanvas, ImageData } from '@napi-rs/canvas';
import { cover, point, put, shade } from './brush';
import { chance } from './chance';
import { type Colour, coloursOf, rgb, type Tones } from './colours';
import { type Depth, depths, type Liquid, liquid, type Triad } from './liquids';
import { clouds, noise, smooth } from './noise';
import { settle } from './picture';
import { cliff, paving, type StoneColours, wall } from './stones';
import { type Fields, FORD, KIND, type Kind, LAND, PAVE, RISE, type Terrain, WATER, WAY } from './terrain';

/** '#rrggbb' each. */
export interface GroundTones {
  base: string;
  /** Patches of another green, bright spots, thick turf. */
  alt: string;
  spot: string;
  turf: string;
  /** Trodden ways, and the banks of what is wet. */
  way: string;
  bank: string;
  pave: string;
  pave2: string;
  joint: string;
  kerb: string;
  rock: Tones;
}

/** How a theme's ground looks. */
export interface GroundLook {
  ground: GroundTones;
  water: { kind: Liquid; tones: Tones };
  /** What lies below the edge of the world. */
  open: { kind: Depth; tones: Tones };
  /** What far land fades into. */
  mist: string;
}

interface GroundColours extends StoneColours {
  base: Colour;
  alt: Colour;
  spot: Colour;
  way: Colour;
  bank: Colour;
}

/** The ground of a rectangle, painted smaller by its grain; `air` is a coarse mask of where there is none. */
export interface Ground {
  canvas: Canvas;
  air?: Canvas;
}

/** So many points of the ground are one of the mask of the air. */
export const AIR = 8;
const PATCH = 16;

export function paintGround(terrain: Terrain, look: GroundLook, left: number, top: number, width: number, height: number, grain: number): Ground {
  const columns = Math.ceil(width / grain);
  const rows = Math.ceil(height / grain);
  const painter = new GroundPainter(terrain, look);
  const air = new AirMask(columns, rows);
  const data = new Uint8ClampedArray(columns * rows * 4);
  let at = 0;
  terrain.sweep(left, top, columns * grain, rows * grain, grain, (x, y, kind, depth, fields, slope) => {
    painter.paint(x, y, kind, depth, fields, slope);
    if (kind === KIND.open || kind === KIND.drop) air.add((x - left) / grain, (y - top) / grain);
    data[at++] = point[0] * 255;
    data[at++] = point[1] * 255;
    data[at++] = point[2] * 255;
    data[at++] = 255;
  });
  const canvas = createCanvas(columns, rows);
  canvas.getContext('2d').putImageData(new ImageData(data, columns, rows), 0, 0);
  return { canvas, air: air.finish() };
}

class AirMask {
  private readonly width: number;
  private readonly height: number;
  private readonly data: Uint8ClampedArray<ArrayBuffer>;
  private isEmpty = true;

  constructor(columns: number, rows: number) {
    this.width = Math.ceil(columns / AIR);
    this.height = Math.ceil(rows / AIR);
    this.data = new Uint8ClampedArray(this.width * this.height * 4);
  }

  add(column: number, row: number): void {
    if (column % AIR || row % AIR) return;
    this.data[((row / AIR) * this.width + column / AIR) * 4 + 3] = 255;
    this.isEmpty = false;
  }

  finish(): Canvas | undefined {
    if (this.isEmpty) return undefined;
    const canvas = createCanvas(this.width, this.height);
    canvas.getContext('2d').putImageData(new ImageData(this.data, this.width, this.height), 0, 0);
    return canvas;
  }
}

class GroundPainter {
  private readonly colours: GroundColours;
  private readonly mist: Colour;
  private readonly water: Triad;
  private readonly open: Triad;
  private readonly below: (typeof depths)[Depth];
  /** Broad patches change slowly: they are reckoned once for so many pixels of a row, here at both ends of the last ones. */
  private patch = { cell: NaN, y: NaN, left: 0, right: 0 };

  constructor(
    private readonly terrain: Terrain,
    private readonly look: GroundLook,
  ) {
    const { rock, ...tones } = look.ground;
    const colours = Object.fromEntries(Object.entries(tones).map(([name, hex]) => [name, rgb(hex)]));
    this.colours = { ...colours, rock: coloursOf(rock) } as GroundColours;
    this.mist = rgb(look.mist);
    this.water = coloursOf(look.water.tones);
    this.open = coloursOf(look.open.tones);
    this.below = depths[look.open.kind];
  }

  paint(x: number, y: number, kind: Kind, depth: number, fields: Fields, slope: number): void {
    if (kind === KIND.open) this.below(x, y, this.open);
    else if (kind === KIND.drop) this.paintDrop(x, y, depth, slope);
    else if (kind === KIND.wall) {
      if (this.terrain.neat) wall(x, depth, this.colours);
      else cliff(x, depth, slope, this.colours);
      shade(1.08 - (depth / this.terrain.step) * 0.42);
    } else this.paintLand(x, y, kind, depth, fields);
  }

  /** The last cliff; what lies below it rises round its foot. */
  private paintDrop(x: number, y: number, depth: number, slope: number): void {
    cliff(x, depth, slope, this.colours);
    const fade = smooth(0.3, 1, depth / this.terrain.drop + (clouds(x * 0.004, y * 0.009, 2) - 0.5) * 0.5);
    if (fade <= 0) return;
    const rock: Colour = [...point];
    this.below(x, y, this.open);
    const beyond: Colour = [...point];
    put(rock);
    cover(beyond, fade);
  }

  private paintLand(x: number, y: number, kind: Kind, depth: number, fields: Fields): void {
    const { colours, terrain } = this;
    const land = fields[LAND];
    const rise = fields[RISE];
    const wet = fields[WATER];
    const pave = fields[PAVE];
    const broad = this.broad(x, y);
    const spots = noise(x * 0.011 + broad * 3, y * 0.019);
    const fine = noise(x * 0.085, y * 0.14);
    put(colours.base);
    cover(colours.alt, smooth(0.42, 0.58, broad + (spots - 0.5) * 0.2));
    cover(colours.spot, smooth(0.64, 0.7, spots) * 0.42);
    cover(colours.turf, smooth(0.3, 0.24, spots) * 0.25);
    shade(0.955 + fine * 0.09);
    if (kind === KIND.upper && !terrain.neat) shade(1.09);
    if (fields[WAY] > -60) this.paintWay(x, y, fields[WAY] + (fine - 0.5) * 26 + (spots - 0.5) * 40, fine);
    if (pave > 0) paving(x, y, pave, colours);
    else if (pave > -16) shade(0.72 + 0.28 * smooth(0, -16, pave));
    if (kind === KIND.water || kind === KIND.ford) liquid(this.look.water.kind, x, y, wet, smooth(-50, 90, fields[FORD]), this.water);
    else if (wet > -34 && pave < 0) {
      cover(colours.bank, smooth(-34, -12, wet + (fine - 0.5) * 16) * 0.85);
      if (wet > -7) shade(0.72);
    }
    if (kind === KIND.ground) {
      // In the lee of a wall.
      if (depth < 60) shade(0.62 + 0.38 * smooth(0, 60, depth));
      if (rise > -70 && !terrain.neat) shade(0.84 + 0.16 * smooth(0, -70, rise));
    }
    const edge = kind === KIND.upper ? Math.min(rise, land) : land;
    if (edge < 18 && pave < 0) shade(1 + 0.26 * smooth(9, 3, edge) + 0.08 * smooth(18, 12, edge));
    if (land < 230) cover(this.mist, smooth(230, 10, land + (broad - 0.5) * 160) * 0.3);
  }

  /** `inside`: how far from the ragged edge of the way. */
  private paintWay(x: number, y: number, inside: number, fine: number): void {
    const { way } = this.colours;
    const share = smooth(-9, 9, inside);
    if (share > 0) {
      const light = 0.93 + 0.1 * noise(x * 0.03, y * 0.06) + 0.05 * fine;
      cover([way[0] * light, way[1] * light, way[2] * light], share * 0.92);
    }
    if (Math.abs(inside + 4) < 8) shade(0.9);
  }

  private broad(x: number, y: number): number {
    const { patch } = this;
    const cell = Math.floor(x / PATCH);
    if (cell !== patch.cell || y !== patch.y) {
      patch.left = cell === patch.cell + 1 && y === patch.y ? patch.right : clouds(cell * 0.024, y * 0.0025, 3);
      patch.right = clouds((cell + 1) * 0.024, y * 0.0025, 3);
      patch.cell = cell;
      patch.y = y;
    }
    return patch.left + (patch.right - patch.left) * (x / PATCH - cell);
  }
}

/** So wide and high; it is laid side by side. */
export const GRAIN = 512;
let strokes: Canvas | undefined;
/** Fine strokes laid over the ground so that it stays crisp at full size. */
export function grainPattern(): Canvas {
  if (strokes) return strokes;
  const random = chance('grain');
  strokes = createCanvas(GRAIN, GRAIN);
  const pen = strokes.getContext('2d');
  for (let i = 0; i < 5200; i++) {
    const x = random() * GRAIN;
    const y = random() * GRAIN;
    const long = random.range(2, 7);
    const isLight = random() < 0.5;
    pen.strokeStyle = isLight ? `rgba(226,240,220,${random.range(0.03, 0.1)})` : `rgba(8,16,28,${random.range(0.04, 0.12)})`;
    pen.lineWidth = random.range(0.8, 1.5);
    // What leaves one side comes in on the other.
    for (const right of [0, -GRAIN]) {
      for (const down of [0, -GRAIN]) {
        pen.beginPath();
        pen.moveTo(x + right, y + down);
        pen.lineTo(x + right + long * random.range(-0.6, 0.6), y + down - long * 0.7);
        pen.stroke();
      }
    }
  }
  return settle(strokes);
}

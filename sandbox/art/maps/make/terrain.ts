// The lie of the land: a few fields on a coarse net, each the distance in pixels to an edge, positive inside. The painter and the
// walk grid read the same fields, so what looks like a cliff blocks like one.
import type { Point } from './camera';
import { clamp, noise } from './noise';

/** So many pixels from one value to the next. */
const NET = 16;
/** No distance is larger. */
const FAR = 400;
/** Edges waver; by how much is reckoned every so many pixels. */
const CELL = 8;
/** How near to paving its own edge is drawn straight, and to a wall that of neat ground. */
const STRAIGHT = 70;

const names = ['land', 'rise', 'water', 'ford', 'way', 'pave'] as const;
/** Land against the depth, high ground against low, water, where it is shallow, trodden ways, paving. */
export type Field = (typeof names)[number];
/** Where each field stands among those of a point. */
export const [LAND, RISE, WATER, FORD, WAY, PAVE] = names.keys();
const COUNT = names.length;
/** The fields of one point, in their order. */
export type Fields = Float32Array;
export const fieldsOfPoint = (): Fields => new Float32Array(COUNT);

export const KIND = { open: 0, ground: 1, upper: 2, wall: 3, drop: 4, water: 5, ford: 6 } as const;
export type Kind = (typeof KIND)[keyof typeof KIND];

/** What is told of each point: `depth` below the edge above it, and how the edge slants there. */
type See = (x: number, y: number, kind: Kind, depth: number, fields: Fields, slope: number) => void;

/** Filled anew whenever a point is looked at in passing. */
const passing = fieldsOfPoint();

export class Terrain {
  /** How high a wall between two levels is on the picture, and how high the last cliff. */
  readonly step: number;
  readonly drop = 430;
  /** Built by people: walls are cut and straight. */
  readonly neat: boolean;
  private readonly columns: number;
  private readonly rows: number;
  private readonly data: Float32Array;

  constructor(width: number, height: number, { step = 150, neat = false }: { step?: number; neat?: boolean } = {}) {
    this.step = step;
    this.neat = neat;
    this.columns = Math.ceil(width / NET) + 2;
    this.rows = Math.ceil(height / NET) + 2;
    this.data = new Float32Array(this.columns * this.rows * COUNT).fill(-FAR);
    this.set('land', () => FAR);
  }

  /** Sets a field from a function of the picture point. */
  set(field: Field, distance: (x: number, y: number, old: number) => number): void {
    let at = names.indexOf(field);
    for (let row = 0; row < this.rows; row++) {
      for (let column = 0; column < this.columns; column++, at += COUNT) {
        this.data[at] = clamp(distance(column * NET, row * NET, this.data[at]), -FAR, FAR);
      }
    }
  }

  /** Adds to a field: the nearer edge wins. With a line, only its surroundings are looked at. */
  add(field: Field, distance: (x: number, y: number) => number, line?: readonly Point[], around = 200): void {
    if (!line) {
      this.set(field, (x, y, old) => Math.max(old, distance(x, y)));
      return;
    }
    const span = (values: readonly number[], size: number): [first: number, last: number] => [
      Math.max(0, Math.floor((Math.min(...values) - around) / NET)),
      Math.min(size - 1, Math.ceil((Math.max(...values) + around) / NET)),
    ];
    const [left, right] = span(line.map(([x]) => x), this.columns);
    const [top, bottom] = span(line.map(([, y]) => y), this.rows);
    for (let row = top; row <= bottom; row++) {
      for (let column = left; column <= right; column++) {
        const at = (row * this.columns + column) * COUNT + names.indexOf(field);
        this.data[at] = Math.max(this.data[at], clamp(distance(column * NET, row * NET), -FAR, FAR));
      }
    }
  }

  get(field: Field, x: number, y: number): number {
    return this.all(x, y, passing)[names.indexOf(field)];
  }

  /** Writes all fields of a point into `out` and answers it. */
  all(x: number, y: number, out: Fields): Fields {
    const { data } = this;
    let column = x / NET;
    let row = y / NET;
    if (column < 0) column = 0;
    else if (column > this.columns - 1.001) column = this.columns - 1.001;
    if (row < 0) row = 0;
    else if (row > this.rows - 1.001) row = this.rows - 1.001;
    const i = column | 0;
    const j = row | 0;
    const u = column - i;
    const v = row - j;
    const upper = (j * this.columns + i) * COUNT;
    const lower = upper + this.columns * COUNT;
    const a = (1 - u) * (1 - v);
    const b = u * (1 - v);
    const c = (1 - u) * v;
    const d = u * v;
    // One line a field: a loop takes longer, and this is asked for every point of a picture.
    out[0] = data[upper] * a + data[upper + 6] * b + data[lower] * c + data[lower + 6] * d;
    out[1] = data[upper + 1] * a + data[upper + 7] * b + data[lower + 1] * c + data[lower + 7] * d;
    out[2] = data[upper + 2] * a + data[upper + 8] * b + data[lower + 2] * c + data[lower + 8] * d;
    out[3] = data[upper + 3] * a + data[upper + 9] * b + data[lower + 3] * c + data[lower + 9] * d;
    out[4] = data[upper + 4] * a + data[upper + 10] * b + data[lower + 4] * c + data[lower + 10] * d;
    out[5] = data[upper + 5] * a + data[upper + 11] * b + data[lower + 5] * c + data[lower + 11] * d;
    return out;
  }

  /**
   * Walks over a rectangle row by row, `grain` pixels at a time. A face hangs below every edge, so each column remembers where the
   * ground above it ended.
   */
  sweep(left: number, top: number, width: number, height: number, grain: number, see: See): void {
    const count = Math.ceil(width / grain);
    const upper = new Float32Array(count).fill(-1e6);
    const land = new Float32Array(count).fill(-1e6);
    const fields = fieldsOfPoint();
    const bend = new Bend();
    const row = (y: number, isSeen: boolean): void => {
      for (let i = 0; i < count; i++) {
        const x = left + i * grain;
        bend.moveTo(x, y);
        this.bent(x, y, bend, fields);
        const isWet = fields[WATER] > 0;
        let kind: Kind;
        let depth = 0;
        let slope = 0;
        if (fields[RISE] > 0 && fields[LAND] > 0) {
          upper[i] = y;
          land[i] = y;
          kind = isWet ? KIND.water : KIND.upper;
        } else if (y - upper[i] < this.step) {
          kind = KIND.wall;
          depth = y - upper[i];
          land[i] = y;
          slope = slopeOf(upper, i);
        } else if (fields[LAND] > 0) {
          land[i] = y;
          kind = !isWet ? KIND.ground : fields[FORD] > 0 ? KIND.ford : KIND.water;
          depth = y - upper[i] - this.step;
        } else if (y - land[i] < this.drop) {
          kind = KIND.drop;
          depth = y - land[i];
          slope = slopeOf(land, i);
        } else kind = KIND.open;
        if (isSeen) see(x, y, kind, depth, fields, slope);
      }
    };
    // What hangs into the rectangle from above begins out of sight.
    for (let y = top - Math.ceil(this.drop / CELL) * CELL; y < top; y += CELL) row(y, false);
    for (let y = top; y < top + height; y += grain) row(y, true);
  }

  /** The fields of a point where edges waver; what people have built does not. */
  private bent(x: number, y: number, { right, down }: Bend, fields: Fields): void {
    this.all(x + right, y + down, fields);
    if (fields[PAVE] <= -STRAIGHT && !(this.neat && Math.abs(fields[RISE]) < STRAIGHT)) return;
    this.all(x, y, passing);
    fields[PAVE] = passing[PAVE];
    if (this.neat) fields[RISE] = passing[RISE];
  }
}

/** How much lower an edge is here than a few columns further left. */
const slopeOf = (edge: Float32Array, column: number): number => (column > 6 ? edge[column] - edge[column - 6] : 0);

/** How far the edges near a point are moved. Along a row it is reckoned once for a cell, and read between both of its ends. */
class Bend {
  right = 0;
  down = 0;
  private cell = NaN;
  private y = NaN;
  private fromRight = 0;
  private fromDown = 0;
  private toRight = 0;
  private toDown = 0;

  moveTo(x: number, y: number): void {
    const cell = Math.floor(x / CELL);
    if (cell !== this.cell || y !== this.y) {
      const isNext = cell === this.cell + 1 && y === this.y;
      this.fromRight = isNext ? this.toRight : rightOf(cell * CELL, y);
      this.fromDown = isNext ? this.toDown : downOf(cell * CELL, y);
      this.toRight = rightOf((cell + 1) * CELL, y);
      this.toDown = downOf((cell + 1) * CELL, y);
      this.cell = cell;
      this.y = y;
    }
    const t = x / CELL - cell;
    this.right = this.fromRight + (this.toRight - this.fromRight) * t;
    this.down = this.fromDown + (this.toDown - this.fromDown) * t;
  }
}
const rightOf = (x: number, y: number): number => (noise(x * 0.017, y * 0.022) - 0.5) * 34 + (noise(x * 0.06 + 9, y * 0.08) - 0.5) * 11;
const downOf = (x: number, y: number): number => (noise(x * 0.017 + 50, y * 0.022 + 9) - 0.5) * 24;

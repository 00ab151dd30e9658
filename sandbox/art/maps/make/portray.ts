// Solids become upright pictures, seen by the game's camera and lit by its light.
import { createCanvas, ImageData } from '@napi-rs/canvas';
import { DEEP, LIGHT, TALL, unit, type Vector } from './camera';
import { clamp } from './noise';
import type { Layer, Picture } from './picture';
import { type Bounds, shadowX, shadowY, type Solid } from './solid';
import type { Paint } from './surfaces';

/** So many points a pixel each way are painted, and then made one. */
const FINE = 2;
const CELL = FINE * FINE;
/** What the light sees is painted at this size, with a margin round it. */
const COARSE = 0.5;
const MARGIN = 4;

/** The light's own colour, that of the sky, and what the ground throws back. */
const KEY = [1.02, 0.93, 0.8];
const SKY = [0.44, 0.55, 0.66];
const BOUNCE = [0.2, 0.27, 0.31];

/** The ink line where a solid ends, where a part of it hides another, and where two surfaces meet. */
const INK_OUTSIDE = 0.52;
const INK = 0.42;
const INK_BETWEEN = 0.68;
/** Upper rims catch the light. */
const RIM = 1.25;
/** So many pixels nearer to the camera a part hides the one beside it, and so many it stands out with a rim. */
const HIDES = 9;
const STANDS_OUT = 14;
/** What is less than so many pixels above a point throws no shadow on it: it may be its own face. */
const OVER = 7;

/** Numbers that a face needs to be painted: its map as it lies on the picture, and the way it looks. */
const PLANE = 9;

/** Which triangle is seen at each point, and how near it is there. */
class Sight {
  readonly faces: Int32Array;
  readonly depths: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.faces = new Int32Array(width * height).fill(-1);
    this.depths = new Float32Array(width * height).fill(-1e9);
  }

  /** Corners are places on the picture, with their depth last. */
  add([ax, ay, az]: Vector, [bx, by, bz]: Vector, [cx, cy, cz]: Vector, face: number): void {
    const area = (bx - ax) * (cy - ay) - (cx - ax) * (by - ay);
    if (Math.abs(area) < 1e-6) return;
    const { faces, depths, width } = this;
    const left = Math.max(0, Math.floor(Math.min(ax, bx, cx)));
    const right = Math.min(width - 1, Math.ceil(Math.max(ax, bx, cx)));
    const top = Math.max(0, Math.floor(Math.min(ay, by, cy)));
    const bottom = Math.min(this.height - 1, Math.ceil(Math.max(ay, by, cy)));
    const k = 1 / area;
    const ux = (by - cy) * k;
    const uy = (cx - bx) * k;
    const vx = (cy - ay) * k;
    const vy = (ax - cx) * k;
    for (let y = top; y <= bottom; y++) {
      let u = (left + 0.5 - cx) * ux + (y + 0.5 - cy) * uy;
      let v = (left + 0.5 - cx) * vx + (y + 0.5 - cy) * vy;
      for (let x = left, i = y * width + left; x <= right; x++, i++, u += ux, v += vx) {
        if (u < -1e-4 || v < -1e-4 || u + v > 1.0001) continue;
        const depth = cz + (az - cz) * u + (bz - cz) * v;
        if (depth > depths[i]) {
          depths[i] = depth;
          faces[i] = face;
        }
      }
    }
  }
}

/** `strength`: how dark the shadow on the ground is. */
export function portray(solid: Solid, strength: number): Picture {
  return new Portrait(solid).finish(strength);
}

class Portrait {
  private readonly bounds: Bounds;
  private readonly left: number;
  private readonly top: number;
  private readonly width: number;
  private readonly height: number;
  /** What the camera sees, and what the light sees. */
  private readonly seen: Sight;
  private readonly lit: Sight;
  private readonly planes: Float32Array;

  constructor(private readonly solid: Solid) {
    this.bounds = solid.bounds();
    const { left, top, right, bottom, shadow } = this.bounds;
    this.left = Math.floor(left) - 2;
    this.top = Math.floor(top) - 2;
    this.width = Math.ceil(right) + 2 - this.left;
    this.height = Math.ceil(bottom) + 2 - this.top;
    this.seen = new Sight(this.width * FINE, this.height * FINE);
    const long = (from: number, to: number): number => Math.ceil((to - from) * COARSE) + MARGIN * 2;
    this.lit = new Sight(long(shadow.left, shadow.right), long(shadow.top, shadow.bottom));
    this.planes = new Float32Array(solid.kinds.length * PLANE);
    for (let face = 0; face < solid.kinds.length; face++) this.addFace(face);
  }

  finish(strength: number): Picture {
    const canvas = createCanvas(this.width, this.height);
    const data = new ImageData(this.ink(this.paint()), this.width, this.height);
    canvas.getContext('2d').putImageData(data, 0, 0);
    return { canvas, x: this.left, y: this.top, width: this.width, height: this.height, shade: this.shade(strength) };
  }

  private addFace(face: number): void {
    const { points } = this.solid;
    const corners = [0, 3, 6].map((i): Vector => [points[face * 9 + i], points[face * 9 + i + 1], points[face * 9 + i + 2]]);
    const [a, b, c] = corners.map(([x, y, z]): Vector => [(x - this.left) * FINE, (y * DEEP - z * TALL - this.top) * FINE, y * TALL + z * DEEP]);
    this.seen.add(a, b, c, face);
    const [d, e, f] = corners.map(([x, y, z]): Vector => [this.lightX(x, z), this.lightY(y, z), z]);
    this.lit.add(d, e, f, face);
    this.setPlane(face, a, b, c);
    this.planes.set(wayOf(corners), face * PLANE + 6);
  }

  private lightX(x: number, z: number): number {
    return (shadowX(x, z) - this.bounds.shadow.left) * COARSE + MARGIN;
  }

  private lightY(y: number, z: number): number {
    return (shadowY(y, z) - this.bounds.shadow.top) * COARSE + MARGIN;
  }

  /** u and v follow from the place on the picture: so much for each point to the right, for each one down, and so much at its corner. */
  private setPlane(face: number, [ax, ay]: Vector, [bx, by]: Vector, [cx, cy]: Vector): void {
    const area = (bx - ax) * (cy - ay) - (cx - ax) * (by - ay) || 1e-9;
    const { spots } = this.solid;
    for (let k = 0; k < 2; k++) {
      const a = spots[face * 6 + k];
      const b = spots[face * 6 + 2 + k];
      const c = spots[face * 6 + 4 + k];
      const right = ((b - a) * (cy - ay) - (c - a) * (by - ay)) / area;
      const down = ((c - a) * (bx - ax) - (b - a) * (cx - ax)) / area;
      const at = face * PLANE + k * 3;
      this.planes[at] = right;
      this.planes[at + 1] = down;
      this.planes[at + 2] = a - right * ax - down * ay;
    }
  }

  /** The colour of every point; -1 where the points round it are enough. */
  private paint(): Float32Array {
    const { planes, left, top } = this;
    const { kinds, surfaces } = this.solid;
    const { faces, depths, width, height } = this.seen;
    const colours = new Float32Array(width * height * 3);
    const out: Paint = [0, 0, 0, 0];
    for (let row = 0, i = 0; row < height; row++) {
      for (let column = 0; column < width; column++, i++) {
        const face = faces[i];
        if (face < 0) continue;
        // Inside one face two of the four points of a pixel are enough.
        if ((column ^ row) & 1 && this.isInside(face, column, row)) {
          colours[i * 3] = -1;
          continue;
        }
        const at = face * PLANE;
        const px = column + 0.5;
        const py = row + 0.5;
        const depth = depths[i];
        const nx = planes[at + 6];
        const ny = planes[at + 7];
        const nz = planes[at + 8];
        const x = px / FINE + left;
        const down = py / FINE + top;
        const y = down * DEEP + depth * TALL;
        const z = depth * DEEP - down * TALL;
        const u = planes[at] * px + planes[at + 1] * py + planes[at + 2];
        const v = planes[at + 3] * px + planes[at + 4] * py + planes[at + 5];
        out[3] = 0;
        surfaces[kinds[face]](u, v, x, y, z, nx, ny, nz, out);
        let lit = nx * LIGHT[0] + ny * LIGHT[1] + nz * LIGHT[2];
        lit = lit > 0 ? lit * this.openTo(x, y, z) : 0;
        const sky = 0.5 + nz * 0.5;
        // Darker near the ground.
        const ground = 0.78 + 0.22 * clamp(z / 60);
        const glow = out[3];
        for (let k = 0; k < 3; k++) {
          const light = (SKY[k] * sky + BOUNCE[k] * (1 - sky)) * ground + KEY[k] * lit * 0.85;
          colours[i * 3 + k] = out[k] * (light * (1 - glow) + glow);
        }
      }
    }
    return colours;
  }

  /** Whether all four points of a pixel, told by one of them, show the same face. */
  private isInside(face: number, column: number, row: number): boolean {
    const { faces, width } = this.seen;
    const first = (row & ~1) * width + (column & ~1);
    return faces[first] === face && faces[first + 1] === face && faces[first + width] === face && faces[first + width + 1] === face;
  }

  /** How much of the light reaches a point, from 0 to 1. */
  private openTo(x: number, y: number, z: number): number {
    const { depths, width } = this.lit;
    const column = this.lightX(x, z);
    const row = this.lightY(y, z);
    let open = 0;
    for (let k = 0; k < 4; k++) {
      const i = ((row + (k >> 1) * 1.6 - 0.8) | 0) * width + ((column + (k & 1) * 1.6 - 0.8) | 0);
      if (!(depths[i] >= z + OVER)) open += 1;
    }
    return open / 4;
  }

  /** Draws the edges and makes one pixel of the points that belong to it. */
  private ink(colours: Float32Array): Uint8ClampedArray<ArrayBuffer> {
    const { faces, width } = this.seen;
    const data = new Uint8ClampedArray(this.width * this.height * 4);
    for (let y = 0, o = 0; y < this.height; y++) {
      for (let x = 0; x < this.width; x++, o += 4) {
        let [red, green, blue, covered, painted] = [0, 0, 0, 0, 0];
        for (let k = 0; k < CELL; k++) {
          const column = x * FINE + (k % FINE);
          const row = y * FINE + Math.floor(k / FINE);
          const i = row * width + column;
          if (faces[i] < 0) continue;
          covered += 1;
          if (colours[i * 3] < 0) continue;
          const light = this.edgeAt(column, row, i);
          red += colours[i * 3] * light;
          green += colours[i * 3 + 1] * light;
          blue += colours[i * 3 + 2] * light;
          painted += 1;
        }
        if (!covered) continue;
        data[o] = (red / painted) * 255;
        data[o + 1] = (green / painted) * 255;
        data[o + 2] = (blue / painted) * 255;
        data[o + 3] = (covered / CELL) * 255;
      }
    }
    return data;
  }

  /** What an edge makes of the light of a point; 1 where there is none. */
  private edgeAt(column: number, row: number, i: number): number {
    const { faces, depths, width, height } = this.seen;
    if (column <= 0 || column >= width - 1 || row <= 0 || row >= height - 1) return 1;
    const { kinds } = this.solid;
    const depth = depths[i];
    const kind = kinds[faces[i]];
    let light = 1;
    for (let side = 0; side < 4; side++) {
      const j = side === 0 ? i - 1 : side === 1 ? i + 1 : side === 2 ? i - width : i + width;
      if (faces[j] < 0) {
        if (INK_OUTSIDE < light) light = INK_OUTSIDE;
      } else if (depths[j] - depth > HIDES) {
        if (INK < light) light = INK;
      } else if (light > INK_BETWEEN && depths[j] > depth && kinds[faces[j]] !== kind) light = INK_BETWEEN;
    }
    return light === 1 && (faces[i - width] < 0 || depth - depths[i - width] > STANDS_OUT) ? RIM : light;
  }

  /** The soft shadow on the ground, as a small picture to be stretched. */
  private shade(strength: number): Layer {
    const step = 4;
    const pad = 5;
    const { depths } = this.lit;
    const width = Math.ceil(this.lit.width / step) + pad * 2;
    const height = Math.ceil(this.lit.height / step) + pad * 2;
    let soft = new Float32Array(width * height);
    for (let y = 0; y < this.lit.height; y++) {
      for (let x = 0; x < this.lit.width; x++) {
        if (depths[y * this.lit.width + x] > -1e8) soft[(((y / step) | 0) + pad) * width + ((x / step) | 0) + pad] += 1 / (step * step);
      }
    }
    soft = softer(softer(soft, width, height), width, height);
    const data = new Uint8ClampedArray(width * height * 4);
    for (let i = 0; i < soft.length; i++) data.set([6, 12, 24, soft[i] * strength * 255], i * 4);
    const canvas = createCanvas(width, height);
    canvas.getContext('2d').putImageData(new ImageData(data, width, height), 0, 0);
    const size = step / COARSE;
    const before = (pad + MARGIN / step) * size;
    const { left, top } = this.bounds.shadow;
    return { canvas, x: left - before, y: (top - before) * DEEP, width: width * size, height: height * size * DEEP };
  }
}

/** The way a face looks: towards the camera. */
function wayOf([a, b, c]: readonly Vector[]): Vector {
  const e = [b[0] - a[0], b[1] - a[1], b[2] - a[2]];
  const f = [c[0] - a[0], c[1] - a[1], c[2] - a[2]];
  const way = unit([e[1] * f[2] - e[2] * f[1], e[2] * f[0] - e[0] * f[2], e[0] * f[1] - e[1] * f[0]]);
  return way[1] * TALL + way[2] * DEEP < 0 ? [-way[0], -way[1], -way[2]] : way;
}

function softer(soft: Float32Array<ArrayBuffer>, width: number, height: number): Float32Array<ArrayBuffer> {
  const next = new Float32Array(width * height);
  for (let y = 1; y < height - 1; y++) {
    for (let x = 1; x < width - 1; x++) {
      let sum = 0;
      for (let j = -1; j <= 1; j++) for (let i = -1; i <= 1; i++) sum += soft[(y + j) * width + x + i];
      next[y * width + x] = sum / 9;
    }
  }
  return next;
}

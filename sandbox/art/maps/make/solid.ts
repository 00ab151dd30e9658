// Solids of triangles: x to the right, y towards the viewer, z up; all lengths in pixels, the foot at zero.
import { DEEP, LIGHT, TALL, unit, type Vector } from './camera';
import type { Surface } from './surfaces';

/** A place on the map of a face, from which its surface is painted. */
type Spot = readonly [u: number, v: number];
/** A radius, or what it is at a share of the way. */
type Radius = number | ((share: number) => number);
const radiusAt = (radius: Radius): ((share: number) => number) => (typeof radius === 'function' ? radius : () => radius);

/** The space that a solid takes on the picture, and its shadow on the ground. */
export interface Bounds {
  left: number;
  top: number;
  right: number;
  bottom: number;
  shadow: { left: number; top: number; right: number; bottom: number };
}

/** Where the light throws a point on the ground. */
export const shadowX = (x: number, z: number): number => x - (LIGHT[0] / LIGHT[2]) * z;
export const shadowY = (y: number, z: number): number => y - (LIGHT[1] / LIGHT[2]) * z;

export class Solid {
  /** Three corners a triangle: nine numbers of its places, six of its spots, one of its surface. */
  readonly points: number[] = [];
  readonly spots: number[] = [];
  readonly kinds: number[] = [];
  readonly surfaces: Surface[] = [];
  private cos = 1;
  private sin = 0;
  private at: Vector = [0, 0, 0];

  /** Everything added later is turned by `degrees` and moved. */
  turn(degrees: number, x = 0, y = 0, z = 0): this {
    const angle = (degrees * Math.PI) / 180;
    this.cos = Math.cos(angle);
    this.sin = Math.sin(angle);
    this.at = [x, y, z];
    return this;
  }

  triangle(a: Vector, b: Vector, c: Vector, onA: Spot, onB: Spot, onC: Spot, surface: Surface): void {
    let kind = this.surfaces.indexOf(surface);
    if (kind < 0) kind = this.surfaces.push(surface) - 1;
    for (const [x, y, z] of [a, b, c]) {
      this.points.push(x * this.cos - y * this.sin + this.at[0], x * this.sin + y * this.cos + this.at[1], z + this.at[2]);
    }
    this.spots.push(onA[0], onA[1], onB[0], onB[1], onC[0], onC[1]);
    this.kinds.push(kind);
  }

  quad(a: Vector, b: Vector, c: Vector, d: Vector, surface: Surface, left = 0, top = 0, right = 1, bottom = 1): void {
    this.triangle(a, b, c, [left, top], [right, top], [right, bottom], surface);
    this.triangle(a, c, d, [left, top], [right, bottom], [left, bottom], surface);
  }

  /** Upright box; the map of each side runs in pixels from its upper left corner. */
  box(x0: number, y0: number, z0: number, x1: number, y1: number, z1: number, surface: Surface, top = surface): void {
    const wide = x1 - x0;
    const deep = y1 - y0;
    const high = z1 - z0;
    this.quad([x0, y1, z1], [x1, y1, z1], [x1, y1, z0], [x0, y1, z0], surface, 0, 0, wide, high);
    this.quad([x1, y0, z1], [x0, y0, z1], [x0, y0, z0], [x1, y0, z0], surface, 0, 0, wide, high);
    this.quad([x1, y1, z1], [x1, y0, z1], [x1, y0, z0], [x1, y1, z0], surface, 0, 0, deep, high);
    this.quad([x0, y0, z1], [x0, y1, z1], [x0, y1, z0], [x0, y0, z0], surface, 0, 0, deep, high);
    this.quad([x0, y0, z1], [x1, y0, z1], [x1, y1, z1], [x0, y1, z1], top, 0, 0, wide, deep);
  }

  /** A curved face; `shape` and `map` are told how far right and down a point lies, from 0 to 1. */
  patch(
    shape: (s: number, t: number) => Vector,
    columns: number,
    rows: number,
    surface: Surface,
    map: (s: number, t: number) => Spot = (s, t) => [s, t],
  ): void {
    const net: { at: Vector; spot: Spot }[] = [];
    for (let row = 0; row <= rows; row++) {
      for (let column = 0; column <= columns; column++) {
        const [s, t] = [column / columns, row / rows];
        net.push({ at: shape(s, t), spot: map(s, t) });
      }
    }
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        const first = row * (columns + 1) + column;
        const [a, b, c, d] = [net[first], net[first + 1], net[first + columns + 2], net[first + columns + 1]];
        this.triangle(a.at, b.at, c.at, a.spot, b.spot, c.spot, surface);
        this.triangle(a.at, c.at, d.at, a.spot, c.spot, d.spot, surface);
      }
    }
  }

  /** Upright round body; the share of its radius is that of the height. */
  pillar(x: number, y: number, bottom: number, top: number, radius: Radius, surface: Surface, sides = 10, rows = 1): void {
    const at = radiusAt(radius);
    const wall = (s: number, t: number): Vector => {
      const angle = s * Math.PI * 2;
      const r = at(1 - t);
      return [x + Math.cos(angle) * r, y + Math.sin(angle) * r, top + (bottom - top) * t];
    };
    this.patch(wall, sides, rows, surface, (s, t) => [s * sides * 12, (top - bottom) * t]);
    const r = at(1);
    if (r <= 0.5) return;
    const rim = (i: number): readonly [number, number] => {
      const angle = (i / sides) * Math.PI * 2;
      return [Math.cos(angle) * r, Math.sin(angle) * r];
    };
    for (let i = 0; i < sides; i++) {
      const [a, b] = [rim(i), rim(i + 1)];
      this.triangle([x, y, top], [x + a[0], y + a[1], top], [x + b[0], y + b[1], top], [r, r], [r + a[0], r + a[1]], [r + b[0], r + b[1]], surface);
    }
  }

  ball(x: number, y: number, z: number, r: number, surface: Surface, flat = 1, sides = 12): void {
    const shape = (s: number, t: number): Vector => {
      const a = s * Math.PI * 2;
      const b = t * Math.PI;
      return [x + Math.cos(a) * Math.sin(b) * r, y + Math.sin(a) * Math.sin(b) * r, z + Math.cos(b) * r * flat];
    };
    this.patch(shape, sides, sides >> 1, surface);
  }

  /** A round body with three half sizes of its own. */
  blob(x: number, y: number, z: number, wide: number, deep: number, high: number, surface: Surface, sides?: number): void {
    const around = sides ?? (Math.max(wide, deep, high) > 40 ? 34 : 14);
    const shape = (s: number, t: number): Vector => {
      const a = s * Math.PI * 2;
      const b = t * Math.PI;
      return [x + Math.cos(a) * Math.sin(b) * wide, y + Math.sin(a) * Math.sin(b) * deep, z + Math.cos(b) * high];
    };
    this.patch(shape, around, around >> 1, surface);
  }

  /** A beam along a line of points. */
  beam(line: readonly Vector[], radius: Radius, surface: Surface, sides = 6): void {
    const at = radiusAt(radius);
    const rings = line.map((point, i) => {
      const before = line[Math.max(0, i - 1)];
      const after = line[Math.min(line.length - 1, i + 1)];
      const way = unit([after[0] - before[0], after[1] - before[1], after[2] - before[2]]);
      const side = unit(Math.abs(way[2]) > 0.95 ? [1, 0, 0] : [way[1], -way[0], 0]);
      const up = [side[1] * way[2] - side[2] * way[1], side[2] * way[0] - side[0] * way[2], side[0] * way[1] - side[1] * way[0]];
      const r = at(i / (line.length - 1));
      return Array.from({ length: sides + 1 }, (_, k): Vector => {
        const angle = (k / sides) * Math.PI * 2;
        const c = Math.cos(angle) * r;
        const s = Math.sin(angle) * r;
        return [point[0] + side[0] * c + up[0] * s, point[1] + side[1] * c + up[1] * s, point[2] + side[2] * c + up[2] * s];
      });
    });
    for (let i = 0; i + 1 < rings.length; i++) {
      for (let k = 0; k < sides; k++) {
        this.quad(rings[i][k], rings[i][k + 1], rings[i + 1][k + 1], rings[i + 1][k], surface, k * 4, i * 10, k * 4 + 4, i * 10 + 10);
      }
    }
  }

  bounds(): Bounds {
    const nothing = { left: 1e9, top: 1e9, right: -1e9, bottom: -1e9 };
    const box = { ...nothing, shadow: { ...nothing } };
    for (let i = 0; i < this.points.length; i += 3) {
      const [x, y, z] = [this.points[i], this.points[i + 1], this.points[i + 2]];
      widen(box, x, y * DEEP - z * TALL);
      widen(box.shadow, shadowX(x, z), shadowY(y, z));
    }
    return box;
  }
}

function widen(box: { left: number; top: number; right: number; bottom: number }, x: number, y: number): void {
  if (x < box.left) box.left = x;
  if (x > box.right) box.right = x;
  if (y < box.top) box.top = y;
  if (y > box.bottom) box.bottom = y;
}

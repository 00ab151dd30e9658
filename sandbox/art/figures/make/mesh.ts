import type { BodyMotion } from './bake';
import { add, type Colour, cos, cross, mul, norm, PI, rgb, sin, sub, type Vector } from './math';
import { type Light, paintSurface, type Surface } from './surface';

/** The joint that carries a point, or several with their shares. */
export type Joint = string | Readonly<Record<string, number>>;

export interface Vertex {
  at: Vector;
  colour: Colour;
  joint: Joint;
}

/** A place on the way of a tube. */
export interface Station extends Vertex {
  /** Half its width, or half the width and half the height. */
  r: number | readonly [side: number, up: number];
  /** Begins a new colour here, at a hard edge. */
  next?: Colour;
  /** Where the height points, if not where it does for the whole tube. */
  up?: Vector;
}

/** How a part is painted. */
export interface Paint {
  /** Thickness of the ink line round the part, 0 for none. */
  line?: number;
  /** From 0, painted light, to 1, the plain colour. */
  glow?: number;
  /** How much of the part's colour the line takes. */
  ink?: number;
  /** Each triangle has a light of its own, as on cut stone. */
  flat?: boolean;
}

export interface Part extends Required<Paint> {
  /** Three points each. */
  triangles: number[];
}

interface Net extends Paint {
  /** Joins the last column to the first. */
  wrap?: boolean;
  /** Seen from the other side. */
  flip?: boolean;
}

interface Fan extends Paint {
  flip?: boolean;
  /** The colour of the middle. */
  mid?: Colour;
}

export interface Tube extends Net {
  sides?: number;
  /** Where the height of its stations points; `side` fixes the width instead. */
  up?: Vector;
  side?: Vector;
  /** The ends do not close in a point. */
  open?: boolean;
  /** Under 1 makes corners. */
  power?: number;
  /** Changes the colour by the place on the ring (x, y) and on the way (0 to 1). */
  paint?(colour: Vector, x: number, y: number, share: number): Colour;
}

interface Ball extends Net {
  sides?: number;
  rows?: number;
}

/** An empty mesh for a motion. */
export const meshFor = ({ joints, skinned }: BodyMotion): Mesh => new Mesh(joints.slice(0, skinned).map(([name]) => name));

const cornered = (x: number, power: number): number => Math.sign(x) * Math.abs(x) ** power;

/** Collects surfaces with colours and joints; `finish` paints the light and adds the ink line. */
export class Mesh {
  readonly joints: Map<string, number>;
  points: Vector[] = [];
  colours: Vector[] = [];
  carriers: Joint[] = [];
  parts: Part[] = [];

  constructor(joints: readonly string[]) {
    this.joints = new Map(joints.map((name, i) => [name, i]));
  }

  /** Adds a point and answers its number. */
  vert(at: Vector, colour: Colour, joint: Joint): number {
    this.points.push(at);
    this.colours.push(rgb(colour));
    this.carriers.push(joint);
    return this.points.length - 1;
  }

  part(paint: Paint = {}): Part {
    const part = { line: 0.0065, glow: 0, ink: 0.2, flat: false, ...paint, triangles: [] };
    this.parts.push(part);
    return part;
  }

  /** A net of points. Two rows (or columns) at the same place with different colours make a hard edge. */
  grid(rows: readonly (readonly Vertex[])[], net: Net = {}): Part {
    const part = this.part(net);
    const numbers = rows.map((row) => row.map(({ at, colour, joint }) => this.vert(at, colour, joint)));
    for (let i = 0; i + 1 < rows.length; i++) {
      const columns = rows[i].length;
      for (let j = 0; j < (net.wrap ? columns : columns - 1); j++) {
        const next = (j + 1) % columns;
        const [a, b, c, d] = [numbers[i][j], numbers[i][next], numbers[i + 1][next], numbers[i + 1][j]];
        if (net.flip) part.triangles.push(a, c, b, a, d, c);
        else part.triangles.push(a, b, c, a, c, d);
      }
    }
    return part;
  }

  /** A flat shape fanned from its middle. */
  fan(points: readonly Vector[], colour: Colour, joint: Joint, fan: Fan = {}): Part {
    const part = this.part({ line: 0, ...fan });
    const middle = this.vert(mul(points.reduce(add, [0, 0, 0]), 1 / points.length), fan.mid ?? colour, joint);
    const rim = points.map((at) => this.vert(at, colour, joint));
    rim.forEach((a, i) => {
      const b = rim[(i + 1) % rim.length];
      if (fan.flip) part.triangles.push(middle, b, a);
      else part.triangles.push(middle, a, b);
    });
    return part;
  }

  tube(path: readonly Station[], { sides = 8, up = [0, 0, 1], side, open = false, power = 1, paint, ...net }: Tube = {}): Part {
    const rows: Vertex[][] = [];
    path.forEach((station, i) => {
      const before = path[Math.max(0, i - 1)].at;
      const after = path[Math.min(path.length - 1, i + 1)].at;
      const along = norm(sub(after, before));
      const x = side ?? norm(cross(along, station.up ?? up));
      const y = cross(x, along);
      const { at, r, joint } = station;
      const [wide, high] = typeof r === 'number' ? [r, r] : r;
      for (const colour of station.next ? [station.colour, station.next] : [station.colour]) {
        const ring: Vertex[] = [];
        for (let k = 0; k < sides; k++) {
          const angle = (k / sides) * 2 * PI;
          const u = cornered(cos(angle), power) * wide;
          const v = cornered(sin(angle), power) * high;
          ring.push({
            at: [at[0] + x[0] * u + y[0] * v, at[1] + x[1] * u + y[1] * v, at[2] + x[2] * u + y[2] * v],
            colour: paint ? paint(rgb(colour), cos(angle), sin(angle), i / (path.length - 1)) : colour,
            joint,
          });
        }
        rows.push(ring);
      }
    });
    if (!open) {
      const [first, last] = [path[0], path[path.length - 1]];
      rows.unshift(rows[0].map((point) => ({ ...point, at: first.at })));
      rows.push(rows[rows.length - 1].map((point) => ({ ...point, at: last.at })));
    }
    return this.grid(rows, { wrap: true, flip: true, ...net });
  }

  /** An egg with half sizes; its colour may follow from the height (-1 to 1) and the angle. */
  ball(
    at: Vector,
    half: Vector,
    colour: Colour | ((height: number, angle: number) => Colour),
    joint: Joint,
    { sides = 8, rows = 5, ...net }: Ball = {},
  ): Part {
    const rings: Vertex[][] = [];
    for (let i = 0; i <= rows; i++) {
      const down = (i / rows) * PI;
      const ring: Vertex[] = [];
      for (let k = 0; k < sides; k++) {
        const angle = (k / sides) * 2 * PI;
        ring.push({
          at: [at[0] + half[0] * sin(down) * cos(angle), at[1] + half[1] * cos(down), at[2] + half[2] * sin(down) * sin(angle)],
          colour: typeof colour === 'function' ? colour(cos(down), angle) : colour,
          joint,
        });
      }
      rings.push(ring);
    }
    return this.grid(rings, { wrap: true, ...net });
  }

  finish(light: Light = {}): Surface {
    return paintSurface(this, light);
  }
}

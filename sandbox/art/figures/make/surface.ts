import type { Joint, Mesh, Part } from './mesh';
import { add, clamp, cross, dot, mix, mul, norm, qrot, smooth, sub, type Turn, type Vector } from './math';

export interface Light {
  /** For each joint its turn in the pose that the light is painted for. */
  turns?: readonly Turn[];
  scale?: number;
  /** How light the feet are, and how high the figure is: it grows lighter up to its middle. */
  foot?: number;
  height?: number;
  /** For lamps. */
  normals?: boolean;
  /** Without the ink line a figure has half the triangles. */
  outline?: boolean;
}

/** A finished mesh as flat lists, as the file wants them. */
export interface Surface {
  positions: number[];
  normals: number[];
  colours: number[];
  joints: number[];
  weights: number[];
  indices: number[];
}

/** Joints that carry a point, by number, with their shares of it. */
type Weights = readonly (readonly [joint: number, share: number])[];

interface Triangle {
  points: readonly number[];
  /** The same three as spots: points that lie in one place share one, so the light runs smoothly over seams of colour. */
  spots: readonly number[];
  normal: Vector;
}

const SUN = norm([0.4, 0.85, 0.55]);
const INK: Vector = [0.0035, 0.005, 0.009];
/** What four joints share out. */
const WHOLE = 255;

const spotKey = (at: Vector): number =>
  (Math.round(at[0] * 1600 + 8192) * 16384 + Math.round(at[1] * 1600 + 8192)) * 16384 + Math.round(at[2] * 1600 + 8192);

export function paintSurface(mesh: Mesh, light: Light): Surface {
  const painter = new Painter(mesh, light);
  for (const part of mesh.parts) painter.add(part);
  return painter.surface;
}

class Painter {
  readonly surface: Surface = { positions: [], normals: [], colours: [], joints: [], weights: [], indices: [] };
  private readonly turns: readonly Turn[];
  private readonly scale: number;
  private readonly foot: number;
  private readonly height: number;
  private readonly hasNormals: boolean;
  private readonly hasOutline: boolean;

  constructor(
    private readonly mesh: Mesh,
    { turns = [], scale = 1, foot = 0.72, height = 1, normals = false, outline = true }: Light,
  ) {
    this.turns = turns;
    this.scale = scale;
    this.foot = foot;
    this.height = height;
    this.hasNormals = normals;
    this.hasOutline = outline;
  }

  add(part: Part): void {
    const { triangles, normals, points } = this.spread(part);
    const weights = new Map<number, Weights>();
    const weightsOf = (point: number): Weights => {
      let known = weights.get(point);
      if (!known) weights.set(point, (known = this.weigh(this.mesh.carriers[point])));
      return known;
    };
    const put = (point: number, normal: Vector): number =>
      this.put(this.mesh.points[point], normal, this.paint(part, point, normal, weightsOf(point)), weightsOf(point));
    const made = new Map<number, number>();
    for (const triangle of triangles) {
      for (let k = 0; k < 3; k++) {
        const point = triangle.points[k];
        let number = part.flat ? undefined : made.get(point);
        if (number === undefined) made.set(point, (number = put(point, part.flat ? triangle.normal : normals[triangle.spots[k]])));
        this.surface.indices.push(number);
      }
    }
    if (!part.line || !this.hasOutline) return;
    // The ink line: the same surface, a little larger, inside out.
    const hull = points.map((point, spot) => {
      const colour = this.mesh.colours[point].map((x, i) => x * part.ink * 0.62 + INK[i]) as unknown as Vector;
      return this.put(add(this.mesh.points[point], mul(normals[spot], part.line)), mul(normals[spot], -1), colour, weightsOf(point));
    });
    for (const { spots } of triangles) this.surface.indices.push(hull[spots[0]], hull[spots[2]], hull[spots[1]]);
  }

  /** The triangles of a part that are more than a line, and for each spot its normal and one of its points. */
  private spread(part: Part): { triangles: Triangle[]; normals: Vector[]; points: number[] } {
    const at = this.mesh.points;
    const known = new Map<number, number>();
    const sums: [number, number, number][] = [];
    const points: number[] = [];
    const spotOf = (point: number): number => {
      const key = spotKey(at[point]);
      let spot = known.get(key);
      if (spot === undefined) {
        known.set(key, (spot = sums.length));
        sums.push([0, 0, 0]);
        points.push(point);
      }
      return spot;
    };
    const triangles: Triangle[] = [];
    for (let i = 0; i < part.triangles.length; i += 3) {
      const corners = [part.triangles[i], part.triangles[i + 1], part.triangles[i + 2]];
      const spots = corners.map(spotOf);
      if (spots[0] === spots[1] || spots[1] === spots[2] || spots[0] === spots[2]) continue;
      const face = cross(sub(at[corners[1]], at[corners[0]]), sub(at[corners[2]], at[corners[0]]));
      for (const spot of spots) {
        sums[spot][0] += face[0];
        sums[spot][1] += face[1];
        sums[spot][2] += face[2];
      }
      triangles.push({ points: corners, spots, normal: norm(face) });
    }
    return { triangles, normals: sums.map(norm), points };
  }

  /** The four joints that carry most of a point. */
  private weigh(joint: Joint): Weights {
    if (typeof joint === 'string') return [[this.numberOf(joint), 1]];
    const most = Object.entries(joint)
      .filter(([, share]) => share > 0.01)
      .sort((a, b) => b[1] - a[1])
      .slice(0, 4);
    const sum = most.reduce((all, [, share]) => all + share, 0);
    return most.map(([name, share]) => [this.numberOf(name), share / sum]);
  }

  private numberOf(joint: string): number {
    const number = this.mesh.joints.get(joint);
    if (number === undefined) throw new Error(`no joint ${joint}`);
    return number;
  }

  /** The colour of a point in the light of the pose. Shadows lean to the blue of the ink. */
  private paint({ glow }: Part, point: number, normal: Vector, weights: Weights): Vector {
    const colour = this.mesh.colours[point];
    if (glow === 1) return colour;
    let posed: Vector = [0, 0, 0];
    for (const [joint, share] of weights) posed = add(posed, mul(this.turns[joint] ? qrot(this.turns[joint], normal) : normal, share));
    posed = norm(posed);
    const lit = clamp(0.3 + 0.3 * (posed[1] * 0.5 + 0.5) + 0.5 * Math.max(0, dot(posed, SUN)));
    const shade = mix(lit * mix(this.foot, 1, smooth(0, 0.55 * this.height, this.mesh.points[point][1])), 1, glow);
    return [colour[0] * shade ** 1.35 * 1.04, colour[1] * shade ** 1.15, colour[2] * shade ** 0.95];
  }

  private put(at: Vector, normal: Vector, colour: Vector, weights: Weights): number {
    const { positions, normals, colours, joints, weights: shares } = this.surface;
    const number = positions.length / 3;
    positions.push(at[0] * this.scale, at[1] * this.scale, at[2] * this.scale);
    if (this.hasNormals) normals.push(normal[0], normal[1], normal[2]);
    for (const x of colour) colours.push(Math.round(clamp(x) * 65535));
    colours.push(65535);
    let rest = WHOLE;
    for (let k = 0; k < 4; k++) {
      const isLast = k === weights.length - 1;
      const share = k >= weights.length ? 0 : isLast ? rest : Math.round(weights[k][1] * WHOLE);
      rest -= share;
      joints.push(share ? weights[k][0] : 0);
      shares.push(share);
    }
    return number;
  }
}

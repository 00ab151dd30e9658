// Shapes that many figures share: leaves of hair and flame, horns, crystals, rocks, eyes, feathers, rings.
import { abs, add, clamp, type Colour, cos, cross, dark, dot, mul, norm, PI, qrot, rgb, sin, sub, tint, type Turn, type Vector } from './math';
import type { Joint, Mesh, Paint, Station, Tube, Vertex } from './mesh';
import { bothSides, type Side } from './sides';

export const GOLD = '#c9a35a';
export const PALE = '#f8e7b6';
export const INK = '#14161f';
export const JADE = '#3fb8a2';

/** The lowest joint of all figures, and the only one of things that do not bend. */
export const ROOT = 'root';

/** A place and the radius there. */
export type Bead = readonly [x: number, y: number, z: number, r: number];
export const bead = ([x, y, z]: Vector, r: number): Bead => [x, y, z, r];

/** A height on a turned piece with its radius and colour, and the colour that begins there. */
export type LatheRow = readonly [height: number, r: number, colour: Colour, next?: Colour];
interface Step {
  at: Vector;
  r: number;
  up: Vector;
  /** How far on the way it is, from 0 to 1. */
  share: number;
}

/** A smooth way through beads without twists, for tubes; `steps` from one bead to the next. */
export function way(beads: readonly Bead[], steps = 3): Step[] {
  const places: Bead[] = [];
  const nearest = (i: number): Bead => beads[Math.max(0, Math.min(beads.length - 1, i))];
  for (let i = 0; i + 1 < beads.length; i++) {
    for (let k = 0; k < steps; k++) places.push(between(nearest(i - 1), nearest(i), nearest(i + 1), nearest(i + 2), k / steps));
  }
  places.push(beads[beads.length - 1]);
  let up: Vector = [0.3, 1, 0.2];
  return places.map(([x, y, z, r], i) => {
    const along = norm(sub(placeOf(places[Math.min(places.length - 1, i + 1)]), placeOf(places[Math.max(0, i - 1)])));
    up = norm(sub(up, mul(along, dot(up, along))));
    return { at: [x, y, z], r: Math.max(0.001, r), up, share: i / (places.length - 1) };
  });
}
const placeOf = ([x, y, z]: Bead): Vector => [x, y, z];
/** On the curve from b to c that comes from a and goes on to d. */
const between = (a: Bead, b: Bead, c: Bead, d: Bead, t: number): Bead =>
  b.map(
    (_, q) =>
      0.5 * (2 * b[q] + (c[q] - a[q]) * t + (2 * a[q] - 5 * b[q] + 4 * c[q] - d[q]) * t * t + (3 * b[q] - a[q] - 3 * c[q] + d[q]) * t ** 3),
  ) as unknown as Bead;

/** Places as seen from a middle, in units of a size. */
export const around = (middle: Vector, size = 1) => (x: number, y: number, z: number): Vector => add(middle, mul([x, y, z], size));

/** Points all round, the first one on top: `at` is told each one's angle. */
export const round = <T>(count: number, at: (angle: number, i: number) => T): T[] => Array.from({ length: count }, (_, i) => at((i / count) * 2 * PI, i));

/** The same numbers for the same place, between -0.5 and 0.5. */
function noise(at: Vector, axis: number): number {
  const s = sin(at[0] * 91.7 + at[1] * 47.3 + at[2] * 71.9 + axis * 13.1) * 4375.85;
  return s - Math.floor(s) - 0.5;
}
/** What is flat lies, and what stands upright looks forward. */
const flatUp = (along: Vector): Vector => (abs(along[1]) > 0.8 ? [0, 0, 1] : [0, 1, 0]);

/** The share of a blade's length, and how wide it is there. */
const BLADE = [[0, 0.35], [0.12, 0.8], [0.7, 1], [0.86, 0.7], [1, 0.01]] as const;
const WISP = [[-0.5, 0.05], [-0.36, 0.34], [0, 0.48], [0.4, 0.34], [0.85, 0.15], [1.4, 0.001]] as const;
/** Puffs of a cloud: where each is, and its radius. */
const PUFFS: readonly Bead[] = [[0, 0, 0, 0.5], [0.5, -0.06, 0.1, 0.34], [-0.5, -0.05, -0.05, 0.36], [0.2, 0.1, -0.35, 0.32], [-0.2, -0.02, 0.38, 0.3]];

/** Draws into one mesh. `joint`: the joint or joints that carry the shape. */
export class Kit {
  constructor(private readonly mesh: Mesh) {}

  /** A lock of hair or a flame from `at` along a direction; `bend` lifts its end, which another joint may carry. */
  leaf(
    at: Vector,
    along: Vector,
    long: number,
    wide: number,
    joint: Joint,
    colour: Colour,
    tip: Colour = PALE,
    { glow = 0.35, bend = 0.22, line = 0.005, end = joint }: { glow?: number; bend?: number; line?: number; end?: Joint } = {},
  ): void {
    const up: Vector = [0, bend * long, 0];
    const path = [
      { at, r: [wide * 0.7, wide * 0.35], colour: dark(colour, 0.7), joint },
      { at: add(at, mul(along, long * 0.4)), r: [wide, wide * 0.4], colour, joint },
      { at: add(at, add(mul(along, long * 0.78), mul(up, 0.3))), r: [wide * 0.5, wide * 0.22], colour: tint(colour, tip, 0.45), joint: end },
      { at: add(at, add(mul(along, long), up)), r: 0.001, colour: tip, joint: end },
    ] as const;
    this.mesh.tube(path, { sides: 4, up: flatUp(along), line, glow });
  }

  /** A tube through beads, of one colour or of one for each. */
  rod(beads: readonly Bead[], joint: Joint, colour: Colour | ((i: number) => Colour), tube: Tube = {}): void {
    const path = beads.map(([x, y, z, r], i): Station => ({ at: [x, y, z], r, colour: typeof colour === 'function' ? colour(i) : colour, joint }));
    this.mesh.tube(path, tube);
  }

  /** A horn or branch through beads, dark at its root unless plain. */
  horn(beads: readonly Bead[], joint: Joint, colour: Colour, { plain, ...tube }: Tube & { plain?: boolean } = {}): void {
    const root = plain ? colour : dark(colour, 0.5);
    this.mesh.tube(
      beads.map(([x, y, z, r], i) => ({ at: [x, y, z], r, colour: tint(root, colour, i / (beads.length - 1)), joint })),
      { sides: 6, line: 0.006, glow: 0.15, ...tube },
    );
  }

  /** A horn that bends smoothly. */
  curve(beads: readonly Bead[], joint: Joint, colour: Colour, tube: Tube = {}): void {
    const path = way(beads).map((step) => ({ ...step, colour: tint(dark(colour, 0.45), colour, Math.min(1, step.share * 1.6)), joint }));
    this.mesh.tube(path, { sides: 8, line: 0.009, glow: 0.3, ...tube });
  }

  /** A burning drop of light. */
  wisp(at: Vector, size: number, joint: Joint, colour: Colour, core: Colour = '#fff4b8'): void {
    this.mesh.tube(
      WISP.map(([y, r], i) => ({ at: add(at, [0, y * size, 0]), r: r * size, colour: tint(core, colour, i / 3.5), joint })),
      { sides: 7, up: [0, 0, 1], line: 0.007, glow: 0.95 },
    );
  }

  /** A cut crystal or spike. */
  spike(at: Vector, along: Vector, long: number, r: number, joint: Joint, colour: Colour, tip: Colour = '#ffffff', tube: Tube = {}): void {
    const path = [
      { at, r: r * 0.75, colour: dark(colour, 0.7), joint },
      { at: add(at, mul(along, long * 0.3)), r, colour, joint },
      { at: add(at, mul(along, long)), r: 0.001, colour: tip, joint },
    ];
    this.mesh.tube(path, { sides: 5, up: flatUp(along), flat: true, line: 0.007, glow: 0.4, ...tube });
  }

  /** A blade with a ridge, flat towards `face`. */
  blade(at: Vector, along: Vector, long: number, wide: number, joint: Joint, colour: Colour, edge: Colour = '#ffffff', face: Vector = [0, 0, 1]): void {
    const path = BLADE.map(([share, width], i) => ({
      at: add(at, mul(along, long * share)),
      r: [wide * width, wide * 0.28 * width] as const,
      colour: i ? colour : GOLD,
      joint,
    }));
    this.mesh.tube(path, { sides: 4, up: face, line: 0.006, glow: 0.55, paint: (steel, x) => (abs(x) > 0.5 ? rgb(edge) : steel) });
  }

  /** `moss` lies on top of it. */
  rock(
    at: Vector,
    half: Vector,
    colour: Colour,
    joint: Joint,
    { moss, sides = 7, rows = 5, rough = 0.3, ...tube }: Tube & { moss?: Colour; rows?: number; rough?: number } = {},
  ): void {
    const { mesh } = this;
    const first = mesh.points.length;
    const paint = (height: number): Colour => (moss && height > 0.5 ? moss : tint(dark(colour, 0.62), colour, clamp(0.5 + height * 0.7)));
    mesh.ball(at, half, paint, joint, { sides, rows, flat: true, line: 0.012, ...tube });
    for (let i = first; i < mesh.points.length; i++) {
      // Points that lie in one place stay together.
      const point = mesh.points[i].map((x) => Math.round(x * 1e4) / 1e4) as unknown as Vector;
      const [x, y, z] = sub(point, at);
      mesh.points[i] = add(at, [x * (1 + rough * noise(point, 0)), y * (1 + rough * noise(point, 1)), z * (1 + rough * noise(point, 2))]);
    }
  }

  /** A ball of light. */
  orb(at: Vector, r: number, colour: Colour, joint: Joint, tube: Tube & { rows?: number } = {}): void {
    const paint = (height: number): Colour => tint(dark(colour, 0.9), '#ffffff', clamp(height * 0.95 - 0.1));
    this.mesh.ball(at, [r, r, r], paint, joint, { sides: 8, rows: 6, glow: 0.9, line: 0.008, ...tube });
  }

  /** A flat disc that looks somewhere, lifted by `off`; `turn` slants it. */
  disc(
    at: Vector,
    looks: Vector,
    wide: number,
    high: number,
    colour: Colour,
    joint: Joint,
    off = 0,
    { turn = 0, ...fan }: Paint & { turn?: number; flip?: boolean; mid?: Colour } = {},
  ): void {
    const out = norm(looks);
    const side = norm(cross(abs(out[1]) > 0.9 ? [0, 0, 1] : [0, 1, 0], out));
    const up = cross(out, side);
    const rim = round(10, (angle) =>
      add(at, add(add(mul(side, wide * cos(angle) + turn * high * sin(angle)), mul(up, high * sin(angle))), mul(out, off))),
    );
    this.mesh.fan(rim, colour, joint, { glow: 1, ...fan });
  }

  /** An eye: dark rim, colour, pupil. Sweet ones have large dark pupils with a spark. */
  eye(at: Vector, looks: Vector, r: number, colour: Colour, joint: Joint, isSweet?: boolean): void {
    this.disc(at, looks, r * 1.5, r * (isSweet ? 1.5 : 1.05), INK, joint, 0.004);
    this.disc(at, looks, r * 1.12, r * (isSweet ? 1.2 : 0.74), colour, joint, 0.0075);
    if (!isSweet) {
      this.disc(at, looks, r * 0.3, r * 0.62, '#fff6cc', joint, 0.0105);
      return;
    }
    this.disc(at, looks, r * 0.8, r * 0.92, INK, joint, 0.0105);
    this.disc(add(at, [r * 0.3, r * 0.45, 0]), norm(looks), r * 0.32, r * 0.36, '#ffffff', joint, 0.014);
  }

  /** A feather seen from both sides: angle 0 points back, PI / 2 out to a side (1 or -1). */
  feather(at: Vector, side: Side, angle: number, long: number, wide: number, root: Colour, tip: Colour, joint: Joint, low = 0.02): void {
    const along: Vector = [side * sin(angle), -low, -cos(angle)];
    const across: Vector = [side * cos(angle), 0, sin(angle)];
    const rows = [[0, 0.6, root], [0.4, 1, root], [0.62, 1, tip], [0.86, 0.8, tip], [1, 0.04, tint(tip, '#ffffff', 0.2)]] as const;
    for (const face of bothSides) {
      const vertex = (share: number, width: number, colour: Colour, u: number): Vertex => ({
        at: add(add(at, mul(along, long * share)), add(mul(across, u * wide * width), [0, face * 0.005 + (u ? 0 : 0.008), 0])),
        colour: dark(colour, (u ? 0.82 : 1) * (face > 0 ? 1 : 0.72)),
        joint,
      });
      this.mesh.grid(
        rows.map(([share, width, colour]) => [-1, 0, 1].map((u) => vertex(share, width, colour, u))),
        { line: 0, glow: 0.35, flip: face * side > 0 },
      );
    }
  }

  /** A flat band through beads, each with half its width; `up`: where its flat side looks. */
  band(beads: readonly Bead[], joint: Joint, colour: Colour, edge: Colour, up: Vector = [0, 0, 1], tube: Tube = {}): void {
    const path = way(beads).map(({ at, r, share }) => ({ at, r: [r, 0.008] as const, colour: tint(colour, edge, 0.12 + 0.6 * share), joint }));
    this.mesh.tube(path, { sides: 4, up, line: 0.005, glow: 0.3, ...tube });
  }

  /** A ring of `steps` pieces round a place; a and b are the two directions it lies in. */
  ring(
    at: Vector,
    wide: number,
    r: number,
    colour: Colour | ((i: number) => Colour),
    joint: Joint,
    { a = [1, 0, 0], b = [0, 1, 0], steps = 20, ...tube }: Tube & { a?: Vector; b?: Vector; steps?: number } = {},
  ): void {
    const path = Array.from({ length: steps + 1 }, (_, i) => {
      const angle = (i / steps) * 2 * PI;
      const place = add(at, add(mul(a, wide * cos(angle)), mul(b, wide * sin(angle))));
      return { at: place, r, colour: typeof colour === 'function' ? colour(i) : colour, joint };
    });
    this.mesh.tube(path, { sides: 5, up: cross(a, b), open: true, line: 0.005, glow: 0.3, ...tube });
  }

  /** A turned piece on a line upwards. */
  lathe(
    rows: readonly LatheRow[],
    joint: Joint,
    { x = 0, y = 0, z = 0, deep = 1, ...tube }: Tube & { x?: number; y?: number; z?: number; deep?: number } = {},
  ): void {
    const path = rows.map(([height, r, colour, next]) => ({ at: [x, y + height, z] as const, r: [r, r * deep] as const, colour, next, joint }));
    this.mesh.tube(path, { sides: 12, up: [0, 0, 1], ...tube });
  }

  /** A hollow piece whose wall goes up outside and down inside; a power under 1 makes corners. */
  hollow(
    rows: readonly (readonly [height: number, wide: number, deep: number, colour: Colour])[],
    joint: Joint,
    { sides = 16, power = 0.3, ...tube }: Tube = {},
  ): void {
    const cornered = (x: number): number => Math.sign(x) * abs(x) ** power;
    const ring = ([y, wide, deep, colour]: (typeof rows)[number]): Vertex[] =>
      round(sides, (angle) => ({ at: [wide * cornered(cos(angle)), y, deep * cornered(sin(angle))], colour, joint }));
    this.mesh.grid(rows.map(ring), { wrap: true, flip: true, line: 0.012, ...tube });
  }

  /** Puffs of painted cloud. */
  cloud(at: Vector, size: number, joint: Joint, colour: Colour = '#e8f4f0', low: Colour = '#7fb8bc'): void {
    const paint = (height: number): Colour => tint(low, colour, clamp(0.55 + height * 0.6));
    for (const [x, y, z, r] of PUFFS) {
      this.mesh.ball(add(at, mul([x, y, z], size)), [r * size, r * size * 0.62, r * size], paint, joint, { sides: 8, rows: 5, line: 0.007, glow: 0.35 });
    }
  }

  /** Another mesh as part of this one: moved to `at`, turned where a turn is given. */
  take(other: Mesh, at: Vector, scale: number, joint: Joint, turn?: Turn): void {
    const { mesh } = this;
    const first = mesh.points.length;
    mesh.points.push(...other.points.map((point) => add(at, mul(turn ? qrot(turn, point) : point, scale))));
    mesh.colours.push(...other.colours);
    mesh.carriers.push(...other.points.map(() => joint));
    for (const part of other.parts) mesh.parts.push({ ...part, triangles: part.triangles.map((i) => i + first) });
  }

  /** Leaves out what hangs on the joints that `gone` names. */
  crop(gone: RegExp): void {
    const isGone = this.mesh.carriers.map((joint) => gone.test(mainOf(joint)));
    for (const part of this.mesh.parts) {
      const old = part.triangles;
      part.triangles = old.filter((_, i) => {
        const first = i - (i % 3);
        return !isGone[old[first]] && !isGone[old[first + 1]] && !isGone[old[first + 2]];
      });
    }
  }
}

/** The joint that carries most. */
export const mainOf = (joint: Joint): string => (typeof joint === 'string' ? joint : Object.entries(joint).sort((a, b) => b[1] - a[1])[0][0]);

export const kit = (mesh: Mesh): Kit => new Kit(mesh);

// The trunk of a beast on four legs, and where all that lies on it has its place.
import { beastMotion, type Shape, SHAPES } from './beastMotion';
import type { BeastColours, BeastLook } from './beastLooks';
import { type BodyMotion, placeIn } from './bake';
import { type Kit, kit } from './kit';
import { add, clamp, type Colour, cos, rgb, sin, smooth, type Vector, vmix } from './math';
import { type Joint, type Mesh, meshFor, type Station } from './mesh';

interface Build {
  /** Half sizes of the skull, the snout's length, and half its sizes at the nose. */
  skull: { wide: number; high: number; snout: number; noseWide: number; noseHigh: number };
  /** How large the head is, how thick waist and legs are, and the tail. */
  head: number;
  waist: number;
  leg: number;
  tail: number;
  hasHooves?: boolean;
}
export const builds = {
  wolf: { skull: { wide: 0.094, high: 0.088, snout: 0.15, noseWide: 0.036, noseHigh: 0.034 }, head: 1.22, waist: 0.8, leg: 0.066, tail: 0.075 },
  fox: { skull: { wide: 0.092, high: 0.078, snout: 0.125, noseWide: 0.022, noseHigh: 0.021 }, head: 1.28, waist: 0.8, leg: 0.052, tail: 0.095 },
  tiger: { skull: { wide: 0.13, high: 0.118, snout: 0.115, noseWide: 0.066, noseHigh: 0.056 }, head: 1.22, waist: 0.9, leg: 0.092, tail: 0.032 },
  deer: {
    skull: { wide: 0.066, high: 0.075, snout: 0.165, noseWide: 0.034, noseHigh: 0.034 },
    head: 1.18,
    waist: 0.82,
    leg: 0.05,
    tail: 0.035,
    hasHooves: true,
  },
  qilin: { skull: { wide: 0.098, high: 0.104, snout: 0.17, noseWide: 0.055, noseHigh: 0.05 }, head: 1.22, waist: 0.88, leg: 0.07, tail: 0.05, hasHooves: true },
  buffalo: {
    skull: { wide: 0.115, high: 0.12, snout: 0.2, noseWide: 0.08, noseHigh: 0.06 },
    head: 1.08,
    waist: 1.02,
    leg: 0.096,
    tail: 0.018,
    hasHooves: true,
  },
  turtle: { skull: { wide: 0.085, high: 0.08, snout: 0.12, noseWide: 0.045, noseHigh: 0.04 }, head: 1.15, waist: 0.9, leg: 0.085, tail: 0.04 },
} satisfies Record<string, Build>;
export type BuildName = keyof typeof builds;

/** Bodies lie along z. Here their tubes have their width, so that the height points up: those that run forward, and those that run back. */
export const SIDE: Vector = [-1, 0, 0];
export const ACROSS: Vector = [1, 0, 0];

export class BeastBody {
  readonly mesh: Mesh;
  readonly tools: Kit;
  readonly motion: BodyMotion;
  readonly build: Build;
  readonly shape: Shape;
  readonly colours: BeastColours;
  /** How far front and hind legs are from the middle. */
  readonly z: number;
  /** How large the head is. */
  readonly size: number;
  readonly head: Vector;
  readonly neck: Vector;
  /** Two places on the neck, and how thick it is. */
  readonly throat: readonly [low: Vector, high: Vector];
  readonly neckHalf: readonly [wide: number, high: number];
  /** From the rump to the throat: z, y, half width, half height. */
  private readonly trunkRows: readonly (readonly [z: number, y: number, wide: number, high: number])[];

  constructor(readonly name: BuildName, readonly look: BeastLook) {
    this.shape = SHAPES[name];
    this.build = builds[name];
    this.motion = beastMotion(name);
    this.mesh = meshFor(this.motion);
    this.tools = kit(this.mesh);
    this.colours = look.colours;
    this.size = (look.head ?? 1) * this.build.head;
    this.head = this.placeOf('head');
    this.neck = this.placeOf('neck');
    this.throat = [vmix(this.neck, this.head, 0.35), vmix(this.neck, this.head, 0.7)];
    const { high, long, girth } = this.shape;
    const [wide, deep] = girth;
    const thin = name === 'turtle' ? 0.8 : name === 'deer' ? 0.62 : 0.82;
    this.neckHalf = [wide * thin, deep * thin];
    const z = long / 2;
    const { waist } = this.build;
    this.z = z;
    this.trunkRows = [
      [-z - 0.17, high - 0.02, wide * 0.35, deep * 0.4],
      [-z - 0.1, high - 0.01, wide * 0.82, deep * 0.78],
      [-z + 0.02, high - 0.015, wide, deep * 0.95],
      [-z * 0.35, high - 0.01, wide * waist, deep * waist],
      [z * 0.3, high - 0.03, wide * 1.02, deep * 1.02],
      [z * 0.8, high - 0.02, wide * 1.06, deep * 1.1],
      [z + 0.06, high + 0.01, wide * 0.85, deep * 0.92],
    ];
  }

  placeOf(joint: string): Vector {
    return placeIn(this.motion.joints)(joint);
  }

  /** A point seen from the head, as large as this one is. */
  atHead(x: number, y: number, z: number): Vector {
    return add(this.head, [x * this.size, y * this.size, z * this.size]);
  }

  /** The joints that carry the trunk. */
  trunkJoints(z: number): Joint {
    const front = smooth(-this.z * 0.8, -this.z * 0.1, z);
    const chest = smooth(this.z * 0.05, this.z * 0.75, z);
    return { hips: 1 - front, spine: front * (1 - chest), chest };
  }

  /** A point on the trunk, lifted by `off`; angle 0 is the back. */
  trunkAt(z: number, angle: number, off = 0): Vector {
    const rows = this.trunkRows;
    let i = 0;
    while (i < rows.length - 2 && z > rows[i + 1][0]) i += 1;
    const [, y, wide, high] = vmix(rows[i], rows[i + 1], clamp((z - rows[i][0]) / (rows[i + 1][0] - rows[i][0])));
    return [(wide + off) * sin(angle), y + (high + off) * cos(angle), z];
  }

  /** The belly is light, the back dark. */
  readonly fur = (colour: Vector, _: number, y: number): Colour => {
    const { belly, dark: back } = this.colours;
    return vmix(vmix(colour, rgb(belly), smooth(-0.35, -0.8, y)), rgb(back), smooth(0.55, 1, y) * 0.5);
  };

  /** Trunk and neck as one tube. */
  trunk(): void {
    const { size, head, throat, neckHalf, build, colours } = this;
    const { wide, high } = build.skull;
    const colour = colours.fur;
    const path: Station[] = [
      ...this.trunkRows.map(([z, y, rx, ry]): Station => ({ at: [0, y, z], r: [rx, ry], colour, joint: this.trunkJoints(z) })),
      { at: throat[0], r: [neckHalf[0], neckHalf[1] * 0.95], colour, joint: { chest: 0.35, neck: 0.65 } },
      { at: throat[1], r: [wide * 0.95 * size, high * 1.15 * size], colour, joint: { neck: 0.3, neck2: 0.7 } },
      { at: add(head, [0, 0.01, 0.01]), r: [wide * 0.8 * size, high * 0.8 * size], colour, joint: { neck2: 0.3, head: 0.7 } },
    ];
    this.mesh.tube(path, { sides: 12, side: SIDE, paint: this.fur, line: 0.008 });
  }
}

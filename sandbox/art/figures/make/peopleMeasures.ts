// Measures of people, and the surfaces on which their parts lie.
import { GOLD } from './kit';
import type { Look } from './look';
import { abs, clamp, cos, max, mix, PI, rgb, sin, smooth, sqrt, tint, type Vector, vmix } from './math';
import { type Joint, Mesh } from './mesh';
import { jointsOf, type Sex, SKINNED } from './peopleSkeleton';

/** The darkest of cloth and leather. */
export const INK = '#171a22';

/** Half the width and half the depth at a height; on trunks also how far forward the middle is. */
type Row = readonly [y: number, wide: number, deep: number, ...middle: number[]];
/** Numbers at a height, from rows that go from top to bottom. */
export function measuresAt(rows: readonly (readonly number[])[], y: number): number[] {
  if (y >= rows[0][0]) return rows[0].slice(1);
  for (let i = 1; i < rows.length; i++) {
    const [above, below] = [rows[i - 1], rows[i]];
    if (y >= below[0]) return vmix(below.slice(1), above.slice(1), (y - below[0]) / (above[0] - below[0]));
  }
  return rows[rows.length - 1].slice(1);
}

/** Men are broad above and straight below, women narrow at the waist and wide at the hem. */
const trunks: readonly (readonly Row[])[] = [
  [
    [1.452, 0.056, 0.054, -0.006], [1.418, 0.07, 0.06, -0.012], [1.396, 0.132, 0.074, -0.016], [1.37, 0.172, 0.09, -0.014],
    [1.33, 0.187, 0.102, -0.008], [1.27, 0.186, 0.118, 0.002], [1.18, 0.168, 0.114, 0.004], [1.08, 0.142, 0.103, 0], [0.98, 0.143, 0.108, 0],
  ],
  [
    [1.452, 0.041, 0.043, -0.006], [1.418, 0.047, 0.048, -0.01], [1.396, 0.088, 0.06, -0.014], [1.37, 0.12, 0.074, -0.012], [1.33, 0.13, 0.088, -0.004],
    [1.27, 0.133, 0.113, 0.012], [1.21, 0.126, 0.112, 0.014], [1.12, 0.102, 0.086, 0.002], [1.05, 0.1, 0.084, 0], [0.98, 0.124, 0.102, 0],
  ],
];
const skirts: readonly (readonly Row[])[] = [
  [[1.1, 0.124, 0.1], [1, 0.144, 0.112], [0.93, 0.162, 0.134], [0.8, 0.182, 0.16], [0.5, 0.218, 0.2], [0.25, 0.248, 0.236], [0.03, 0.28, 0.268]],
  [[1.1, 0.11, 0.092], [1, 0.138, 0.112], [0.93, 0.166, 0.142], [0.8, 0.194, 0.174], [0.5, 0.238, 0.224], [0.25, 0.285, 0.272], [0.03, 0.342, 0.325]],
];

/** The joints that carry the trunk at a height. */
export function trunkJoints(y: number): Joint {
  const chest = smooth(1.08, 1.22, y);
  const hips = 1 - smooth(0.95, 1.06, y);
  return { chest, hips: hips * (1 - chest), spine: (1 - hips) * (1 - chest) };
}

/** The joints that carry the skirt: quarters of two parts each. Angle 0 is in front. */
export function skirtJoints(angle: number, y: number): Readonly<Record<string, number>> {
  const left = smooth(-0.5, 0.5, sin(angle));
  const front = smooth(-0.5, 0.5, cos(angle));
  const cloth = 1 - smooth(0.74, 0.95, y);
  const low = 1 - smooth(0.38, 0.58, y);
  const quarters = { fl: front * left, fr: front * (1 - left), bl: (1 - front) * left, br: (1 - front) * (1 - left) };
  const joints: Record<string, number> = { hips: 1 - cloth };
  for (const [name, share] of Object.entries(quarters)) {
    joints[`s_${name}1`] = share * cloth * (1 - low);
    joints[`s_${name}2`] = share * cloth * low;
  }
  return joints;
}

const usual = {
  girth: 1, skin: '#f3cfae', hairColour: '#1b1d27', hair: 'knot', cut: 'robe', sleeve: 'wide', head: 1, eye: '#2a3a3a', steel: '#8a94a4',
} as const;
type FullLook = Look & Required<Pick<Look, keyof typeof usual>>;

/** What all parts of one person are made with: the mesh, the look, and where chest, skirt and face are. */
export class Person {
  readonly look: FullLook;
  readonly sex: Sex;
  readonly mesh: Mesh;
  readonly skirt: readonly Row[];
  /** A stout person's skirt is wider, though less so than the trunk. */
  readonly skirtGirth: number;
  private readonly trunk: readonly Row[];

  constructor(look: Look) {
    this.look = { ...usual, ...look };
    this.sex = look.woman ? 1 : 0;
    this.mesh = new Mesh(jointsOf(this.sex).slice(0, SKINNED).map(([name]) => name));
    this.skirt = skirts[this.sex];
    this.skirtGirth = 1 + (this.look.girth - 1) * 0.7;
    this.trunk = trunks[this.sex];
  }

  /** Half the width and half the depth of the trunk at a height, and how far forward its middle is. */
  trunkAt(y: number): Vector {
    const [wide, deep, middle] = measuresAt(this.trunk, y);
    const girth = mix(1, this.look.girth, 1 - smooth(1.34, 1.4, y));
    return [wide * girth, deep * girth, middle];
  }

  /** Half the width and half the depth of the skirt. */
  skirtAt(y: number): number[] {
    return measuresAt(this.skirt, y);
  }

  /** The colour of patterns on the dark or light ground of borders. */
  woven(): Vector {
    const { panel, fade, accent } = this.look.colours;
    const [r, g, b] = rgb(panel);
    return r * 0.3 + g * 0.6 + b * 0.1 > 0.25 ? tint(fade, INK, 0.2) : tint(accent, GOLD, 0.45);
  }

  /** A point on the chest's front, lifted by `off`. */
  onChest(x: number, y: number, off = 0.007): Vector {
    const [wide, deep, middle] = this.trunkAt(y);
    const u = clamp(x / wide, -0.97, 0.97);
    return [x, y, middle + (deep + off) * sqrt(1 - u * u) + off * 0.4];
  }

  /**
   * A point on the head, a surface known by formula, so that eyes and brows can lie on it: angle 0 is the face, PI / 2 the left ear,
   * t goes from the chin (-1) to the crown (1).
   */
  headAt(angle: number, t: number, off = 0): Vector {
    const { sex } = this;
    const size = this.look.head * 1.12;
    const isUp = t > 0;
    const jaw = 1 - (sex ? 0.32 : 0.1) * abs(t) ** (sex ? 1.5 : 2.2);
    const round = isUp ? sqrt(max(0, 1 - t * t)) : sqrt(max(0, 1 - abs(t) ** 2.5)) * jaw;
    const ahead = cos(angle);
    const wide = (0.092 - sex * 0.001) * round + off;
    const deep = 0.108 * round + off;
    const middle = 0.012 + (isUp ? 0 : 0.014 * t * t);
    return [
      wide * sin(angle) * size,
      1.578 + t * (0.128 + off) * size + 0.012 * (size - 1),
      (middle + deep * Math.sign(ahead) * abs(ahead) ** (ahead > 0 ? 0.92 : 1)) * size,
    ];
  }

  onFace(x: number, t: number, off = 0.002): Vector {
    const [wide] = this.headAt(PI / 2, t);
    return this.headAt(Math.asin(clamp(x / wide, -0.98, 0.98)), t, off);
  }
}

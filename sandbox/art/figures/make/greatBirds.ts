// The bird of the south, whose tail has eyes like a peacock's, and the thunder roc with lightning on its wings.
import { type BodyMotion, placeIn } from './bake';
import { SIDE } from './beastBody';
import { birdMotion } from './birdMotion';
import type { Made } from './figure';
import { around, type Bead, JADE, type Kit, kit } from './kit';
import { abs, add, type Colour, cos, dark, floor, min, mix, mul, norm, PI, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import { type Joint, type Mesh, meshFor, type Station } from './mesh';
import { bothSides, letteredSides, type Side, type SideLetter } from './sides';

interface Plumage {
  isRoc?: boolean;
  fur: Colour;
  belly: Colour;
  dark: Colour;
  accent: Colour;
  tip: Colour;
  eye: Colour;
  beak: Colour;
  scale: number;
}

/**
 * Holds one bird while its parts are added to a single mesh. The methods don't depend on each
 * other's results, only on the fields set in the constructor, and `half` has to run once for each
 * side.
 */
class Bird {
  readonly motion: BodyMotion;
  readonly mesh: Mesh;
  readonly tools: Kit;
  readonly placeOf: (joint: string) => Vector;
  readonly isRoc: boolean;
  /** The middle of the head, and places seen from it. */
  readonly head: Vector;
  readonly size: number;
  readonly atHead: (x: number, y: number, z: number) => Vector;

  constructor(readonly colours: Plumage) {
    this.isRoc = colours.isRoc ?? false;
    // The order counts: the mesh is made for this motion's joints, the tools draw into that mesh,
    // and the head's place is looked up among the same joints.
    this.motion = birdMotion(this.isRoc ? 'roc' : 'phoenix');
    this.mesh = meshFor(this.motion);
    this.tools = kit(this.mesh);
    this.placeOf = placeIn(this.motion.joints);
    this.head = add(this.placeOf('head'), this.isRoc ? [0, -0.06, 0.03] : [0, 0, 0]);
    // Measures of the face are written for a head of size 1 and multiplied by this, so the roc's
    // beak and eyes grow with its head.
    this.size = this.isRoc ? 1.95 : 1.12;
    this.atHead = around(this.head, this.size);
  }

  trunk(): void {
    const { fur, belly, dark: back } = this.colours;
    const fat = this.isRoc ? 1.5 : 1;
    const neck = this.isRoc ? 1.55 : 0.92;
    // Rows run from the tail forward to the breast. The fourth one is shared 0.3 to 0.7 between
    // hips and chest, so the trunk bends there instead of breaking when the two joints turn apart.
    const rows: [z: number, y: number, wide: number, high: number, joint: Joint, colour: Colour][] = [
      [-0.46, 1.07, 0.05, 0.04, 'hips', back],
      [-0.3, 1.08, 0.13, 0.11, 'hips', fur],
      [-0.08, 1.09, 0.2, 0.2, 'hips', fur],
      [0.12, 1.12, 0.205, 0.21, { hips: 0.3, chest: 0.7 }, fur],
      [0.28, 1.18, 0.15 * (this.isRoc ? 1.1 : 1), 0.16, 'chest', fur],
    ];
    const path: Station[] = [
      ...rows.map(([z, y, wide, high, joint, colour]): Station => ({ at: [0, y, z], r: [wide * fat, high * fat], colour, joint })),
      { at: [0, 1.29, 0.4], r: 0.105 * neck, colour: fur, joint: { chest: 0.4, neck: 0.6 } },
      { at: [0, 1.41, 0.47], r: 0.075 * neck, colour: fur, joint: { neck: 0.5, neck2: 0.5 } },
      { at: add(this.head, [0, -0.03, -0.01]), r: 0.07 * neck, colour: fur, joint: { neck2: 0.4, head: 0.6 } },
    ];
    // The belly colour comes in as y falls from -0.1 to -0.75, and the back colour as y rises from
    // 0.6 to 1, but at most to three tenths.
    const paint = (colour: Vector, _: number, y: number): Colour => vmix(vmix(colour, rgb(belly), smooth(-0.1, -0.75, y)), rgb(back), smooth(0.6, 1, y) * 0.3);
    this.mesh.tube(path, { sides: 10, side: SIDE, line: 0.009, paint });
  }

  face(): void {
    const { atHead, size, tools } = this;
    const { fur, belly, beak } = this.colours;
    this.mesh.ball(atHead(0, 0.02, 0.02), [0.088 * size, 0.085 * size, 0.11 * size], (height) => (height < -0.3 ? belly : fur), 'head', { sides: 9, rows: 6 });
    const upper: Bead[] = [
      [...atHead(0, 0.02, 0.1), 0.048 * size],
      [...atHead(0, 0.015, 0.19), 0.036 * size],
      [...atHead(0, -0.02, 0.26), 0.02 * size],
      [...atHead(0, -0.08, 0.265), 0.001],
    ];
    tools.horn(upper, 'head', beak, { up: [0, 1, 0] });
    // The lower beak hangs on the jaw and the upper on the head, so turning the jaw opens the
    // beak.
    tools.horn([[...atHead(0, -0.03, 0.09), 0.034 * size], [...atHead(0, -0.05, 0.19), 0.001]], 'jaw', dark(beak, 0.8), { up: [0, 1, 0] });
  }

  /** An eye, a wing and a leg. */
  half(letter: SideLetter, side: Side): void {
    // The sign of `side` mirrors x, while `letter` picks the joints of that side; the two must
    // belong together, or a wing would follow the joints of the other.
    const { atHead, tools, colours, isRoc } = this;
    tools.eye(atHead(side * 0.078, 0.04, 0.06), [side, 0.15, 0.45], 0.022 * this.size, colours.eye, 'head');
    if (isRoc) {
      const brow: Bead[] = [
        [...atHead(side * 0.03, 0.085, 0.13), 0.02],
        [...atHead(side * 0.085, 0.075, 0.07), 0.028],
        [...atHead(side * 0.12, 0.12, -0.04), 0.002],
      ];
      tools.horn(brow, 'head', colours.dark);
    }
    this.wing(letter, side);
    this.leg(letter);
    if (!isRoc) return;
    // The bolts lie just above the feathers and run backward: the inner one starts at z 0.08 and
    // ends at -0.54. They take the wing's own weights at their x, so they move with the feathers
    // below.
    for (const [x, z] of [[0.45, -0.12], [0.95, -0.2]]) this.bolt([side * x, 1.27, z + 0.2], [side * 0.1, 0, -0.62], 0.05, this.wingJoints(letter, x));
  }

  /**
   * The weights add up to 1 only because the two ramps don't overlap: the second has reached 1 at
   * 0.74, before the third starts at 1.04. Moving these limits over each other would break the
   * sum.
   */
  private wingJoints(letter: SideLetter, x: number): Joint {
    const second = smooth(0.5, 0.74, abs(x));
    const third = smooth(1.04, 1.28, abs(x));
    return { [`f${letter}_wing1`]: 1 - second, [`f${letter}_wing2`]: second * (1 - third), [`f${letter}_wing3`]: third };
  }

  /** An arm and three rows of feathers. */
  private wing(letter: SideLetter, side: Side): void {
    const { isRoc, tools } = this;
    const { fur, dark: back, accent, tip, belly } = this.colours;
    // Feather roots and the arm share this curve, so the roots stay under the arm when it changes.
    const depth = (x: number): number => 0.16 + 0.06 * sin(x * 2) - 0.12 * smooth(1, 1.7, x);
    interface Row {
      count: number;
      from: number;
      to: number;
      turn: number;
      wide: number;
      y: number;
      long(t: number): number;
      colours(i: number): readonly [root: Colour, tip: Colour];
    }
    const row = ({ count, from, to, turn, wide, y, long, colours }: Row): void => {
      for (let i = 0; i < count; i++) {
        const t = i / (count - 1);
        // The first feather sits at `from` and the last at `to`, so a row needs at least two.
        const x = mix(from, to, t);
        const [root, end] = colours(i);
        // The power keeps the inner feathers nearly parallel and fans out the outer ones: halfway
        // along, a turn of 0.85 gives 0.85 * 0.33 + 0.03, about 0.31. Each feather lies 0.0015
        // lower than the one before, so overlapping ones don't share a plane.
        tools.feather([x * side, 1.21 + y - 0.0015 * i, depth(x)], side, turn * t ** 1.6 + 0.03, long(t), wide, root, end, this.wingJoints(letter, x));
      }
    };
    // The long feathers lie lowest. The next two rows are shorter and start 0.018 and 0.034
    // higher, so each covers the roots of the row beneath.
    row({
      count: 14, from: 0.2, to: 1.62, turn: isRoc ? 0.85 : 1.3, wide: isRoc ? 0.115 : 0.078, y: 0,
      long: (t) => (isRoc ? 0.82 + 0.3 * t : 0.66 + 0.42 * t),
      colours: (i) => [tint(fur, back, 0.55), isRoc ? (i % 3 ? back : accent) : tint(accent, fur, (i % 2) * 0.5)],
    });
    row({
      count: 11,
      from: 0.18,
      to: 1.48,
      turn: isRoc ? 0.7 : 1.1,
      wide: 0.095,
      y: 0.018,
      long: (t) => 0.46 + 0.2 * t,
      colours: () => [fur, isRoc ? tip : '#ff8a3a'],
    });
    row({ count: 8, from: 0.16, to: 1.25, turn: 0.8, wide: 0.09, y: 0.034, long: () => 0.27, colours: () => [tint(fur, belly, 0.18), tip] });
    // Pairs are the distance from the middle and the radius. The first, at 0.06, hangs on the
    // chest alone, which keeps the shoulder closed while the wing beats.
    const arm = [[0.06, 0.13], [0.4, 0.085], [0.75, 0.07], [1.16, 0.055], [1.62, 0.012]].map(([x, r], i): Station => ({
      at: [x * side, 1.22, depth(x) + 0.01],
      r: [r * (isRoc ? 1.25 : 1), r * 0.6],
      colour: i % 2 ? tint(fur, accent, 0.35) : fur,
      joint: x < 0.1 ? 'chest' : this.wingJoints(letter, x),
    }));
    this.mesh.tube(arm, { sides: 7, up: [0, 1, 0], line: 0.008 });
  }

  /** Thigh and talons. */
  private leg(letter: SideLetter): void {
    const { fur, belly, beak } = this.colours;
    const fat = this.isRoc ? 1.5 : 1;
    const [leg, foot] = [`b${letter}_leg`, `b${letter}_foot`];
    const [hip, ankle] = [this.placeOf(leg), this.placeOf(foot)];
    // The thigh starts above the hip and on the hips joint, so its upper end stays inside the
    // trunk when the leg swings.
    const path: Station[] = [
      { at: add(hip, [0, 0.08, 0.02]), r: 0.09 * fat, colour: fur, joint: 'hips' },
      { at: vmix(hip, ankle, 0.45), r: 0.075 * fat, colour: belly, joint: leg },
      { at: ankle, r: 0.026 * fat, colour: beak, joint: { [leg]: 0.4, [foot]: 0.6 } },
      { at: add(ankle, [0, -0.16, 0.05]), r: 0.024 * fat, colour: beak, joint: foot },
    ];
    this.mesh.tube(path, { sides: 7 });
    // Three toes point forward and the one at PI points back: its middle bead lies at 0.05 - 0.11,
    // or 0.06 behind the ankle.
    for (const turn of [-0.7, 0, 0.7, PI]) {
      const talon: Bead[] = [
        [...add(ankle, [0, -0.16, 0.05]), 0.026 * fat],
        [...add(ankle, [sin(turn) * 0.09, -0.2, 0.05 + cos(turn) * 0.11]), 0.022 * fat],
        [...add(ankle, [sin(turn) * 0.1, -0.28, 0.05 + cos(turn) * 0.14]), 0.001],
      ];
      this.tools.horn(talon, foot, beak, { sides: 5, up: [0, 1, 0] });
    }
  }

  /** A zigzag of light. */
  private bolt(at: Vector, way: Vector, wide: number, joint: Joint): void {
    // The length of `way` counts too, as it is not brought to 1. On the roc's head the middle bolt
    // rises 0.6 * 0.85 = 0.51 and is upright, while the outer two rise about 0.35 and are not.
    const isUpright = abs(way[1]) > 0.5;
    // Swapping x and z with one sign changed gives a level direction at right angles to the bolt.
    // It needs a `way` that is not straight up, which the upright case takes care of.
    const aside: Vector = isUpright ? [1, 0, 0] : norm([way[2], 0, -way[0]]);
    // Long steps and short ones take turns, and the path swings to the other side at each, which
    // makes the jags. The last station lies on the line itself with almost no width, so the bolt
    // ends in a point.
    const path = [0, 0.25, 0.33, 0.62, 0.7, 1].map((t, i): Station => {
      const isEnd = i === 5;
      return {
        at: add(add(at, mul(way, t)), mul(aside, (i % 2 ? 1.5 : -1) * wide * (isEnd ? 0 : 1))),
        r: [wide * (1.15 - t) * (isEnd ? 0 : 1) + 0.002, 0.02],
        colour: i % 2 ? '#fff8c0' : this.colours.accent,
        joint,
      };
    });
    this.mesh.tube(path, { sides: 4, up: isUpright ? [0, 0, 1] : [0, 1, 0], line: 0.007, glow: 1 });
  }

  /** A broad tail, lightning on the head, a ruff. */
  rocTail(): void {
    const { tools, atHead } = this;
    const { fur, dark: back, accent, belly } = this.colours;
    for (let i = 0; i < 9; i++) {
      // Runs from -1 through 0 to 1, so the middle feather points straight back, and the outer
      // ones turn away by up to 0.75 and are 0.1 shorter.
      const u = (i - 4) / 4;
      const root: Vector = [u * 0.07, 1.07 + 0.006 * (i % 2), -0.34];
      tools.feather(root, u < 0 ? -1 : 1, abs(u) * 0.75, 0.95 - 0.1 * abs(u), 0.1, fur, i % 2 ? back : accent, { tail1: 0.6, tail2: 0.4 }, 0);
    }
    for (const u of [-1, 0, 1]) this.bolt(atHead(u * 0.06, 0.07, -0.03), mul(norm([u * 0.95, 0.75, -1]), 0.85 - 0.12 * abs(u)), 0.066, 'head');
    for (let i = 0; i < 12; i++) {
      const angle = (i / 12) * 2 * PI;
      // The ring leans: its top is at z 0.25 and its bottom at 0.35, to follow the breast where it
      // rises into the neck.
      const root: Vector = [0.15 * sin(angle), 1.27 + 0.1 * cos(angle), 0.3 - 0.05 * cos(angle)];
      tools.leaf(root, norm([sin(angle), 0.5 * cos(angle) - 0.3, -0.5]), 0.28, 0.06, { chest: 0.6, neck: 0.4 }, belly, '#ffffff');
    }
  }

  /** Long plumes with eyes, a crest of five, a ruff. */
  phoenixTail(): void {
    const { tools, atHead, mesh } = this;
    const { fur, accent, tip } = this.colours;
    const carrier = (t: number): Joint => {
      // Stopping short of 4 keeps i at 3 for the very tip, so no joint beyond tail4 is asked for.
      const u = min(3.99, t * 4);
      const i = floor(u);
      return { [`tail${i + 1}`]: 1 - (u - i) * 0.5, [`tail${min(4, i + 2)}`]: (u - i) * 0.5 };
    };
    for (let i = 0; i < 7; i++) {
      const u = (i - 3) / 3;
      // The middle plume is 2.36 long and the outermost 1.9. Every second one is cut by 0.14, so
      // the eyes don't line up in a plain arc.
      const long = 2.5 - 0.6 * abs(u) - 0.14 * (i % 2);
      // Plumes start close together and spread faster toward the tip. The upward arch is full in
      // the middle and gone at the outermost, so the tail forms a vault.
      const place = (t: number): Vector => [u * (0.06 + 0.75 * t ** 1.3), 1.07 + 0.16 * sin(t * PI) * (1 - abs(u)), -0.36 - long * t];
      const plume = [[0, 0.05], [0.3, 0.055], [0.55, 0.05], [0.72, 0.085], [0.84, 0.13], [0.93, 0.1], [1, 0.002]].map(([t, r], n): Station => ({
        at: place(t),
        r: [r, 0.014],
        colour: n > 3 ? (n === 5 ? '#fff0a0' : accent) : tint(fur, accent, t * 0.8),
        joint: carrier(t),
      }));
      mesh.tube(plume, { sides: 6, up: [0, 1, 0], line: 0.008, glow: 0.4 });
      // The plume is 0.014 thick to either side, so discs at 0.016 and 0.02 lie just outside it,
      // the green one on top. Both faces get them, and the eye shows from above and below.
      for (const face of bothSides) {
        tools.disc(add(place(0.86), [0, 0.016 * face, 0]), [0, face, 0], 0.07, 0.095, fur, carrier(0.86), 0.004);
        tools.disc(add(place(0.86), [0, 0.02 * face, 0]), [0, face, 0], 0.038, 0.055, JADE, carrier(0.86), 0.006);
      }
    }
    for (const u of [-1, -0.5, 0, 0.5, 1]) {
      // The middle tip is highest at 0.42 and the outer ones reach 0.32. Stalk, ball and leaf all
      // use this one place, so they stay joined if it is moved.
      const end = atHead(u * 0.12, 0.42 - 0.1 * abs(u), -0.22);
      tools.horn([[...atHead(0, 0.09, 0), 0.016], [...atHead(u * 0.07, 0.26, -0.07), 0.014], [...end, 0.012]], 'head', accent);
      tools.orb(end, 0.036, '#ff7a3a', 'head', { sides: 6, rows: 4 });
      tools.leaf(end, norm([u * 0.4, 1, -0.5]), 0.14, 0.03, 'head', accent);
    }
    for (let i = 0; i < 10; i++) {
      const angle = (i / 10) * 2 * PI;
      tools.leaf([0.09 * sin(angle), 1.33 + 0.06 * cos(angle), 0.42], norm([sin(angle), 0.4 * cos(angle) - 0.3, -0.7]), 0.22, 0.045, 'neck', accent, tip);
    }
  }
}

/**
 * All parts go into one mesh, and `scale` is handed on without touching the points, so every
 * measure above is in unscaled units.
 */
function bird(colours: Plumage): Made {
  const made = new Bird(colours);
  made.trunk();
  made.face();
  for (const [letter, side] of letteredSides) made.half(letter, side);
  if (made.isRoc) made.rocTail();
  else made.phoenixTail();
  return { mesh: made.mesh, motion: made.motion, scale: colours.scale };
}

/**
 * Each call builds a new mesh, so a caller may change its bird without touching another's.
 */
export const vermilionbird = (): Made =>
  bird({ fur: '#d83a28', belly: '#ffc858', dark: '#7c1420', accent: '#ffb22e', tip: '#ffe88a', eye: '#fff08a', beak: '#ffd060', scale: 1.75 });
export const thunderroc = (): Made =>
  bird({ isRoc: true, fur: '#46549c', belly: '#c4d0f0', dark: '#171c44', accent: '#ffe23c', tip: '#8fa4ee', eye: '#ffe23c', beak: '#f0b83a', scale: 1.9 });

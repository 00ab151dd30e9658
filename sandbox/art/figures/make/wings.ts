// Wings without a name: the id chooses form and colours. Their back is at zero, they spread along x and look along +z.
import { type BodyMotion, type Clip, looping } from './bake';
import { GOLD, PALE } from './kit';
import { abs, add, type Colour, cos, dark, type Dice, mul, PI, qeuler, sin, smooth, tint, vary, type Vector, vmix } from './math';
import { type Joint, Mesh, type Station, type Vertex } from './mesh';
import type { JointRow } from './rig';
import { bothSides, letteredSides, type Side } from './sides';

/**
 * Each part is the child of the one nearer the back, so a turn of the first carries the whole
 * wing.
 */
const joints: readonly JointRow[] = [
  ['root', null, [0, 0, 0]],
  ...letteredSides.flatMap(([letter, side]): JointRow[] => [
    [`${letter}_wing1`, 'root', [0.04 * side, 0, -0.02]],
    [`${letter}_wing2`, `${letter}_wing1`, [0.34 * side, 0.2, -0.08]],
    [`${letter}_wing3`, `${letter}_wing2`, [0.66 * side, 0.24, -0.1]],
  ]),
];
/**
 * Takes its names from the rows that wingMotion also uses, so skin and clips agree on the joints.
 */
export const wingMesh = (): Mesh => new Mesh(joints.map(([name]) => name));

/** The joints that carry a point of wings that reach so far. */
export function wingJoints(x: number, size: number): Joint {
  const letter = x > 0 ? 'l' : 'r';
  const far = abs(x) / size;
  // The two blends must not overlap: second is full at 0.44, before third starts at 0.56, and so
  // the three weights add up to 1. With x 0.4 and size 0.8, far is 0.5 and the middle joint
  // carries everything.
  const second = smooth(0.24, 0.44, far);
  const third = smooth(0.56, 0.76, far);
  return { [`${letter}_wing1`]: 1 - second, [`${letter}_wing2`]: second * (1 - third), [`${letter}_wing3`]: third };
}

/** `fold`: how far they are drawn back; the outer parts follow later. */
const flap = (name: string, dur: number, fold: number, size: number, fps: number): Clip => ({
  name, dur, fps,
  pose(rig, share) {
    for (const [letter, side] of letteredSides) {
      // Here size is the strength of the beat, not the reach of the wing. The outer parts get only
      // 0.35 of the fold because they inherit their parent's turn: in stand the first part folds
      // by 0.38 and each further one adds 0.133.
      for (const [part, late, much] of [[1, 0, 1], [2, 0.7, 1], [3, 1.3, 0.9]]) {
        const beat = sin(2 * PI * share - late);
        const isFirst = part === 1;
        rig.turn(
          `${letter}_wing${part}`,
          qeuler(0, side * (fold * (isFirst ? 1 : 0.35) + size * 0.35 * beat), side * (size * much * beat - (isFirst ? fold * 0.5 : 0))),
        );
      }
    }
  },
});
/**
 * Built on the first call and then shared, which works because neither joints nor clips depend on
 * form, size or colours. A caller that changed it would change it for all wings.
 */
let motion: BodyMotion | undefined;
export function wingMotion(): BodyMotion {
  motion ??= looping(joints, [], [flap('stand', 2.6, 0.38, 0.1, 8), flap('run', 1.1, 0.62, 0.14, 14), flap('fly', 0.9, 0.12, 0.42, 18)]);
  return motion;
}

/** Light, middle and deep colours of one pair. */
type Tones = readonly [light: Vector, middle: Vector, deep: Vector];
/**
 * Each row follows the order of Tones, and wings unpacks it by position.
 */
const families = [
  ['#f6fbfb', '#7fc4bd', '#1c665b'],
  ['#ffd98a', '#e2632c', '#8c1f22'],
  ['#cfe6ff', '#4f8fd0', '#223f7a'],
  ['#f3d9ff', '#a264d8', '#43246e'],
  ['#3c4252', '#1d2230', '#c9a35a'],
  ['#ffe1ec', '#ee7fa8', '#8f2f5c'],
  ['#fff3c4', '#d8a83c', '#7d5d2b'],
  ['#e3f6cf', '#6fb458', '#2c5c34'],
];

export type WingForm = 'crane' | 'phoenix' | 'bat' | 'sword' | 'leaf';
/**
 * The type does not check that this list is complete, so a new form has to be added here as well
 * as to WingForm.
 */
export const WINGS: readonly WingForm[] = ['crane', 'phoenix', 'bat', 'sword', 'leaf'];

export function wings(dice: Dice, form: WingForm): Mesh {
  const mesh = wingMesh();
  // The order of the draws counts: swapping turn, family and size would give other wings for the
  // same dice.
  const turn = dice.range(-0.04, 0.04);
  const [light, middle, deep] = dice.pick(families).map((colour) => vary(colour, turn));
  const size = dice.range(0.76, 0.94);
  for (const side of bothSides) {
    const wing = new Wing(mesh, side, size, [light, middle, deep]);
    if (form === 'bat') wing.skin();
    else if (form === 'sword') wing.blades();
    else wing.feathers(form);
  }
  mesh.ball([0, 0, -0.02], [0.045, 0.055, 0.03], GOLD, 'root', { sides: 8, rows: 5 });
  // Smaller and 0.03 further back, it reaches z -0.07 and so shows behind the gold ball, which
  // ends at -0.05.
  mesh.ball([0, 0, -0.05], [0.028, 0.034, 0.02], deep, 'root', { sides: 7, rows: 5, line: 0, glow: 0.6 });
  return mesh;
}

/**
 * Builds one wing into the mesh that both sides share. Multiplying by side mirrors x, which also
 * reverses the winding of the faces, so each grid's flip depends on side.
 */
class Wing {
  constructor(
    private readonly mesh: Mesh,
    private readonly side: Side,
    private readonly size: number,
    private readonly tones: Tones,
  ) {}

  private carrier(x: number): Joint {
    return wingJoints(x, this.size);
  }

  /** The leading edge, from the back to the tip. */
  private edge(t: number): Vector {
    // Starts beside the back, rises and levels out towards the tip. With size 0.8, t = 1 gives x
    // 0.72, y about 0.2 and z -0.12; the depth is not scaled.
    return [this.side * (0.04 + 0.86 * t) * this.size, (0.34 * sin(t * PI * 0.62) - 0.06 * t) * this.size, -0.03 - 0.09 * t];
  }

  /** Angle 0 points out, PI / 2 down; `point`: how long the tip is. */
  private feather(from: Vector, angle: number, long: number, half: number, [root, middle, tip]: readonly Colour[], off: number, point = 0.5): void {
    const { side, size } = this;
    const along: Vector = [side * cos(angle), -sin(angle), -0.05];
    const across: Vector = [sin(angle) * side, cos(angle), 0];
    const start: Vector = [from[0], from[1], from[2] + off];
    // One joint for the whole feather, taken at its root, keeps it stiff while the wing bends.
    const joint = this.carrier(from[0]);
    const place = (t: number, u: number, lift: number): Vector =>
      [0, 1, 2].map((i) => start[i] + along[i] * long * t * size + across[i] * u + (i === 2 ? lift : 0)) as unknown as Vector;
    // A higher point holds the width further out: 0.4 puts the fourth row at 0.72, 1 puts it at
    // 0.9. It must stay between 0.6 and 1 to keep the rows in order.
    const rows: [t: number, wide: number, colour: Colour][] = [
      [0, 0.35, root],
      [0.25, 0.9, root],
      [0.6, 1, middle],
      [0.6 + point * 0.3, 0.8, tip],
      [1, 0.02, tip],
    ];
    const front = rows.map(([t, wide, colour]) =>
      ([[-1, 0, dark(colour, 0.8)], [-0.1, 0.008, colour], [0.1, 0.008, tint(colour, '#ffffff', 0.3)], [1, 0, colour]] as const).map(
        ([u, lift, shade]): Vertex => ({ at: place(t, u * half * wide, lift), colour: shade, joint }),
      ),
    );
    this.mesh.grid(front, { glow: 0.45, line: 0, flip: side > 0 });
    // The back is 0.006 wider on each side and as far behind, so its dark colour frames the front
    // as an outline.
    const back = rows.map(([t, wide, colour]) =>
      [-1, 0, 1].map((u): Vertex => ({ at: place(t, u * (half + 0.006) * wide, -0.006), colour: dark(colour, u ? 0.45 : 0.75), joint })),
    );
    this.mesh.grid(back, { glow: 0.45, line: 0, flip: side < 0 });
  }

  /** Long feathers below short ones. */
  feathers(form: 'crane' | 'phoenix' | 'leaf'): void {
    const [light, middle, deep] = this.tones;
    const isFire = form === 'phoenix';
    const isLeaf = form === 'leaf';
    const last = isLeaf ? 7 : 10;
    for (let i = last; i >= 0; i--) {
      const t = i / last;
      // In a phoenix every odd feather is 0.1 longer, which makes the edge ragged: i = 5 gives
      // 0.34 + 0.25 + 0.1 = 0.69.
      const long = isFire ? 0.34 + 0.5 * t + (i % 2 ? 0.1 : 0) : isLeaf ? 0.36 + 0.14 * sin(t * PI) : 0.36 + 0.3 * t;
      const tip = isFire && i % 2 ? tint(deep, '#ffb040', 0.35) : isLeaf ? middle : deep;
      const colours = [light, tint(light, middle, 0.6), tip];
      // The angle turns from just past straight down at the back to nearly level at the tip.
      // Feathers further out lie deeper, so each inner one overlaps its neighbour.
      this.feather(this.edge(0.1 + t * 0.88), 1.62 - t * (isFire ? 1.75 : 1.5), long, isLeaf ? 0.062 : 0.046, colours, -0.02 - 0.002 * i, isLeaf ? 1 : 0.4);
    }
    const short = [tint(light, '#ffffff', 0.35), light, tint(light, middle, 0.7)];
    for (let i = 8; i >= 0; i--) {
      const t = i / 8;
      // Offsets from 0 to 0.008 put these in front of the long feathers, which start at -0.02, and
      // so they cover their roots.
      this.feather(this.edge(0.08 + t * 0.8), 1.5 - t * 1.35, 0.2 + 0.1 * t, 0.042, short, 0.001 * (8 - i));
    }
    const bone = [0, 0.2, 0.45, 0.7, 0.92].map((t, i): Station => {
      const at = this.edge(t);
      return { at: add(at, [0, 0.004, 0.012]), r: 0.034 - 0.006 * i, colour: i % 2 ? PALE : GOLD, joint: this.carrier(at[0]) };
    });
    this.mesh.tube(bone, { sides: 6, line: 0.005 });
    if (!isFire) return;
    for (const t of [0.35, 0.6, 0.85]) {
      const at = this.edge(t);
      this.mesh.ball(add(at, [0, 0, 0.03]), [0.02, 0.02, 0.012], deep, this.carrier(at[0]), { sides: 6, rows: 4, line: 0.003 });
    }
  }

  /** A bat's, between ribs that spread from the hand. */
  skin(): void {
    const { mesh, side, size } = this;
    const [light, middle, deep] = this.tones;
    const hand = this.edge(0.42);
    const tips = [-0.12, 0.45, 0.95, 1.3, 1.5].map((angle, i): Vector => [
      hand[0] + side * cos(angle) * (0.62 - i * 0.03) * size,
      hand[1] - sin(angle) * (0.62 + i * 0.02) * size,
      hand[2] - 0.03,
    ]);
    // The added point beside the back closes the skin towards the body; five panels lie between
    // the six ends.
    const ends: Vector[] = [...tips, [0.03 * side, -0.3 * size, -0.03]];
    for (let i = 0; i + 1 < ends.length; i++) {
      // Pulling the middle of the edge 22 percent towards the hand makes the scallop between two
      // ribs.
      const dip = vmix(mul(add(ends[i], ends[i + 1]), 0.5), hand, 0.22);
      for (const face of bothSides) {
        // At t = 0 all three points fall together on the hand, so each panel is a fan. The two
        // faces lie 0.006 apart and sag together in the middle.
        const rows = [0, 0.35, 0.7, 1].map((t) =>
          [ends[i], dip, ends[i + 1]].map((end, j): Vertex => {
            const [x, y, z] = vmix(hand, end, t);
            const colour = face > 0 ? tint(tint(light, middle, t), deep, t * t * 0.7) : dark(middle, 0.6);
            return { at: [x, y, z + face * 0.003 - 0.02 * sin(t * PI) * Number(j === 1)], colour, joint: this.carrier(x) };
          }),
        );
        // Turning to the other face or to the other side each reverses the winding, so their
        // product decides.
        mesh.grid(rows, { line: 0, glow: 0.4, flip: face * side < 0 });
      }
    }
    const arm = [
      [0, 0.03],
      [0.25, 0.028],
      [0.52, 0.022],
    ].map(([t, r]): Station => ({ at: this.edge(t), r, colour: deep, joint: this.carrier(this.edge(t)[0]) }));
    mesh.tube(arm, { sides: 6 });
    // The ribs run along the seams between panels and hide them.
    for (const tip of tips) {
      const middleOf = vmix(hand, tip, 0.5);
      const rib: Station[] = [
        { at: hand, r: 0.017, colour: deep, joint: this.carrier(hand[0]) },
        { at: middleOf, r: 0.012, colour: deep, joint: this.carrier(middleOf[0]) },
        { at: tip, r: 0.002, colour: GOLD, joint: this.carrier(tip[0]) },
      ];
      mesh.tube(rib, { sides: 5, line: 0.004 });
    }
    const joint = this.carrier(hand[0]);
    mesh.tube([{ at: hand, r: 0.016, colour: GOLD, joint }, { at: add(hand, [0.03 * side, 0.12, 0.01]), r: 0.002, colour: PALE, joint }], { sides: 5 });
  }

  /** Seven blades of light, fanned out. */
  blades(): void {
    const { mesh, side, size } = this;
    const [light, middle, deep] = this.tones;
    for (let i = 0; i < 7; i++) {
      const angle = -1.15 + i * 0.32;
      const start: Vector = [side * (0.07 + 0.05 * cos(angle)) * size, 0.02 - 0.05 * sin(angle), -0.05 - i * 0.008];
      const along: Vector = [side * cos(angle), -sin(angle), 0];
      const across: Vector = [sin(angle) * side, cos(angle), 0];
      // The third blade is the longest, with 0.78 * size, and the last is down to 0.58 * size.
      const long = (0.78 - abs(i - 2) * 0.05) * size;
      const place = (t: number, u: number, lift: number): Vector =>
        [0, 1, 2].map((k) => start[k] + along[k] * (0.1 + long * t) + across[k] * u + (k === 2 ? lift : 0)) as unknown as Vector;
      for (const face of bothSides) {
        // The columns at -0.5 and 0.5 are doubled so that the colour changes sharply between core
        // and edge instead of blending. The lift vanishes at the edges and at the tip, where the
        // two faces meet.
        const rows = [[0, 0.012], [0.12, 0.03], [0.78, 0.026], [1, 0.001]].map(([t, half]) =>
          [-1, -0.5, -0.5, 0.5, 0.5, 1].map((u, j): Vertex => ({
            at: place(t, u * half, face * (abs(u) < 0.9 && t < 1 ? 0.007 : 0)),
            colour: j === 2 || j === 3 ? tint(middle, light, t * 0.4) : light,
            joint: this.carrier(start[0] + along[0] * long * t * 0.8),
          })),
        );
        mesh.grid(rows, { glow: 0.75, line: 0.004, flip: face * side < 0 });
      }
      // The same point as place(0, 0, 0), so the stone covers the foot of the blade.
      const stone = [0, 1, 2].map((k) => start[k] + along[k] * 0.1) as unknown as Vector;
      mesh.ball(stone, [0.024, 0.024, 0.02], i % 2 ? GOLD : deep, this.carrier(start[0]), { sides: 6, rows: 4, line: 0.004 });
    }
  }
}

/*
 * Builds a crane's body as one mesh and returns it with its skeleton and clips. The motion is made
 * first, because the mesh is made from it and the parts name its joints. Trunk, head, wings, legs
 * and an optional saddle then add their shapes to that same mesh, with a colour and a joint, or a
 * blend of joints, at their points. Places are those of the rest pose, with +z forward, so a joint
 * moved in the skeleton needs the points around it moved here too.
 */
import type { BodyMotion } from './bake';
import { SIDE } from './beastBody';
import type { BeastLook } from './beastLooks';
import { craneMotion } from './craneMotion';
import { GOLD, INK, PALE } from './kit';
import { abs, add, type Colour, cos, dark, mix, mul, PI, sin, smooth, tint, type Vector, vmix } from './math';
import { type Joint, type Mesh, meshFor, type Station, type Vertex } from './mesh';
import { bothSides, letteredSides, type Side, type SideLetter } from './sides';

const LEG = '#4a4238';

export function crane(look: BeastLook): { mesh: Mesh; motion: BodyMotion } {
  const motion = craneMotion();
  const mesh = meshFor(motion);
  trunk(mesh, look);
  head(mesh, look);
  for (const [letter, side] of letteredSides) {
    wing(mesh, look, letter, side);
    leg(mesh, look, letter, side);
  }
  if (look.saddle) saddle(mesh, look.saddle);
  return { mesh, motion };
}

function trunk(mesh: Mesh, { colours }: BeastLook): void {
  const { fur, dark: black } = colours;
  // Rings from tail to head. A row with `next` has the colour of the ring before it, and in `next`
  // that of the ring after it, so fur and black meet at that ring: at z 0.405 the neck arrives in
  // fur and goes on in black.
  const rows: [z: number, y: number, wide: number, high: number, colour: Colour, joint: Joint, next?: Colour][] = [
    [-0.4, 0.84, 0.02, 0.02, black, 'tail1'],
    [-0.3, 0.85, 0.07, 0.05, black, 'tail1', fur],
    [-0.16, 0.86, 0.13, 0.13, fur, 'hips'],
    [0.02, 0.87, 0.165, 0.17, fur, { hips: 0.7, chest: 0.3 }],
    [0.18, 0.91, 0.145, 0.155, fur, 'chest'],
    [0.3, 1, 0.085, 0.09, fur, { chest: 0.5, neck: 0.5 }],
    [0.385, 1.13, 0.05, 0.055, fur, 'neck'],
    [0.405, 1.28, 0.038, 0.042, fur, 'neck2', black],
    [0.4, 1.42, 0.034, 0.038, black, { neck2: 0.4, neck3: 0.6 }],
    [0.41, 1.54, 0.034, 0.038, black, 'neck3', fur],
    [0.43, 1.6, 0.04, 0.04, fur, 'head'],
  ];
  const path = rows.map(([z, y, wide, high, colour, joint, next]): Station => ({ at: [0, y, z], r: [wide, high], colour, joint, next }));
  const paint = (colour: Vector, _: number, y: number): Colour => vmix(colour, mul(colour, 0.72), smooth(-0.2, -1, y));
  mesh.tube(path, { sides: 10, side: SIDE, paint, line: 0.007 });
}

function head(mesh: Mesh, { colours, head: size = 1 }: BeastLook): void {
  // Sizes the offset before adding the centre, so a bigger head grows about a point beside its
  // joint and stays on the neck. With size 1.2 the beak's tip, 0.25 ahead, lands at z 0.44 + 0.3 =
  // 0.74.
  const place = (x: number, y: number, z: number): Vector => add([0, 1.61, 0.44], mul([x, y, z], size));
  const crown = (height: number): Colour => (height > 0.45 ? colours.accent : colours.fur);
  mesh.ball(place(0, 0, 0), [0.05 * size, 0.052 * size, 0.064 * size], crown, 'head', { sides: 10, rows: 7, line: 0.005 });
  const upper: Station[] = [
    { at: place(0, 0, 0.045), r: [0.02 * size, 0.02 * size], colour: '#5a5340', joint: 'head' },
    { at: place(0, -0.012, 0.12), r: [0.011, 0.011], colour: '#d9b25e', joint: 'head' },
    { at: place(0, -0.026, 0.25), r: 0.001, colour: PALE, joint: 'head' },
  ];
  mesh.tube(upper, { sides: 6, side: SIDE, line: 0.004 });
  // Hangs on `jaw` while the upper half hangs on `head`, so turning the jaw opens the beak.
  const lower: Station[] = [
    { at: place(0, -0.016, 0.045), r: [0.016, 0.01], colour: '#5a5340', joint: 'jaw' },
    { at: place(0, -0.034, 0.22), r: 0.001, colour: '#d9b25e', joint: 'jaw' },
  ];
  mesh.tube(lower, { sides: 5, side: SIDE, line: 0.003 });
  for (const side of bothSides) {
    mesh.ball(place(0.043 * side, 0.008, 0.022), [0.008, 0.014 * size, 0.014 * size], INK, 'head', { sides: 6, rows: 4, line: 0, glow: 1 });
    mesh.ball(place(0.05 * side, 0.013, 0.027), [0.003, 0.004, 0.004], '#ffffff', 'head', { sides: 4, rows: 3, line: 0, glow: 1 });
  }
}

/** An arm and two rows of feathers. */
function wing(mesh: Mesh, { colours }: BeastLook, letter: SideLetter, side: Side): void {
  const { fur, dark: black, accent } = colours;
  // Weights for a place along the wing, by its distance from the middle; they add up to 1. At x
  // 0.5 they are half `_leg` and half `_shin`, at 0.92 half `_shin` and half `_foot`. Those are
  // the places of the joints, so the bends blend around them.
  const carrier = (x: number): Joint => {
    const second = smooth(0.42, 0.58, abs(x));
    const third = smooth(0.84, 1, abs(x));
    return { [`f${letter}_leg`]: 1 - second, [`f${letter}_shin`]: second * (1 - third), [`f${letter}_foot`]: third };
  };
  const bones = [[0.06, 0, 0.13, 0.05], [0.3, 0.03, 0.17, 0.045], [0.5, 0.03, 0.17, 0.038], [0.92, 0.02, 0.11, 0.026], [1.2, 0, 0.02, 0.006]];
  const arm = bones.map(([x, y, z, r]): Station => ({ at: [x * side, 0.97 + y, z], r: [r, r * 0.7], colour: fur, joint: x < 0.1 ? 'chest' : carrier(x) }));
  mesh.tube(arm, { sides: 7, up: [0, 1, 0] });
  /** Angle 0 points back. */
  const vane = (x: number, angle: number, long: number, half: number, y: number, root: Colour, tip: Colour): void => {
    const along: Vector = [side * sin(angle), -0.02, -cos(angle)];
    const across: Vector = [side * cos(angle), 0, sin(angle)];
    const start: Vector = [x * side, 0.985 + y, mix(0.15, 0.08, smooth(0.4, 1.2, x))];
    // The whole feather takes the weights of its root, so it swings stiffly with the arm instead
    // of bending along its length.
    const joint = carrier(x);
    // Two skins, 0.008 apart, for the upper and lower face. The flip follows both face and side,
    // since mirroring a wing turns its winding round.
    for (const face of bothSides) {
      const rows = ([[0, 0.7, root], [0.45, 1, root], [0.62, 1, tip], [0.88, 0.8, tip], [1, 0.05, tip]] as const).map(([t, wide, colour]) =>
        [-1, 0, 1].map((u): Vertex => ({
          at: add(add(start, mul(along, long * t)), add(mul(across, u * half * wide), [0, face * 0.004 + (u ? 0 : 0.006), 0])),
          colour: dark(colour, u ? 0.84 : 1),
          joint,
        })),
      );
      mesh.grid(rows, { line: 0, glow: 0.3, flip: face * side > 0 });
    }
  };
  for (let i = 0; i < 13; i++) {
    const t = i / 12;
    const tip = i > 6 || i < 3 ? black : tint(fur, black, 0.25);
    // The long feathers turn from almost straight back, 0.05, to 1.2 at the wing's end. Each lies
    // 0.001 lower than the one before, so overlapping neighbours do not share a plane.
    vane(mix(0.14, 1.16, t), 0.05 + t * t * 1.15, mix(0.5, 0.62, t) - 0.08 * sin(t * PI), 0.058, -0.006 - 0.001 * i, fur, tip);
  }
  for (let i = 0; i < 9; i++) {
    const t = i / 8;
    vane(mix(0.12, 1, t), 0.05 + t * 0.7, 0.27, 0.06, 0.012, tint(fur, '#ffffff', 0.5), tint(fur, accent, 0.12));
  }
}

function leg(mesh: Mesh, { colours: { fur } }: BeastLook, letter: SideLetter, side: Side): void {
  const [thigh, shin, foot] = [`b${letter}_leg`, `b${letter}_shin`, `b${letter}_foot`];
  const x = 0.07 * side;
  const path: Station[] = [
    { at: [x, 0.82, 0], r: [0.05, 0.07], colour: fur, joint: 'hips' },
    { at: [x, 0.66, -0.045], r: 0.045, colour: fur, joint: thigh },
    { at: [x, 0.52, -0.085], r: 0.018, colour: fur, next: LEG, joint: thigh },
    { at: [x, 0.46, -0.1], r: 0.019, colour: LEG, joint: { [thigh]: 0.5, [shin]: 0.5 } },
    { at: [x, 0.25, -0.05], r: 0.012, colour: LEG, joint: shin },
    { at: [x, 0.05, 0], r: 0.014, colour: LEG, joint: foot },
  ];
  mesh.tube(path, { sides: 6, side: [1, 0, 0], line: 0.005 });
  // Angle 0 points forward. `angle > 1` picks out PI, the hind toe, at half length: it ends at z
  // -0.065, the middle front toe at 0.13.
  for (const angle of [-0.5, 0, 0.5, PI]) {
    const long = angle > 1 ? 0.5 : 1;
    const toe: Station[] = [
      { at: [x, 0.03, 0], r: 0.013, colour: LEG, joint: foot },
      { at: [x + sin(angle) * 0.12 * long, 0.008, cos(angle) * 0.13 * long], r: 0.004, colour: LEG, joint: foot },
    ];
    mesh.tube(toe, { sides: 5, up: [0, 1, 0], line: 0.003 });
  }
}

function saddle(mesh: Mesh, colour: Colour): void {
  // The doubled z values and angles put two points on one place, one gold and one in the saddle's
  // colour, which gives the hem a hard edge instead of a blend. At z 0.12, row 4 is cloth and row
  // 5 is gold. The tests on `i` and `j` depend on this order.
  const rows = [-0.16, -0.14, -0.14, 0, 0.12, 0.12, 0.14].map((z, i) =>
    [-1.5, -1.35, -1.35, -0.7, 0, 0.7, 1.35, 1.35, 1.5].map((angle, j): Vertex => ({
      at: [0.185 * sin(angle), 0.875 + 0.19 * cos(angle), z],
      colour: i < 2 || i > 4 || j < 2 || j > 6 ? GOLD : colour,
      joint: 'hips',
    })),
  );
  mesh.grid(rows, { flip: true, line: 0.005 });
}

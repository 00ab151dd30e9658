// What lies on the ground or is gathered there, standing at zero.
import type { FigureNode } from './glb';
import { type Bead, GOLD, kit, type LatheRow, PALE, ROOT } from './kit';
import { abs, clamp, type Colour, cos, dark, type Dice, max, PI, sin, tint } from './math';
import { Mesh, type Station, type Tube } from './mesh';

const INK = '#1a1e29';
const WOOD = '#7d5840';

/**
 * `parent` counts places in this list, with -1 for none, so the order matters. Vertices hang on
 * the root only; the other two mark where things attach above and at the middle.
 */
export const DROP_JOINTS: readonly FigureNode[] = [
  { name: 'root', parent: -1, at: [0, 0, 0] },
  { name: 'head', parent: 0, at: [0, 0.75, 0] },
  { name: 'hurt', parent: 0, at: [0, 0.3, 0] },
];

/**
 * Spins a profile of height, radius and colours round the vertical axis on the root; `tube` can
 * override the ten sides, as the well does.
 */
const turned = (mesh: Mesh, rows: readonly LatheRow[], tube: Tube = {}): void => kit(mesh).lathe(rows, ROOT, { sides: 10, ...tube });
/** A round thing that is lighter above. */
const lit = (low: Colour, high: Colour) => (height: number): Colour => tint(low, high, max(0, height) * 0.7);
const rod = (mesh: Mesh, beads: readonly Bead[], colour: Colour, tube: Tube): void => kit(mesh).rod(beads, ROOT, colour, tube);

/**
 * One maker for each kind, all adding to the mesh they are given. `satisfies` checks the
 * signatures yet keeps the keys, from which `Drop` is derived.
 */
const makers = {
  pouch(mesh, dice) {
    const cloth = dice.pick(['#8c2f2a', '#1c665b', '#3b4f8a', '#6a3f86']);
    // The narrow row at 0.36 is the tied neck, with a golden cord; the cloth flares to 0.17 above
    // it and turns in again at the last row.
    turned(mesh, [
      [0, 0.16, dark(cloth, 0.7)],
      [0.05, 0.25, cloth],
      [0.17, 0.28, tint(cloth, '#ffffff', 0.08)],
      [0.3, 0.2, cloth],
      [0.36, 0.09, dark(cloth, 0.8), GOLD],
      [0.39, 0.095, PALE, cloth],
      [0.47, 0.17, tint(cloth, '#ffffff', 0.15)],
      [0.48, 0.1, dark(cloth, 0.6)],
    ]);
    mesh.ball([0, 0.19, 0.27], [0.06, 0.06, 0.03], GOLD, ROOT, { sides: 8, rows: 5, line: 0.004 });
    mesh.ball([0.1, 0.34, 0.08], [0.025, 0.03, 0.025], '#3fb8a2', ROOT, { sides: 7, rows: 5, line: 0.004, glow: 0.6 });
  },
  ingots(mesh) {
    for (const [x, y, z] of [[-0.17, 0, 0.05], [0.17, 0, 0.05], [0, 0, -0.16], [0, 0.14, 0]]) {
      // t runs along the length from -1 to 1, and its square bends the bar into a boat: the centre
      // line rises from 0.07 in the middle to 0.14 at the ends, while the width shrinks by 35
      // percent.
      const boat = [-1, -0.7, -0.3, 0.3, 0.7, 1].map((t): Station => ({
        at: [x + t * 0.17, y + 0.07 + 0.07 * t * t, z],
        r: [0.07 * (1 - 0.35 * t * t), 0.06],
        colour: abs(t) > 0.6 ? PALE : GOLD,
        joint: ROOT,
      }));
      mesh.tube(boat, { sides: 8, up: [0, 1, 0], glow: 0.3 });
      mesh.ball([x, y + 0.12, z], [0.07, 0.055, 0.06], PALE, ROOT, { sides: 8, rows: 5, line: 0.004, glow: 0.4 });
    }
  },
  /** A ball of light with three bands round it. */
  light(mesh) {
    mesh.ball([0, 0.36, 0], [0.15, 0.15, 0.15], lit('#3fb8a2', '#ffffff'), ROOT, { sides: 10, rows: 8, line: 0.006, glow: 0.9 });
    for (let i = 0; i < 3; i++) {
      // Nine stations climb 0.36 over a little more than half a turn, and the three bands start
      // 120 degrees apart. The thickness is about 0.0036 at both ends and nearly 0.024 in the
      // middle, since the sine runs from 0.2/8.4 to 8.2/8.4 of a half turn.
      const band = Array.from({ length: 9 }, (_, k): Station => {
        const angle = (k / 8) * PI * 1.1 + (i * 2 * PI) / 3;
        return {
          at: [0.25 * cos(angle), 0.2 + k * 0.045, 0.25 * sin(angle)],
          r: 0.022 * sin(((k + 0.2) / 8.4) * PI) + 0.002,
          colour: k % 2 ? PALE : '#a5f0de',
          joint: ROOT,
        };
      });
      mesh.tube(band, { sides: 5, line: 0.003, glow: 0.9 });
    }
  },
  /** One of remembrance. */
  stone(mesh) {
    // The repeated height 0.1 makes a flat step in the base, from radius 0.32 to 0.24.
    turned(mesh, [[0, 0.34, '#3c4556'], [0.1, 0.32, '#566173', '#3c4556'], [0.1, 0.24, '#3c4556'], [0.16, 0.23, '#6b7688']], { power: 0.5 });
    const slab: LatheRow[] = [[0.14, 0.2, '#566173'], [0.6, 0.2, '#7b8698'], [0.85, 0.19, '#8d98aa'], [0.97, 0.13, '#9aa5b6'], [1, 0.04, '#9aa5b6']];
    // Not a lathe, because the slab is flat: its depth is 0.4 of its width. It starts at 0.14,
    // inside the base that ends at 0.16, so no gap shows.
    mesh.tube(slab.map(([y, r, colour]): Station => ({ at: [0, y, 0], r: [r, r * 0.4], colour, joint: ROOT })), { sides: 12, up: [0, 0, 1], power: 0.6 });
    // Its front reaches 0.075 + 0.012 = 0.087, just beyond the slab's face at about 0.08; a
    // smaller z would bury it.
    const ribbon = [0.3, 0.72].map((y): Station => ({ at: [0, y, 0.075], r: [0.06, 0.012], colour: '#c8402f', joint: ROOT }));
    mesh.tube(ribbon, { sides: 6, up: [0, 0, 1], line: 0.003, glow: 0.4 });
    mesh.ball([0, 0.83, 0.08], [0.035, 0.035, 0.02], INK, ROOT, { sides: 7, rows: 4, line: 0 });
  },
  /** With a bucket on its rope. */
  well(mesh) {
    // Read as a path: up the outside, over the rim at 0.5, then down the inner wall to 0.4, the
    // height of the water. The water's radius of 0.38 equals that of the last row, so it fills the
    // opening.
    const wall: LatheRow[] = [
      [0, 0.5, '#4d5766'],
      [0.06, 0.5, '#7b8698'],
      [0.4, 0.46, '#8d98aa'],
      [0.42, 0.5, '#9aa5b6'],
      [0.5, 0.5, '#b4bdca', '#566173'],
      [0.5, 0.4, '#566173'],
      [0.4, 0.38, '#2f6f86'],
    ];
    turned(mesh, wall, { sides: 14 });
    mesh.ball([0, 0.4, 0], [0.38, 0.02, 0.38], '#7fd0dc', ROOT, { sides: 14, rows: 4, line: 0, glow: 0.7 });
    for (const x of [-0.46, 0.46]) rod(mesh, [[x, 0.3, 0, 0.045], [x, 1.25, 0, 0.04]], '#6b4a34', { sides: 6, up: [0, 0, 1] });
    rod(mesh, [[-0.62, 1.22, 0, 0.045], [0.62, 1.22, 0, 0.045]], WOOD, { sides: 6, up: [0, 1, 0] });
    // The rope hangs from the beam, at 1.22, down to the bucket's top. The bucket repeats the same
    // x of 0.05, so the two have to be moved together.
    rod(mesh, [[0.05, 1.2, 0, 0.01], [0.05, 0.75, 0, 0.012]], GOLD, { sides: 5, up: [0, 0, 1], line: 0.002 });
    // The last row turns inwards in ink, which makes the top look like a dark opening.
    const bucket: LatheRow[] = [[0.55, 0.1, WOOD], [0.75, 0.13, '#94694c'], [0.76, 0.1, INK]];
    mesh.tube(bucket.map(([y, r, colour]): Station => ({ at: [0.05, y, 0], r, colour, joint: ROOT })), { sides: 9, up: [0, 0, 1] });
  },
  herb(mesh) {
    for (let i = 0; i < 9; i++) {
      // 2.4 radians are about 137.5 degrees, so successive leaves fall into the gaps left by
      // earlier ones.
      const angle = i * 2.4;
      const far = 0.1 + 0.022 * i;
      const top = 0.5 - 0.028 * i;
      // The height follows t * (1.5 - 0.5 * t): it climbs fast at first, flattens, and reaches
      // exactly `top` at t = 1. At t = 0.7 it is already 0.8 of that, so the leaf arches outwards.
      const leaf = [0, 0.35, 0.7, 1].map((t): Station => ({
        at: [cos(angle) * far * (0.3 + 1.6 * t), top * t * (1.5 - 0.5 * t), sin(angle) * far * (0.3 + 1.6 * t)],
        r: [0.055 * sin(PI * (0.15 + 0.8 * t)), 0.012],
        colour: t > 0.6 ? '#8fd08a' : '#3f8a5c',
        joint: ROOT,
      }));
      mesh.tube(leaf, { sides: 5, up: [0, 1, 0], line: 0.004 });
    }
    for (const [x, y, z, r] of [[0, 0.62, 0, 0.13], [-0.15, 0.48, 0.08, 0.1], [0.16, 0.5, 0.05, 0.1], [0.02, 0.46, 0.17, 0.09]]) {
      mesh.ball([x, y, z], [r, r * 0.62, r], lit('#8a4fc4', '#f0d4ff'), ROOT, { sides: 9, rows: 6, line: 0.005, glow: 0.5 });
    }
  },
  /** With the handle of a spade. */
  clay(mesh) {
    // `high` is half the lump's height and comes last in the tuple. With the centre at 0.45 of it,
    // more than half lies under the ground: the big lump spans -0.143 to 0.26 * 1.45 = 0.377.
    for (const [x, z, r, high] of [[0, 0, 0.34, 0.26], [-0.3, 0.14, 0.22, 0.16], [0.3, 0.1, 0.24, 0.18], [0.06, 0.3, 0.18, 0.12]]) {
      mesh.ball([x, high * 0.45, z], [r, high, r * 0.8], lit('#8f3f2c', '#e08a5c'), ROOT, { sides: 9, rows: 6 });
    }
    rod(mesh, [[-0.1, 0.2 + 0.1, -0.05, 0.025], [0.65, 0.34 + 0.1, -0.05, 0.025]], WOOD, { sides: 5, up: [0, 1, 0] });
  },
  /** A bundle, tied with a red cord. */
  wood(mesh) {
    for (const [x, y, z] of [[-0.17, 0.09, 0], [0, 0.09, 0.03], [0.17, 0.09, -0.02], [-0.09, 0.24, 0.02], [0.09, 0.24, 0], [0, 0.38, 0.01]]) {
      // The index is divisible by 3 only at 0 and 3, the two ends, which become pale cut wood; the
      // close pairs at 0.44 and 0.45 keep that edge short.
      const log = [-0.45, -0.44, 0.44, 0.45].map((t, i): Station => ({
        at: [x, y, z + t],
        r: i % 3 ? 0.085 : 0.07,
        colour: i % 3 ? '#7a5a3f' : '#d9b98a',
        joint: ROOT,
      }));
      mesh.tube(log, { sides: 7, up: [0, 1, 0] });
    }
    // An arch over the pile from the ground on one side to the other, at a single z; it has to be
    // redrawn when the logs are moved.
    const cord = [
      [-0.3, 0.05],
      [-0.2, 0.38],
      [0, 0.5],
      [0.2, 0.38],
      [0.3, 0.05],
    ].map(([x, y]): Station => ({ at: [x, y, 0.12], r: [0.02, 0.03], colour: '#b3433a', joint: ROOT }));
    mesh.tube(cord, { sides: 5, up: [0, 0, 1], line: 0.003 });
  },
  /** What everybody comes out of. */
  mist(mesh) {
    const puffs: Bead[] = [
      [0, 0.3, -0.04, 0.3], [-0.3, 0.19, 0.02, 0.2], [0.3, 0.21, 0, 0.22], [-0.13, 0.52, -0.06, 0.2],
      [0.14, 0.13, 0.2, 0.17], [-0.16, 0.12, 0.2, 0.15], [0.1, 0.72, -0.08, 0.12],
    ];
    for (const [x, y, z, r] of puffs) {
      // The clamp is needed at both ends: heights of 1 and -1 would give 1.05 and -0.15. Unlike
      // `lit`, this shades the lower half too, with 0.45 at the middle.
      const paint = (height: number): Colour => tint('#9fc6c4', '#f4fbf6', clamp(0.45 + height * 0.6));
      mesh.ball([x, y, z], [r, r * 0.8, r * 0.8], paint, ROOT, { sides: 12, rows: 8, line: 0, glow: 0.35 });
    }
  },
} satisfies Record<string, (mesh: Mesh, dice: Dice) => void>;

/**
 * A new maker widens this type by itself, but an id can pick it only once it is also in `DROPS`.
 */
export type Drop = keyof typeof makers;
/** Those that an id may pick. */
export const DROPS: readonly Drop[] = ['pouch', 'ingots', 'light', 'stone', 'well', 'herb', 'clay', 'wood', 'mist'];

/**
 * Makes a fresh mesh with the root as its only carrier. The dice are used by the pouch alone, for
 * its cloth, so the same dice give the same drop.
 */
export function drop(dice: Dice, kind: Drop): Mesh {
  const mesh = new Mesh([ROOT]);
  makers[kind](mesh, dice);
  return mesh;
}

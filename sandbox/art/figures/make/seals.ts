// Seals: the one that overturns heaven, in its thirteen steps, and one of gold with a tortoise.
import type { Made } from './figure';
import { type Bead, GOLD, PALE } from './kit';
import { add, type Colour, cos, dark, floor, min, mul, ROUND, sin, smooth, tint, type Vector } from './math';
import type { Station } from './mesh';
import { bothSides } from './sides';
import { allRound, dragonHead, floating, GOLDEN, HEAVEN, HEIGHT, raised, sign, type Treasure } from './treasure';

/** Stone, then jade of finer kinds, its metal, and the light of its characters. */
const steps: readonly (readonly [stone: Colour, metal: Colour, light: Colour])[] = [
  ['#8d96a2', '#a8744c', '#ffd9a0'],
  ['#7f9a80', '#b88a50', '#ffe08a'],
  ['#3fae98', GOLD, '#a5f0de'],
  ['#4aa8c8', '#b9c6d2', '#c4f4ff'],
  ['#3f78d0', '#c4d0dc', '#a8d4ff'],
  ['#5a5fd0', GOLD, '#c0c4ff'],
  ['#8a54c8', GOLD, '#e2b8ff'],
  ['#c04a9a', GOLD, '#ffc0ea'],
  ['#c83a3a', GOLD, '#ffb49a'],
  ['#e07a2a', '#fff0c8', '#ffe08a'],
  ['#f0c04a', '#c8402f', '#ff5a3a'],
  ['#f2f6ee', GOLD, '#2fc0a8'],
  ['#2c2a58', '#ffd866', '#9ff4ff'],
];
/**
 * The four level directions a square block faces. They serve both as the way a sign looks and,
 * times a distance, as the way out from the middle to its place.
 */
const FRONTS: readonly Vector[] = [[0, 0, 1], [1, 0, 0], [0, 0, -1], [-1, 0, 0]];
/** Where they stand, half their width, and their height. */
const peaks = [[0, 0, 0.2, 0.5], [-0.17, 0.07, 0.13, 0.28], [0.17, -0.06, 0.14, 0.33], [0.06, 0.18, 0.11, 0.2], [-0.08, -0.17, 0.12, 0.24]];

/** Half of a mountain on a seal that tips over now and then. With each step another character circles its foot; peaks, a dragon, clouds and a second ring join them. */
function overturner(step: number): Made {
  // Steps count from 1 to 13 and the rows from 0. Any other step finds no row, and taking it apart
  // throws.
  const [stone, metal, light] = steps[step - 1];
  // Pitch over one loop: level until share 0.5, wholly tipped at -1.05 from 0.6 to 0.78, level
  // again at 0.92. It ends where it began, so the loop closes. Being negative, the turn brings the
  // underside round to the front, +z.
  const tipped = (share: number): number => -1.05 * (smooth(0.5, 0.6, share) - smooth(0.78, 0.92, share));
  const seal = floating('seal', [['foot', 'root', [0, HEIGHT - 0.5, 0]], ['signs', 'foot', [0, HEIGHT - 0.5, 0]]], {
    seconds: 6.4,
    // With `lean` set, body is left out, since spreading false adds nothing; the tipping and
    // swaying then stay out of the pose while the ring goes on turning.
    play: (angle, lean) => ({
      foot: [0.2, 0, 0],
      signs: [0, angle, 0],
      ...(!lean && { body: [tipped(angle / ROUND) + 0.03 * sin(angle), 0.2 * sin(angle), 0.04 * sin(2 * angle)] }),
    }),
    strike: { 'body+': [[0.25, [0, 0.6, 0.1]], [0.42, [0, -0.42, 0.45]], [0.66, [0, -0.42, 0.45]]] },
    hit: [0, 0, 0],
  });
  const { mesh, tools } = seal;
  seal.block(-0.38, -0.31, 0.3, '#d8382c', 'body', { glow: 0.6 });
  seal.block(-0.31, 0, 0.31, stone, 'body', { glow: 0.15 });
  seal.block(-0.31, -0.27, 0.322, metal, 'body', { line: 0.005 });
  seal.block(-0.02, 0.05, 0.335, metal);
  for (const front of FRONTS) sign(mesh, add([0, HEIGHT - 0.145, 0], mul(front, 0.318)), front, [0, 1, 0], 0.09, light, 'body', HEAVEN);
  // This face looks down, 0.006 below the red slab, and comes into view when `tipped` swings the
  // underside forward.
  sign(mesh, [0, HEIGHT - 0.386, 0], [0, -1, 0], [0, 0, 1], 0.2, '#fff0d0', 'body', HEAVEN);
  if (step > 2) {
    for (const x of bothSides) {
      for (const z of bothSides) {
        const post = [-0.3, 0].map((y): Bead => [x * 0.295, HEIGHT + y, z * 0.295, 0.028]);
        tools.rod(post, 'body', metal, { sides: 6, line: 0.005 });
      }
    }
  }
  mountain(seal, step, stone);
  if (step > 6) {
    // Ten beads wind 7.2 radians, a little over one turn, while the radius shrinks from 0.29 to
    // 0.128 and the height grows from 0.09 to 0.414. The tail starts at 0.012 and has its full
    // 0.042 from the fourth bead on.
    const coil = Array.from({ length: 10 }, (_, i): Bead => {
      const angle = 3.4 + i * 0.8;
      const r = 0.29 - 0.018 * i;
      return [r * sin(angle), HEIGHT + 0.09 + 0.036 * i, r * cos(angle), 0.012 + 0.03 * min(1, i / 3)];
    });
    dragonHead(seal, [...coil, [0.02, HEIGHT + 0.5, 0.14, 0.04], [0.02, HEIGHT + 0.55, 0.2, 0.036]], [0, 0, 1], 0.062, [metal, PALE, light], 'body');
  }
  if (step > 8) {
    for (const [x, z, size] of [
      [-0.3, 0.28, 0.2],
      [0.32, 0.2, 0.17],
      [0.1, -0.34, 0.2],
    ])
      tools.cloud([x, HEIGHT + 0.07, z], size, 'body', '#ffffff', tint(light, '#6a88a0', 0.4));
  }
  // One character fewer than the step: none at step 1, twelve at step 13. The remainder starts
  // again after GOLDEN signs and so never yields GOLDEN itself.
  allRound(step - 1, (i, x, z) => sign(mesh, [0.47 * x, HEIGHT - 0.43, 0.47 * z], [x, 0, z], [0, 1, 0], 0.06, light, 'signs', i % GOLDEN));
  for (const [from, r, thick, colour] of [[2, 0.47, 0.01, light], [11, 0.56, 0.018, metal]] as const) {
    if (step >= from) tools.ring([0, HEIGHT - 0.51, 0], r, thick, colour, 'signs', { b: [0, 0, 1], steps: 28, glow: 1, line: 0 });
  }
  return seal.done(step > 6 ? 0.92 : 1);
}

function mountain({ mesh }: Treasure, step: number, stone: Colour): void {
  const tall = step < 2 ? 0.55 : step < 4 ? 0.75 : 1;
  // One peak up to step 3, three at steps 4 and 5, all five from step 6. The order in `peaks`
  // matters, as the first one has to stand alone.
  for (const [x, z, r, high] of peaks.slice(0, step < 4 ? 1 : step < 6 ? 3 : 5)) {
    // Pairs of height share and width share. The middle of the rings wanders by up to 0.03, so the
    // peak isn't an even cone; the last two rings are white, and the last is nearly a point.
    const peak = [[0, 1], [0.3, 0.78], [0.62, 0.4], [0.8, 0.3], [1, 0.01]].map(([t, wide], i): Station => ({
      at: [x + 0.03 * sin(i * 2.4), HEIGHT + 0.04 + high * t * tall, z + 0.03 * cos(i * 2.4)],
      r: r * wide,
      colour: i > 2 ? '#ffffff' : tint(dark(stone, 0.6), stone, t * 1.5),
      joint: 'body',
    }));
    mesh.tube(peak, { sides: 6, flat: true, line: 0.008, glow: 0.25 });
  }
}

/**
 * Names run from seal1 to seal13 and follow the length of `steps`. The values are functions, so a
 * seal is built only when its own is called.
 */
export const seals: Readonly<Record<string, () => Made>> = Object.fromEntries(steps.map((_, i) => [`seal${i + 1}`, () => overturner(i + 1)]));

/** It rises from its case; a tortoise is its knob. */
export function goldseal(): Made {
  const gold = '#ffc83a';
  const seal = floating('goldseal', [['seal', 'body', [0, HEIGHT, 0]]], {
    // The lift runs between 0 and 0.1 and never goes below rest, so the seal doesn't sink towards
    // its case, which stays on the body.
    play: (angle) => ({ 'seal+': [0, 0.05 + 0.05 * sin(angle + 1), 0], seal: [0, 0.3 * sin(angle + 2), 0] }),
    strike: { 'seal+': [[0.25, [0, 0.4, 0]], [0.42, [0, 0, 0.5]], [0.66, [0, 0, 0.5]]] },
    hit: [0, 0, 0],
  });
  const { mesh, tools } = seal;
  // Read in order, the rows go up the outer wall to the rim at -0.22, step inward and go down to
  // the floor at -0.3, where width 0 closes it. Two rows at one height make a sharp ledge.
  const box = raised([
    [-0.5, 0.3, 0.3, GOLD],
    [-0.47, 0.33, 0.33, '#7a1c1c'],
    [-0.26, 0.35, 0.35, '#b8322a'],
    [-0.26, 0.36, 0.36, GOLD],
    [-0.22, 0.36, 0.36, PALE],
    [-0.22, 0.31, 0.31, GOLD],
    [-0.24, 0.3, 0.3, '#ffe28a'],
    [-0.3, 0, 0, '#fff8d0'],
  ]);
  tools.hollow(box, 'body', { power: 0.25, glow: 0.15 });
  for (const front of FRONTS) {
    const aside: Vector = [front[2], 0, -front[0]];
    for (const u of [-1, 0, 1]) {
      const r = u ? 0.035 : 0.065;
      tools.disc(add([0, HEIGHT - 0.365, 0], add(mul(front, 0.343), mul(aside, 0.2 * u))), front, r, r, GOLD, 'body', 0.006, { mid: PALE });
    }
    sign(mesh, add([0, HEIGHT - 0.015, 0], mul(front, 0.222)), front, [0, 1, 0], 0.066, '#a83a1c', 'seal', GOLDEN);
  }
  seal.block(-0.17, -0.12, 0.2, '#e8402f', 'seal', { glow: 0.6 });
  seal.block(-0.12, 0.1, 0.215, gold, 'seal', { glow: 0.35 });
  seal.block(0.09, 0.13, 0.23, PALE, 'seal', { line: 0.005 });
  const shell = (height: number, angle: number): Colour => tint('#c8862a', '#fff0a0', 0.3 + 0.4 * height + 0.25 * (floor(angle * 1.3) % 2));
  mesh.ball([0, HEIGHT + 0.2, -0.01], [0.15, 0.12, 0.17], shell, 'seal', { sides: 10, rows: 6, flat: true, glow: 0.3 });
  const neck: Bead[] = [[0, HEIGHT + 0.17, 0.1, 0.04], [0, HEIGHT + 0.22, 0.19, 0.036], [0, HEIGHT + 0.27, 0.225, 0.055], [0, HEIGHT + 0.265, 0.3, 0.036]];
  tools.horn(neck, 'seal', gold, { plain: true, up: [1, 0, 0], sides: 7, glow: 0.4 });
  for (const side of bothSides) {
    tools.orb([side * 0.045, HEIGHT + 0.29, 0.262], 0.015, '#2a1c24', 'seal', { line: 0.004, sides: 7, rows: 5 });
    for (const z of [0.1, -0.11])
      tools.horn(
        [
          [side * 0.1, HEIGHT + 0.17, z, 0.04],
          [side * 0.18, HEIGHT + 0.14, z * 1.3, 0.045],
        ],
        'seal',
        gold,
        { plain: true, up: [0, 1, 0] },
      );
    // The ribbon passes the seal's widest edge, 0.23, before it falls, and hangs at 0.4, clear of
    // the case's 0.36. Its last bead is almost 0 thick and makes the tip.
    const ribbon: Bead[] = [
      [side * 0.14, HEIGHT + 0.16, 0.02, 0.022],
      [side * 0.27, HEIGHT + 0.15, 0.05, 0.024],
      [side * 0.32, HEIGHT, 0.08, 0.024],
      [side * 0.42, HEIGHT - 0.1, 0.08, 0.024],
      [side * 0.4, HEIGHT - 0.26, 0.09, 0.003],
    ];
    tools.band(ribbon, 'seal', '#c8402f', '#ff9a80');
  }
  return seal.done();
}

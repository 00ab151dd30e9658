// The whale that swims through the air, with stars on its skin and a garden with a pagoda on its back.
import { SIDE } from './beastBody';
import type { Made } from './figure';
import { type Bead, GOLD, type Kit, kit, PALE, way } from './kit';
import { type Colour, cos, PI, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import { type Joint, type Mesh, meshFor, type Station, type Vertex } from './mesh';
import { letteredSides, type Side, type SideLetter } from './sides';
import { HEIGHT, whaleMotion } from './whaleMotion';

const DEEP = '#26407c';
const LIGHT = '#e4eef4';
const INK = '#14204a';
const FIN = '#8fe0f0';

/** From the tail to the nose: z, y, half width, half height. */
const trunk: readonly (readonly [z: number, y: number, wide: number, high: number])[] = [
  [-1.95, 0.03, 0.07, 0.05], [-1.6, 0.02, 0.1, 0.11], [-1.15, 0.01, 0.22, 0.24], [-0.6, 0, 0.4, 0.42], [0, 0, 0.54, 0.52],
  [0.5, -0.01, 0.57, 0.52], [0.95, -0.02, 0.5, 0.44], [1.3, -0.06, 0.36, 0.3], [1.5, -0.1, 0.16, 0.14],
];
/**
 * Finds the stretch of trunk that holds z and mixes its two ends. The bound length - 2 stops at
 * the last stretch, so trunk[i + 1] exists even for a z beyond the nose. For z 0.2 the loop stops
 * at i = 4, the share is 0.2 / 0.5 = 0.4 and the half width 0.54 + 0.4 * 0.03 = 0.552.
 */
function trunkAt(z: number): readonly [z: number, y: number, wide: number, high: number] {
  let i = 0;
  while (i < trunk.length - 2 && z > trunk[i + 1][0]) i += 1;
  return vmix(trunk[i], trunk[i + 1], (z - trunk[i][0]) / (trunk[i + 1][0] - trunk[i][0]));
}
/**
 * The weights of each mix add up to 1, and the tests rely on their falling order of z. Skin at z
 * -0.6, where tail1 has its pivot, goes 0.4 to body and 0.6 to tail1, which spreads the bend.
 */
function carrier(z: number): Joint {
  if (z > 0.75) return 'head';
  if (z > 0.3) return { head: smooth(0.3, 0.75, z), body: 1 - smooth(0.3, 0.75, z) };
  if (z > -0.45) return 'body';
  if (z > -0.95) return { body: 0.4, tail1: 0.6 };
  return z > -1.45 ? { tail1: 0.4, tail2: 0.6 } : 'tail3';
}

export function kun(): Made {
  const motion = whaleMotion();
  const mesh = meshFor(motion);
  const tools = kit(mesh);
  const path = trunk.map(([z, y, wide, high]): Station => ({ at: [0, HEIGHT + y, z], r: [wide, high], colour: DEEP, joint: carrier(z) }));
  // The bounds of the last smooth run downwards, so LIGHT takes over as y falls from -0.12 to
  // -0.3, on top of the blue mix.
  const paint = (_: Vector, __: number, y: number): Colour => vmix(tint('#3f6cb4', DEEP, smooth(-0.2, 0.8, y)), rgb(LIGHT), smooth(-0.12, -0.3, y));
  mesh.tube(path, { sides: 16, side: SIDE, line: 0.014, paint });
  furrows(mesh);
  for (const [letter, side] of letteredSides) half(mesh, tools, letter, side);
  garden(mesh, tools);
  return { mesh, motion, scale: 1.9 };
}

/** Of the throat. */
function furrows(mesh: Mesh): void {
  for (let i = -5; i <= 5; i++) {
    // Measured from straight down, so i = 0 runs along the middle of the belly and the outermost
    // furrows lie 0.85 to either side.
    const angle = i * 0.17;
    const furrow = [-0.35, 0.1, 0.6, 1.1, 1.35].map((z, k): Station => {
      const [, y, wide, high] = trunkAt(z);
      // The factor 1.01 keeps the centre line just outside the skin. k % 4 is zero for the first
      // and last of the five stations, which thins both ends to 0.002.
      return { at: [sin(angle) * wide * 1.01, HEIGHT + y - cos(angle) * high * 1.01, z], r: k % 4 ? 0.011 : 0.002, colour: '#7f9cc0', joint: carrier(z) };
    });
    mesh.tube(furrow, { sides: 4, up: [0, 1, 0], line: 0 });
  }
}

/** An eye, a mouth, a fin as wide as a wing, half the tail, stars and a whisker. */
function half(mesh: Mesh, tools: Kit, letter: SideLetter, side: Side): void {
  // Eye, mouth and whisker all lie beyond z 0.75, where carrier gives the head alone, so they can
  // hang on it without sliding over the skin.
  tools.eye([side * 0.5, HEIGHT - 0.08, 0.98], [side, 0.05, 0.35], 0.05, '#ffe27a', 'head');
  const mouth: Bead[] = [
    [side * 0.49, HEIGHT - 0.15, 1.02, 0.012],
    [side * 0.36, HEIGHT - 0.17, 1.32, 0.014],
    [side * 0.1, HEIGHT - 0.15, 1.5, 0.012],
  ];
  tools.rod(mouth, 'head', INK, { sides: 5, line: 0 });
  // Takes x without its side. The change-over from 0.85 to 1.15 surrounds the pivot of the second
  // fin joint at 1.02: x 0.7 follows the first joint alone, 1.5 the second.
  const finJoints = (x: number): Joint => {
    const outer = smooth(0.85, 1.15, x);
    return { [`f${letter}_fin1`]: 1 - outer, [`f${letter}_fin2`]: outer };
  };
  // The first station is sunk into the flank and stays with the body, so the root does not tear
  // out when the fin beats.
  const fin = [[0.36, 0.42, 0.2], [0.7, 0.36, 0.27], [1.1, 0.2, 0.24], [1.5, -0.04, 0.17], [1.95, -0.42, 0.01]].map(([x, z, r], i): Station => ({
    at: [side * x, HEIGHT - 0.19 - 0.04 * i * 0.3, z],
    r: [r, 0.045 * (1 - i * 0.18)],
    colour: tint('#2f54a0', FIN, i / 5),
    joint: i ? finJoints(x) : 'body',
  }));
  mesh.tube(fin, { sides: 8, up: [0, 1, 0], line: 0.012, paint: (colour, _, y) => (y < -0.2 ? rgb(LIGHT) : colour) });
  const fluke = [[0, -1.85, 0.12], [0.3, -1.98, 0.17], [0.62, -2.2, 0.13], [0.85, -2.5, 0.01]].map(([x, z, r], i): Station => ({
    at: [side * x, HEIGHT + 0.05, z],
    r: [r, 0.035],
    colour: tint(DEEP, FIN, i / 4),
    joint: 'tail3',
  }));
  mesh.tube(fluke, { sides: 7, up: [0, 1, 0], line: 0.012 });
  const stars = [
    [0.8, 0.7, 0.035], [0.5, 1.05, 0.028], [0.2, 0.75, 0.04], [-0.1, 1.1, 0.03], [-0.4, 0.8, 0.034],
    [-0.75, 0.95, 0.026], [-1.05, 0.7, 0.022], [0.62, 1.3, 0.02], [-0.25, 1.32, 0.022],
  ];
  for (const [z, angle, r] of stars) {
    const [, y, wide, high] = trunkAt(z);
    // Here angle 0 is the top of the back, unlike in furrows. The star at z 0.5 with angle 1.05
    // lands at x 0.49 and 0.25 above HEIGHT.
    const at: Vector = [side * sin(angle) * wide, HEIGHT + y + cos(angle) * high, z];
    const looks: Vector = [side * sin(angle), cos(angle), 0];
    tools.disc(at, looks, r, r, '#8ff4f4', carrier(z), 0.012);
    tools.disc(at, looks, r * 0.5, r * 0.5, '#ffffff', carrier(z), 0.017);
  }
  const whisker: Bead[] = [
    [side * 0.3, HEIGHT - 0.12, 1.36, 0.024],
    [side * 0.55, HEIGHT - 0.06, 1.5, 0.02],
    [side * 0.8, HEIGHT - 0.2, 1.42, 0.014],
    [side, HEIGHT - 0.16, 1.15, 0.002],
  ];
  mesh.tube(way(whisker).map((step) => ({ ...step, colour: tint('#2f54a0', FIN, step.share), joint: 'head' })), { sides: 5, line: 0.007 });
}

/** Rocks with moss, a pagoda and two pines. */
function garden(mesh: Mesh, tools: Kit): void {
  // The garden hangs on the body alone. Its rocks are centred between z -0.45 and 0.3, where the
  // trunk does so too, so head and tail can bend without shifting it.
  for (const [x, y, z, r, high] of [[0, 0.5, -0.05, 0.3, 0.17], [0.18, 0.46, 0.25, 0.2, 0.13], [-0.18, 0.47, 0.2, 0.2, 0.15], [0.04, 0.46, -0.38, 0.2, 0.12]]) {
    tools.rock([x, HEIGHT + y, z], [r, high, r], '#7f8c88', 'body', { moss: '#6fae5a', rough: 0.2 });
  }
  const roof = (y: number, r: number): void => {
    // Each row is a drop below the peak and a share of the radius. The rim drops 0.11 but is
    // raised by 0.03, which turns the eaves up: with y 0.8 the peak is at 0.96 and the rim at
    // 0.88.
    const rows = [[0, 0.02], [0.05, 0.3], [0.11, 1]].map(([low, wide]) =>
      Array.from({ length: 8 }, (_, i): Vertex => {
        const angle = ((i + 0.5) / 4) * PI;
        const isRim = wide === 1;
        return {
          at: [r * wide * sin(angle), HEIGHT + y + 0.16 - low + (isRim ? 0.03 : 0), -0.05 + r * wide * cos(angle)],
          colour: isRim ? GOLD : tint('#1c665b', '#3fb8a2', (i % 2) * 0.5),
          joint: 'body',
        };
      }),
    );
    mesh.grid(rows, { wrap: true, line: 0.007, flip: true });
  };
  const storey = (low: number, high: number, r: number): void =>
    tools.lathe([[low, r, '#b3433a'], [high, r, '#c8503f']], 'body', { y: HEIGHT, z: -0.05, sides: 8 });
  // The upper storey starts at 0.9, below the lower roof's peak of 0.96, and the spire at 1.16,
  // below the upper peak of 1.19, so neither leaves a gap at its foot.
  storey(0.6, 0.82, 0.13);
  roof(0.8, 0.25);
  storey(0.9, 1.05, 0.085);
  roof(1.03, 0.18);
  tools.horn([[0, HEIGHT + 1.16, -0.05, 0.014], [0, HEIGHT + 1.32, -0.05, 0.001]], 'body', PALE);
  // The size scales heights but not radii, so the smaller pine is squatter. Its lowest crown sits
  // at 0.66 * 0.8 + 0.05 = 0.578 above HEIGHT.
  for (const [x, z, size] of [[0.24, 0.22, 1], [-0.25, 0.12, 0.8]]) {
    tools.horn([[x, HEIGHT + 0.5, z, 0.022], [x * 1.1, HEIGHT + 0.74 * size + 0.04, z, 0.012]], 'body', '#6b4a34');
    for (const [y, r] of [[0.66, 0.13], [0.76, 0.1], [0.85, 0.065]]) {
      tools.lathe([[0, r, '#2f7a52'], [0.09, 0.005, '#8fd08a']], 'body', { x: x * 1.08, y: HEIGHT + y * size + 0.05, z, sides: 7 });
    }
  }
}

// Lords of stone: an ape in rocks and rags, and a giant that is a mountain with pines.
import type { Made } from './figure';
import { giantMotion } from './giantMotion';
import { around, bead, GOLD, PALE } from './kit';
import { limbsOf, Lord } from './lord';
import { abs, add, type Colour, cos, dark, norm, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import type { Joint, Station } from './mesh';
import { bothSides, letteredSides, type Side, type SideLetter } from './sides';

const FUR = '#a8763c';
const FUR_DEEP = '#5a3420';
const FACE = '#f0bc94';
const STONE = '#98a2a8';

export function stoneape(): Made {
  const lord = new Lord(giantMotion(0, { wide: [0.17, 0.09], long: 1.32, legs: 0.66 }));
  apeTrunk(lord);
  for (const [letter, side] of letteredSides) apeLimbs(lord, letter, side);
  apeCoat(lord);
  apeHead(lord);
  // Left and right by turns, 0.08 off the middle, each 0.07 lower and 0.02 shorter than the last.
  // The first four, down to 1.29, follow the chest; the other three follow the spine.
  for (let i = 0; i < 7; i++) {
    // A ridge of stone on the back.
    const aside = (i % 2) - 0.5;
    lord.tools.spike(
      [aside * 0.16, 1.5 - i * 0.07, -0.2 - 0.02 * (i % 3)],
      norm([aside * 0.9, 0.85, -1]),
      0.3 - 0.02 * i,
      0.085,
      i < 4 ? 'chest' : 'spine',
      STONE,
      '#dfe6e4',
      { glow: 0.1 },
    );
  }
  // Cloth and belt reach from 0.6 to 0.93 and are wider than the trunk, which begins only at 0.78,
  // so they hide its lower end.
  lord.tools.lathe([[0.6, 0.3, '#8c2f24'], [0.66, 0.31, '#a83a2a'], [0.86, 0.27, '#c8503a', GOLD], [0.93, 0.275, PALE]], 'hips', { deep: 0.85 });
  return lord.done(2.05);
}

function apeTrunk({ mesh }: Lord): void {
  // Where two joints share a ring their weights add up to 1, and the shares pass upwards from hips
  // to spine to chest, so the waist bends in a curve instead of breaking at one ring.
  const rows: [y: number, wide: number, deep: number, z: number, joint: Joint][] = [
    [0.78, 0.1, 0.1, 0, 'hips'],
    [0.86, 0.24, 0.2, -0.01, 'hips'],
    [1.02, 0.27, 0.24, 0.01, { hips: 0.4, spine: 0.6 }],
    [1.2, 0.34, 0.28, 0.03, { spine: 0.4, chest: 0.6 }],
    [1.36, 0.36, 0.25, 0.02, 'chest'],
    [1.47, 0.24, 0.18, 0.02, 'chest'],
    [1.53, 0.1, 0.1, 0.03, 'chest'],
  ];
  const path = rows.map(([y, wide, deep, z, joint]): Station => ({ at: [0, y, z], r: [wide, deep], colour: FUR, joint }));
  // With `up` along z the third value runs from back to front: the chest grows pale from 0.45 on,
  // the back dark below -0.2, and the sides keep the fur.
  const paint = (colour: Vector, _: number, z: number): Colour =>
    vmix(vmix(colour, rgb('#f0cc98'), smooth(0.45, 0.85, z) * 0.85), rgb(FUR_DEEP), smooth(-0.2, -1, z) * 0.6);
  mesh.tube(path, { sides: 12, up: [0, 0, 1], line: 0.01, paint });
}

/** Arms and legs with rocks on them, and rings that glow. */
function apeLimbs(lord: Lord, letter: SideLetter, side: Side): void {
  const { mesh, tools } = lord;
  const { shoulder, elbow, hand, hip, knee, foot } = limbsOf(lord, letter);
  const [upper, fore, palm, thigh, shin, sole] = [`${letter}_arm`, `${letter}_fore`, `${letter}_hand`, `${letter}_leg`, `${letter}_shin`, `${letter}_foot`];
  // The arm starts 0.1 inside the trunk on the chest joint, and the rings at shoulder and elbow
  // belong to two joints, so no gap opens when it bends. It stops at 0.92 of the forearm, where
  // the ball of the hand takes over.
  const arm: Omit<Station, 'colour'>[] = [
    { at: add(shoulder, [-side * 0.1, 0.03, 0]), r: 0.1, joint: 'chest' },
    { at: shoulder, r: 0.135, joint: { chest: 0.4, [upper]: 0.6 } },
    { at: vmix(shoulder, elbow, 0.5), r: 0.12, joint: upper },
    { at: elbow, r: 0.105, joint: { [upper]: 0.5, [fore]: 0.5 } },
    { at: vmix(elbow, hand, 0.5), r: 0.15, joint: fore },
    { at: vmix(elbow, hand, 0.92), r: 0.1, joint: fore },
  ];
  mesh.tube(arm.map((station, i) => ({ ...station, colour: i > 3 ? FUR_DEEP : FUR })), { sides: 9, line: 0.009 });
  mesh.ball(add(hand, [side * 0.03, -0.05, 0.02]), [0.115, 0.12, 0.125], tint(FACE, FUR_DEEP, 0.35), palm, { sides: 9, rows: 6, line: 0.009 });
  for (const u of [-1, 0, 1]) {
    const knuckle = add(hand, [side * 0.045 + u * 0.03, -0.12, 0.07 - abs(u) * 0.02]);
    mesh.ball(knuckle, [0.04, 0.045, 0.05], tint(FACE, FUR_DEEP, 0.2), palm, { sides: 6, rows: 4, line: 0.005 });
  }
  tools.rock(add(shoulder, [side * 0.04, 0.1, -0.01]), [0.19, 0.15, 0.18], STONE, upper, { moss: '#6f9a62' });
  tools.rock(vmix(elbow, hand, 0.45), [0.165, 0.17, 0.165], STONE, fore, { sides: 8 });
  tools.rock(add(knee, [0, -0.06, 0.07]), [0.1, 0.12, 0.08], STONE, shin);
  for (const t of [0.3, 0.62]) {
    tools.ring(vmix(elbow, hand, t + 0.08), 0.155, 0.014, '#ffb84a', fore, { a: [0, 0, 1], b: norm([side * 0.77, 0.64, 0]), steps: 10, glow: 0.9, line: 0 });
  }
  const leg: Station[] = [
    { at: add(hip, [-side * 0.02, 0.06, 0]), r: 0.14, colour: FUR, joint: 'hips' },
    { at: vmix(hip, knee, 0.5), r: 0.15, colour: FUR, joint: thigh },
    { at: knee, r: 0.11, colour: FUR, joint: { [thigh]: 0.5, [shin]: 0.5 } },
    { at: vmix(knee, foot, 0.6), r: 0.1, colour: FUR, joint: shin },
    { at: foot, r: 0.085, colour: FUR, joint: sole },
  ];
  mesh.tube(leg, { sides: 9, line: 0.009 });
  // Only x comes from the joint; height and depth are fixed. 0.05 - 0.055 leaves the sole at
  // -0.005, practically on the ground.
  mesh.ball([foot[0], 0.05, 0.05], [0.095, 0.055, 0.17], tint(FACE, FUR_DEEP, 0.35), sole, { sides: 9, rows: 5, line: 0.008 });
}

/** Ribs, a mane round the shoulders, tufts at the sides. */
function apeCoat({ mesh, tools }: Lord): void {
  for (const side of bothSides) {
    // Thin at both ends and thick between, as `i % 3` is 0 for points 0 and 3. Height picks the
    // joint: 1.19 and 1.2 go with the spine, 1.24 and 1.32 with the chest.
    const rib = [[0.02, 1.2, 0.305], [0.11, 1.19, 0.3], [0.2, 1.24, 0.255], [0.24, 1.32, 0.2]].map(([x, y, z], i): Station => ({
      at: [side * x, y, z],
      r: i % 3 ? 0.012 : 0.003,
      colour: FUR_DEEP,
      joint: y > 1.22 ? 'chest' : 'spine',
    }));
    mesh.tube(rib, { sides: 4, up: [0, 1, 0], line: 0 });
  }
  for (let i = 0; i < 34; i++) {
    // Steps of 2.4 radians, close to the golden angle, keep the tufts from lining up in columns
    // while they go down from 1.46 to about 0.9.
    const angle = i * 2.4;
    const y = 1.46 - 0.017 * i;
    const r = 0.3 + 0.05 * sin(i);
    const [x, z] = [sin(angle), cos(angle)];
    // Leaves a gap of about 52 degrees to either side of the front, where the pale chest and the
    // ribs show.
    if (z > 0.62) continue;
    tools.leaf([x * r, y, 0.01 + z * 0.23], norm([x * 0.9, -0.75, z * 0.7]), 0.24, 0.075, y > 1.25 ? 'chest' : 'spine', i % 3 ? FUR : FUR_DEEP, '#e0b070', {
      bend: 0,
    });
  }
}

/** Low before the shoulders, with a golden band. */
function apeHead({ mesh, tools }: Lord): void {
  const place = around([0, 1.6, 0.13]);
  mesh.ball(place(0, 0.03, -0.02), [0.155, 0.165, 0.155], FUR, 'head', { sides: 11, rows: 8, line: 0.008 });
  // The face reaches z 0.155, the skull only 0.135, so it stands out in front while the wider
  // skull keeps a rim of fur round it.
  mesh.ball(place(0, 0, 0.055), [0.128, 0.12, 0.1], FACE, 'head', { sides: 10, rows: 7, line: 0 });
  mesh.ball(place(0, -0.075, 0.105), [0.105, 0.075, 0.085], tint(FACE, '#ffe4c8', 0.35), 'head', { sides: 9, rows: 6, line: 0.006 });
  const brow = [-1, -0.5, 0, 0.5, 1].map((u) => bead(place(u * 0.115, 0.065 - 0.02 * u * u, 0.15 - 0.045 * u * u), 0.026));
  tools.rod(brow, 'head', FUR_DEEP, { sides: 6, up: [0, 1, 0], line: 0.005 });
  const mouth = [-1, 0, 1].map((u) => bead(place(u * 0.07, -0.088, 0.188 - 0.03 * u * u), 0.007));
  tools.rod(mouth, 'head', '#6a2a28', { sides: 4, up: [0, 1, 0], line: 0 });
  for (const side of bothSides) {
    tools.eye(place(side * 0.055, 0.025, 0.155), [side * 0.3, 0, 1], 0.022, '#ffc83a', 'head');
    tools.horn([bead(place(side * 0.055, -0.095, 0.175), 0.013), bead(place(side * 0.06, -0.035, 0.195), 0.001)], 'head', '#fff6e0');
    mesh.ball(place(side * 0.16, 0.02, -0.01), [0.035, 0.055, 0.035], FACE, 'head', { sides: 7, rows: 5 });
    // Whiskers, four a side: the lower they sit the steeper they hang, as the y of their direction
    // goes from -0.2 to -1.25.
    for (let i = 0; i < 4; i++) tools.leaf(place(side * 0.12, -0.02 - i * 0.035, 0), norm([side, -0.2 - i * 0.35, -0.3]), 0.15, 0.045, 'head', FUR, '#c8a888');
  }
  tools.ring(place(0, 0.09, -0.01), 0.158, 0.018, (i) => (i % 2 ? GOLD : PALE), 'head', { b: norm([0, -0.12, 1]), glow: 0.4 });
  tools.horn([bead(place(0, 0.1, 0.15), 0.022), bead(place(0, 0.19, 0.17), 0.016), bead(place(0, 0.25, 0.12), 0.001)], 'head', PALE);
  tools.orb(place(0, 0.105, 0.155), 0.026, '#ff5a3a', 'head');
}

const ROCK = '#8c9490';
const MOSS = '#74a858';
const LIGHT = '#7ff4d8';

export function mountaingiant(): Made {
  const lord = new Lord(giantMotion(0, { wide: [0.3, 0.12], long: 1.35, legs: 0.78 }));
  const { tools, placeOf } = lord;
  // Place, half sizes, joint. Stones don't bend, so they overlap: the hips reach up to about 1.1,
  // the spine's stone goes from 0.84 to 1.28, the chest's begins at 1.01. That hides the seams
  // when the joints turn.
  const trunk: [at: Vector, half: Vector, joint: Joint, moss?: string][] = [
    [[0, 0.9, 0], [0.3, 0.2, 0.25], 'hips'],
    [[0, 1.06, 0.05], [0.33, 0.22, 0.27], 'spine'],
    [[0, 1.34, 0], [0.5, 0.33, 0.33], 'chest', MOSS],
    [[0, 1.5, -0.15], [0.4, 0.26, 0.3], 'chest', MOSS],
  ];
  for (const [at, half, joint, moss] of trunk) tools.rock(at, half, ROCK, joint, { moss, sides: 9, rows: 6, rough: 0.26, line: 0.014 });
  for (const [letter, side] of letteredSides) giantLimbs(lord, letter, side);
  giantHead(lord);
  // Segments as x0, y0, x1, y1. They join because they repeat the same end points; [-0.03, 1.3] is
  // used three times and makes the fork.
  const cracks = [[-0.14, 1.42, -0.03, 1.3], [-0.03, 1.3, 0.07, 1.4], [0.07, 1.4, 0.16, 1.24], [-0.03, 1.3, -0, 1.16]];
  for (const [x0, y0, x1, y1] of cracks) {
    // z sinks away from the middle of the chest so that the crack follows its bulge: at [-0.14,
    // 1.42] it is about 0.305 instead of 0.315.
    const crack = [[x0, y0], [x1, y1]].map(([x, y]) => bead([x, y, 0.315 - 0.04 * abs(x) - 0.05 * abs(y - 1.33)], 0.022));
    tools.rod(crack, 'chest', LIGHT, { sides: 5, line: 0.006, glow: 1 });
  }
  // This pine takes its place from the left arm, but `pine` ties it to the chest, so it doesn't
  // swing with the arm.
  const [x, y] = placeOf('l_arm');
  pine(lord, x - 0.03, y + 0.26, -0.02, 1.35);
  pine(lord, -0.2, 1.7, -0.24, 0.95);
  pine(lord, 0.14, 1.7, -0.3, 0.75);
  tools.spike([-0.44, 1.6, -0.08], norm([-0.35, 1, -0.2]), 0.5, 0.12, 'chest', ROCK, '#f4f8f8', { glow: 0.1 });
  tools.spike([-0.3, 1.62, -0.22], norm([-0.1, 1, -0.3]), 0.38, 0.1, 'chest', dark(ROCK, 0.85), '#f4f8f8', { glow: 0.1 });
  return lord.done(2.6);
}

function giantLimbs(lord: Lord, letter: SideLetter, side: Side): void {
  const { tools } = lord;
  // The limbs have no skin beneath: each stone hangs stiffly on one joint, and only their size
  // covers the bends between them.
  const { shoulder, elbow, hand, hip, knee, foot } = limbsOf(lord, letter);
  tools.rock(add(shoulder, [side * 0.03, 0.08, 0]), [0.27, 0.23, 0.25], ROCK, `${letter}_arm`, { moss: MOSS, sides: 8 });
  tools.rock(vmix(shoulder, elbow, 0.7), [0.15, 0.18, 0.15], dark(ROCK, 0.8), `${letter}_arm`);
  tools.rock(vmix(elbow, hand, 0.4), [0.2, 0.23, 0.2], ROCK, `${letter}_fore`, { moss: side > 0 ? MOSS : undefined, sides: 8 });
  tools.rock(add(hand, [side * 0.03, -0.08, 0.03]), [0.2, 0.18, 0.2], tint(ROCK, '#ffffff', 0.1), `${letter}_hand`, { sides: 8 });
  tools.rock(vmix(hip, knee, 0.45), [0.18, 0.25, 0.18], ROCK, `${letter}_leg`);
  tools.rock(vmix(knee, foot, 0.45), [0.17, 0.22, 0.17], dark(ROCK, 0.88), `${letter}_shin`, { sides: 8 });
  tools.rock([foot[0] + side * 0.01, 0.075, 0.05], [0.2, 0.1, 0.25], ROCK, `${letter}_foot`, { sides: 8 });
  tools.disc(add(vmix(elbow, hand, 0.4), [side * 0.1, 0, 0.18]), [side * 0.3, 0, 1], 0.035, 0.1, LIGHT, `${letter}_fore`, 0.025, { turn: 0.3 });
}

function giantHead({ tools }: Lord): void {
  const place = around([0, 1.66, 0.2]);
  tools.rock(place(0, 0, 0), [0.2, 0.19, 0.18], tint(ROCK, '#ffffff', 0.12), 'head', { sides: 8, rows: 6, rough: 0.15 });
  tools.rock(place(0, -0.12, 0.05), [0.17, 0.1, 0.14], ROCK, 'head', { rough: 0.2 });
  tools.rock(place(0, 0.085, 0.1), [0.21, 0.06, 0.12], dark(ROCK, 0.7), 'head', { rough: 0.2 });
  for (const side of bothSides) {
    tools.disc(place(side * 0.085, 0.012, 0.175), [side * 0.25, 0, 1], 0.045, 0.026, '#0c2a2c', 'head', 0.02);
    // Same centre but a smaller disc, so the dark one remains as a rim, 0.011 wide one way and
    // 0.008 the other.
    tools.disc(place(side * 0.085, 0.012, 0.175), [side * 0.25, 0, 1], 0.034, 0.018, LIGHT, 'head', 0.026);
    // Three strands a side, from 0.04 to 0.13 off the middle; they shorten outwards from 0.26 to
    // 0.16, so the beard is longest in the middle.
    for (let i = 0; i < 3; i++)
      tools.leaf(place(side * (0.04 + 0.045 * i), -0.17, 0.12), [side * 0.1, -1, 0.05], 0.26 - 0.05 * i, 0.05, 'head', '#5a8a4c', '#b8d88a');
  }
}

function pine({ tools }: Lord, x: number, y: number, z: number, size: number): void {
  tools.horn([[x, y, z, 0.035 * size], [x - 0.02, y + 0.3 * size, z, 0.025 * size]], 'chest', '#6b4a34');
  // Crowns from the lowest up. Each is 0.2 tall and the next begins before it ends, 0.36 under 0.4
  // and 0.5 under 0.56, so no bare stem shows between them. The stem ends at 0.3, inside the first
  // crown.
  for (const [low, r] of [[0.2, 0.21], [0.36, 0.16], [0.5, 0.11]]) {
    const crown = [[low * size, r * size, '#2a6a48'], [(low + 0.08) * size, r * 0.55 * size, '#3f8a5a'], [(low + 0.2) * size, 0.004, '#a8dc90']] as const;
    tools.lathe(crown, 'chest', { x, y, z, sides: 7, line: 0.01 });
  }
}

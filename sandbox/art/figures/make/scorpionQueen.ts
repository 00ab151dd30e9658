// A queen whose waist grows out of a scorpion's shell.
import { type BodyMotion, packTurn } from './bake';
import { SIDE } from './beastBody';
import { clothOf } from './cloth';
import type { Made } from './figure';
import { giantMotion } from './giantMotion';
import { bead, PALE } from './kit';
import type { Look } from './look';
import { Lord } from './lord';
import { abs, add, type Colour, cos, mul, norm, PI, qeuler, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import type { Station, Vertex } from './mesh';
import { person } from './people';
import { letteredSides, type Side, type SideLetter } from './sides';
import { extend, type Extra, sinking } from './turned';

/**
 * Puts a human upper body on a scorpion's shell and adds the motion for it. A giant's motion has
 * its hips held still and is then extended with joints for belly, sting, legs and claws; the
 * figure drawn on it loses its human legs. The drawing functions then add shell parts to the same
 * `Lord`, most of them placed from the rest positions of those joints. Belly and hips are separate
 * branches that must sink equally in death, or the waist would tear.
 */
const SHELL = '#6a2458';
const LIGHT = '#c85aa8';
const DEEP = '#2a1030';
const GOLD = '#f0b840';
const POISON = '#b8ff5a';

/** Where the links of the sting are. */
const sting: readonly Vector[] = [[0, 0.72, -0.72], [0, 0.95, -1.02], [0, 1.32, -1.16], [0, 1.72, -1.08], [0, 2.02, -0.82], [0, 2.14, -0.48]];

/**
 * Places are in the figure, and parents come before their children. The sting is a chain, so small
 * turns add up: the strikes of its six links sum to 0.92. Neighbouring legs are PI apart in phase
 * and so step in opposition, with one side shifted by PI / 2 against the other. Factors of `side`
 * mirror the turns for left and right.
 */
const extras: readonly Extra[] = [
  { name: 'belly', parent: 'root', at: [0, 0.62, -0.1], sway: [0.03, 0, 0.02], drop: 0.4 },
  ...sting.map((at, i): Extra => ({
    name: `sting${i}`,
    parent: i ? `sting${i - 1}` : 'belly',
    at,
    sway: [0.04, 0.05, 0],
    phase: -i * 0.6,
    strike: [i < 2 ? 0.12 : 0.17, 0, 0],
    droop: [i ? -0.34 : -1.15, 0.08, 0],
  })),
  ...letteredSides.flatMap(([letter, side]): Extra[] => [
    ...[0, 1, 2, 3].map((i): Extra => ({
      name: `${letter}${i}a`,
      parent: 'belly',
      at: [side * 0.22, 0.56, 0.12 - i * 0.17],
      sway: [0, 0.22, side * 0.06],
      phase: i * PI + (side > 0 ? 0 : PI / 2),
      droop: [0, 0, side * 0.5],
    })),
    {
      name: `${letter}claw`,
      parent: 'belly',
      at: [side * 0.24, 0.6, 0.2],
      sway: [0, side * 0.07, 0.05],
      phase: 1,
      strike: [-0.25, side * -0.35, 0],
      droop: [0.35, 0, 0],
    },
    { name: `${letter}nip`, parent: `${letter}claw`, at: [side * 0.62, 0.7, 0.78], sway: [0, side * 0.1, 0], phase: 2, strike: [0, side * 0.4, 0] },
  ]),
];

export function scorpionqueen(): Made {
  const look: Look = {
    woman: true,
    cut: 'gown',
    sleeve: 'none',
    armour: false,
    skin: '#f4d0c0',
    hair: 'long',
    hairColour: '#2a1434',
    eye: '#8cff3a',
    mark: 'flower',
    white: '#f8ffd8',
    cape: false,
    colours: clothOf('#8c2f78', '#3a1244', '#f0b840', '#2a1030', POISON),
  };
  // The hips are held before the new joints are added. The drop of 0.4 is the same as that of
  // `belly`, which keeps the waist closed as both go down.
  const lord = new Lord(extend(held(giantMotion(1), 'hips', 0.4), extras), person(look));
  // Matches names that begin with `s_`, or with `l_` or `r_` followed by leg, shin or foot,
  // whatever comes after. None of the added joints has such a name.
  lord.tools.crop(/^(s_|[lr]_(leg|shin|foot))/);
  belly(lord);
  waist(lord);
  tail(lord);
  for (const [letter, side] of letteredSides) half(lord, letter, side);
  lord.tools.orb([0, 1.74, 0.095], 0.022, POISON, 'head');
  return lord.done(1.85);
}

/** Holds a joint of the root as it stands; only death lets it sink. */
function held(motion: BodyMotion, name: string, drop: number): BodyMotion {
  // The name must be that of an existing joint, since its row is read again below for the place it
  // sinks from.
  const joint = motion.joints.findIndex(([other]) => other === name);
  // Builds new maps without the joint, so the clips of the motion passed in stay as they were,
  // even when `die` is written to below.
  const without = <T>(map: ReadonlyMap<number, T>): Map<number, T> => new Map([...map].filter(([i]) => i !== joint));
  const clips = motion.clips.map((clip) => ({ ...clip, turns: without(clip.turns), moves: without(clip.moves) }));
  const die = clips.find((clip) => clip.name === 'die')!;
  const end = die.times[die.times.length - 1];
  const turns = [...die.times].flatMap((seconds) => {
    // The fall begins a tenth into the clip and is complete at half of it; from there the turn
    // stays at 0.85 and 0.25. Working in shares of `end` keeps this right for any length of the
    // clip.
    const fallen = smooth(0.1, 0.5, seconds / end);
    return packTurn(qeuler(0.85 * fallen, 0, 0.25 * fallen));
  });
  // The packed numbers of all moments lie one after another in a single array, in the order of
  // `die.times`.
  die.turns.set(joint, Int16Array.from(turns));
  die.moves.set(joint, sinking(add(motion.joints[joint][2], motion.rest.moves[joint]), drop, die.times));
  return { ...motion, clips };
}

/** With plates over it. */
function belly({ mesh }: Lord): void {
  // Stations run from the tail end at -0.82 forward to 0.27, as z, height, half width and half
  // height. The shell is widest at -0.15.
  const path = [
    [-0.82, 0.68, 0.06, 0.06],
    [-0.7, 0.67, 0.2, 0.15],
    [-0.45, 0.64, 0.32, 0.2],
    [-0.15, 0.62, 0.34, 0.21],
    [0.1, 0.62, 0.28, 0.19],
    [0.27, 0.62, 0.16, 0.12],
  ].map(([z, y, wide, high]): Station => ({ at: [0, y, z], r: [wide, high], colour: SHELL, joint: 'belly' }));
  const paint = (colour: Vector, _: number, y: number): Colour => vmix(colour, rgb(DEEP), smooth(0, -0.8, y));
  mesh.tube(path, { sides: 12, side: SIDE, line: 0.011, paint });
  [[0.24, 0.165], [0.315, 0.205], [0.345, 0.22], [0.345, 0.225], [0.3, 0.2]].forEach(([wide, high], i) => {
    // Plates are 0.17 apart but only 0.135 long, so a strip of 0.035 of the shell shows between
    // them.
    const z = -0.66 + i * 0.17;
    // The second and third rows share one z, but the third lies 0.012 further out and is gold,
    // which makes a raised hem with a hard edge. The angles end at 1.45, short of a quarter turn,
    // so plates cover the back and leave the underside free.
    const plate = [-0.06, 0.05, 0.05, 0.075].map((ahead, row) => {
      const off = row > 1 ? 0.012 : 0;
      return [-1.45, -1, -0.5, 0, 0.5, 1, 1.45].map((angle): Vertex => ({
        at: [(wide + 0.012 + off) * sin(angle), 0.63 + (high + 0.014 + off) * cos(angle), z + ahead],
        colour: row > 1 ? GOLD : tint(SHELL, LIGHT, 0.35 * cos(angle)),
        joint: 'belly',
      }));
    });
    mesh.grid(plate, { line: 0.006, flip: true });
  });
}

function waist({ mesh, tools }: Lord): void {
  // The lowest ring moves with the belly and the two above with the hips, so the tube stretches
  // across the seam between both joints.
  const path: Station[] = [
    { at: [0, 0.7, 0.02], r: [0.2, 0.17], colour: SHELL, joint: 'belly' },
    { at: [0, 0.88, 0.01], r: [0.16, 0.125], colour: SHELL, next: GOLD, joint: 'hips' },
    { at: [0, 0.93, 0], r: [0.155, 0.12], colour: GOLD, joint: 'hips' },
  ];
  mesh.tube(path, { sides: 12 });
  for (let i = 0; i < 9; i++) {
    // Nine leaves from -1.8 to 1.8 around the front, with the fifth right in the middle, leave a
    // gap at the back.
    const angle = ((i - 4) / 4) * 1.8;
    tools.leaf([0.15 * sin(angle), 0.93, 0.115 * cos(angle)], norm([sin(angle) * 0.75, -1, cos(angle) * 0.7]), 0.26, 0.065, 'hips', LIGHT, GOLD, { bend: 0 });
  }
}

function tail({ mesh, tools, placeOf }: Lord): void {
  for (let i = 0; i < 6; i++) {
    const joint = `sting${i}`;
    const from = placeOf(joint);
    // The last link has no joint after it, so it aims at a fixed point inside the bulb drawn
    // below.
    const to: Vector = i < 5 ? placeOf(`sting${i + 1}`) : [0, 2.02, -0.2];
    const r = 0.115 - 0.009 * i;
    // A link starts 0.08 of its length before its joint and so overlaps the one before, which
    // hides the gap when the tail bends.
    const link: Station[] = [
      { at: vmix(from, to, -0.08), r: r * 0.7, colour: GOLD, joint },
      { at: vmix(from, to, 0.15), r, colour: SHELL, joint },
      { at: vmix(from, to, 0.75), r: r * 1.08, colour: tint(SHELL, LIGHT, 0.4), joint },
      { at: vmix(from, to, 1), r: r * 0.6, colour: DEEP, joint },
    ];
    mesh.tube(link, { sides: 8, up: [1, 0, 0], line: 0.01 });
    if (i === 5) continue;
    // At right angles to the link, towards the outside of the curl. The fourth link goes up 0.3
    // and forward 0.26, so its spike points up 0.26 and back 0.3. The foot of the spike lies along
    // the same direction, at 0.9 of the radius, and so is sunk in the link.
    const out = norm([0, to[2] - from[2], -(to[1] - from[1])]);
    tools.spike(add(vmix(from, to, 0.5), mul(norm([0, -(to[2] - from[2]), to[1] - from[1]]), -r * 0.9)), out, 0.12, 0.04, joint, GOLD, PALE);
  }
  mesh.ball([0, 2.05, -0.24], [0.12, 0.13, 0.16], (height) => tint(LIGHT, POISON, smooth(-0.2, -0.9, height)), 'sting5', {
    sides: 9,
    rows: 6,
    line: 0.01,
    glow: 0.3,
  });
  // Shares `sting5` with the bulb, so the two move as one.
  tools.horn([[0, 2.02, -0.13, 0.06], [0, 1.93, 0.02, 0.04], [0, 1.76, 0.06, 0.001]], 'sting5', POISON, { glow: 0.8, up: [1, 0, 0] });
}

/** Four legs, a claw with its nipper, horns. */
function half({ mesh, tools, placeOf }: Lord, letter: SideLetter, side: Side): void {
  const up: Vector = [0, 1, 0];
  for (let i = 0; i < 4; i++) {
    const joint = `${letter}${i}a`;
    const root = placeOf(joint);
    // Gives 0.45, 0.15, -0.15 and -0.45: two legs reach forward and two back. The first foot lands
    // at z = 0.12 + 0.54 = 0.66. Both halves of a leg hang on one joint, so it swings as a whole
    // and the knee never bends.
    const spread = (1.5 - i) * 0.3;
    const knee = add(root, [side * 0.42, 0.3, spread * 0.55]);
    const foot: Vector = [side * (0.9 - 0.05 * abs(i - 1.5)), 0.02, root[2] + spread * 1.2];
    tools.horn([bead(root, 0.05), bead(knee, 0.045)], joint, SHELL, { up, line: 0.008 });
    tools.horn([bead(knee, 0.05), bead(vmix(knee, foot, 0.5), 0.036), bead(foot, 0.002)], joint, LIGHT, { up, line: 0.008 });
    mesh.ball(knee, [0.055, 0.055, 0.055], GOLD, joint, { sides: 6, rows: 4 });
  }
  const [claw, nip] = [`${letter}claw`, `${letter}nip`];
  const [root, hinge] = [placeOf(claw), placeOf(nip)];
  const elbow = add(root, [side * 0.42, 0, 0.22]);
  // Measures from the hinge with x mirrored, so a positive x points outward on both sides and one
  // set of numbers serves both claws.
  const place = (x: number, y: number, z: number): Vector => add(hinge, [side * x, y, z]);
  tools.horn([bead(root, 0.06), bead(elbow, 0.06)], claw, SHELL, { up, line: 0.01 });
  mesh.ball(elbow, [0.08, 0.08, 0.08], GOLD, claw, { sides: 7, rows: 5 });
  // The fixed jaw: it thickens to 0.15 at the hinge, then bows outward and comes back in to a
  // point.
  const shears = [
    bead(elbow, 0.055),
    bead(vmix(elbow, hinge, 0.6), 0.13),
    bead(hinge, 0.15),
    bead(place(0.06, 0, 0.24), 0.09),
    bead(place(-0.08, 0, 0.46), 0.002),
  ];
  tools.horn(shears, claw, '#a83a88', { up, line: 0.012, sides: 8 });
  // The movable jaw lies on the inner side and starts near the hinge, which is the place of its
  // joint, so turning `nip` opens and shuts the claw.
  tools.horn([bead(place(-0.06, 0.01, 0.02), 0.075), bead(place(-0.18, 0.01, 0.18), 0.065), bead(place(-0.17, 0.01, 0.4), 0.002)], nip, '#e080c0', {
    up,
    line: 0.01,
    sides: 7,
  });
  tools.horn([[side * 0.1, 1.7, 0.03, 0.022], [side * 0.22, 1.86, 0.02, 0.018], [side * 0.2, 2.02, 0.06, 0.001]], 'head', GOLD);
  tools.horn([[side * 0.17, 1.38, -0.02, 0.07], [side * 0.3, 1.44, -0.03, 0.045], [side * 0.4, 1.58, -0.05, 0.002]], 'chest', GOLD);
}

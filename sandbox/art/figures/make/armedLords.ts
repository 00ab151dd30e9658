// Lords with clothes and weapons of their own: a general's ghost, a guardian of temples, and the king of the sea dragons.
import { SIDE } from './beastBody';
import { clothOf } from './cloth';
import type { Made } from './figure';
import { giantMotion } from './giantMotion';
import { around, type Bead, bead, GOLD, JADE, PALE } from './kit';
import type { Look } from './look';
import { HAND, Lord } from './lord';
import { abs, add, type Colour, cos, dice, mul, norm, PI, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import type { Station, Vertex } from './mesh';
import { person } from './people';
import { bothSides, letteredSides, type Side } from './sides';
import { DEMONS } from './tables/folk';
import { type Extra, extend } from './turned';

/**
 * Starts from the wraith's look and sets fire where the cropped lower legs were. The flags hang on
 * joints of their own, which have to be in the motion before the Lord is built, because flag()
 * asks placeOf for them by name.
 */
export function ghostgeneral(): Made {
  const look: Look = {
    ...DEMONS.wraith(dice('general')),
    armour: true, cape: true, cut: 'robe', sleeve: 'wide', hat: 'helm', hair: 'long', hairColour: '#d8f0ea', skin: '#a8d0c4', steel: '#2f4650',
    torn: 1.2, girth: 1.08, beard: 0, colours: clothOf('#2a4a58', '#6ff0dc', '#16222c', '#8c2a34', '#7ff4e0'),
  };
  // Place and droop carry the sign of the side, so the two flags mirror each other. The names are
  // put together again in the loop below and must stay the same in both places.
  const flags = letteredSides.map(([letter, side], i): Extra => ({
    name: `flag_${letter}`, parent: 'chest', at: [side * 0.14, 1.36, -0.16], sway: [0, 0.12, 0.03], phase: i, strike: [0.25, 0, 0], droop: [0, 0, side * -0.5],
  }));
  const lord = new Lord(extend(giantMotion(0), flags), person(look));
  const { tools } = lord;
  tools.crop(/_(foot|shin)$/);
  for (const [letter, side] of letteredSides) {
    flag(lord, `flag_${letter}`, side);
    const horn: Bead[] = [[side * 0.09, 1.74, 0.04, 0.032], [side * 0.2, 1.84, 0.03, 0.027], [side * 0.25, 1.99, 0, 0.018], [side * 0.19, 2.13, 0.02, 0.001]];
    tools.horn(horn, 'head', '#f0dca0');
    tools.disc([side * 0.036, 1.6, 0.1], [side * 0.3, 0, 1], 0.028, 0.016, '#c8fff4', 'head', 0.024);
    tools.leaf([side * 0.045, 1.61, 0.125], norm([side * 0.9, 0.5, -0.1]), 0.13, 0.018, 'head', '#5ff0dc', '#e8fffa', { glow: 1, line: 0 });
  }
  // The leaves stand 20 degrees apart. Radius and tilt alternate by two, height and length by
  // three, so the pattern repeats only after six leaves and the ring looks uneven.
  for (let i = 0; i < 18; i++) {
    // He has no feet: cold fire instead.
    const angle = (i / 18) * 2 * PI;
    const r = 0.25 + 0.04 * (i % 2);
    // Each flame follows the joint of its own quarter: i = 3 stands at 60 degrees, where cosine
    // and sine are both positive, which gives s_fl2.
    const joint = `s_${cos(angle) > 0 ? 'f' : 'b'}${sin(angle) > 0 ? 'l' : 'r'}2`;
    // The -0.3 drags the flames backwards: the foremost gets 0.8 ahead, the hindmost -1.4.
    const along = norm([sin(angle) * 1.2, 0.5 + 0.3 * (i % 2), cos(angle) * 1.1 - 0.3]);
    tools.leaf([r * sin(angle), 0.1 + 0.05 * (i % 3), r * cos(angle)], along, 0.3 + 0.14 * (i % 3), 0.05, joint, '#3fb8b0', '#d8fff6', {
      glow: 0.8,
      bend: 0.1,
    });
  }
  // Blade, side hooks and tassels are all measured from this one point on the pole, so changing
  // the 0.2 shifts the whole head of the weapon together.
  const [x, y, z] = add(lord.pole(-0.85, 1, 0.019, '#2a2430'), [0, 0.2, 0]);
  tools.blade(add([x, y, z], [0, 0.82, 0]), [0, 1, 0], 0.46, 0.055, HAND, '#7fe8dc', '#ffffff');
  for (const side of bothSides) {
    tools.horn([[x, y + 0.86, z, 0.02], [x + side * 0.17, y + 0.9, z, 0.034], [x + side * 0.21, y + 1.12, z, 0.002]], HAND, '#a8f4e8', { up: [0, 0, 1] });
  }
  // Steps of 1.3 radians spread five tassels over almost a full turn; with -1 downwards each
  // points 45 degrees below the horizontal.
  for (let i = 0; i < 5; i++) tools.leaf(add([x, y, z], [0, 0.79, 0]), norm([sin(i * 1.3), -1, cos(i * 1.3)]), 0.22, 0.04, HAND, '#a83040', '#ff8a7a');
  lord.lean(0.3);
  return lord.done(1.95);
}

/** A war flag behind a shoulder, seen from both sides. */
function flag({ mesh, tools, placeOf }: Lord, joint: string, side: Side): void {
  // The pole rises 1.05 from the joint and leans outwards and back. Pole, tip and cloth share that
  // joint, so the flag swings as one piece.
  const root = placeOf(joint);
  const top = add(root, [side * 0.26, 1.05, -0.1]);
  tools.horn([bead(root, 0.016), bead(top, 0.012)], joint, '#3a3038');
  tools.spike(top, [side * 0.22, 0.95, -0.08], 0.17, 0.028, joint, GOLD, PALE);
  /** t goes down, u out. */
  const place = (t: number, u: number): Vector => {
    // Only the last row, t = 1, lies beyond 0.9. There u = 0.25 and 0.75 give a remainder of 1 and
    // hang 0.09 lower, while 0, 0.5 and 1 give 0: a zigzag hem.
    const fringe = t > 0.9 && (u * 4) % 2 > 0.9 ? 0.09 : 0;
    // The cloth covers the pole from 4 % below its top to 62 % of the way down, and narrows from
    // 0.42 to 0.32. The sine lays a ripple across it.
    return add(vmix(top, root, 0.04 + t * 0.58), [side * u * (0.42 - 0.1 * t), -0.03 * u - fringe, -0.03 * sin(u * 5)]);
  };
  // The same rows go in twice, once flipped, so that the cloth has a face on either side.
  for (const flip of [true, false]) {
    // The row at 0.08 stands twice, first gold and then red: the border ends in a sharp line
    // instead of fading into the cloth as far as 0.45.
    const rows = [0, 0.08, 0.08, 0.45, 0.8, 1].map((t, i) =>
      [0, 0.25, 0.5, 0.75, 1].map((u): Vertex => ({ at: place(t, u), colour: i < 2 ? GOLD : tint('#8c2030', '#2a0c1c', t * 0.8), joint })),
    );
    mesh.grid(rows, { flip, line: 0, glow: 0.3 });
  }
  const sign = add(place(0.45, 0.45), [0, 0, 0.02]);
  tools.disc(sign, [0, 0, 1], 0.075, 0.085, '#9ffff0', joint, 0.01);
  tools.disc(sign, [0, 0, 1], 0.045, 0.05, '#2a0c1c', joint, 0.014);
}

/**
 * Takes the ogre's look without its tusks, then adds what marks a guardian: a wheel of fire, a
 * scarf, a crown and a mace. Wheel and scarf need their joints from the extras before they are
 * drawn.
 */
export function templeguardian(): Made {
  const look: Look = {
    ...DEMONS.ogre(dice('guardian')),
    horns: '',
    tusks: false,
    skin: '#c88a44',
    hair: 'knot',
    hairColour: '#2a2028',
    white: '#fff4c0',
    eye: '#a8281c',
    torn: 0,
    girth: 1.4,
    head: 1.14,
    barefoot: true,
    colours: clothOf('#b8382c', '#6e1f22', '#1c665b', '#1c665b', JADE),
  };
  // The wheel stands behind the head but hangs on the chest, so turning the head does not turn it.
  const extras: Extra[] = [
    { name: 'halo', parent: 'chest', at: [0, 1.66, -0.2], sway: [0, 0, 0.06] },
    { name: 'scarf', parent: 'chest', at: [0, 1.35, -0.12], sway: [0.05, 0, 0.03], strike: [-0.2, 0, 0] },
  ];
  const lord = new Lord(extend(giantMotion(0), extras), person(look));
  const { mesh, tools, placeOf } = lord;
  fireWheel(lord);
  // A heavenly scarf: up over the shoulders and out to both sides.
  for (const side of bothSides) {
    // Each half starts almost at the middle behind the neck, where the two meet, falls beside the
    // body, and rises again to a tip that narrows to 0.004.
    tools.band(
      [
        [side * 0.02, 1.62, -0.3, 0.05], [side * 0.28, 1.72, -0.3, 0.06], [side * 0.56, 1.56, -0.24, 0.062], [side * 0.62, 1.2, -0.14, 0.06],
        [side * 0.5, 0.86, -0.1, 0.06], [side * 0.64, 0.55, -0.16, 0.065], [side * 0.92, 0.46, -0.24, 0.05], [side * 1.05, 0.62, -0.3, 0.004],
      ],
      'scarf', '#2fa892', '#d8fff0', [0, 0.3, 1], { line: 0.007 },
    );
  }
  for (let i = 0; i < 5; i++) {
    // u runs from -1 to 1 over the five spikes. The middle one is 0.24 long and stands 0.07 ahead;
    // the outer ones are 0.16 long and stand at z = 0, which bends the row round the brow.
    const u = (i - 2) / 2;
    tools.spike([u * 0.1, 1.78 - abs(u) * 0.015, 0.07 - 0.07 * u * u], norm([u * 0.5, 1, 0]), 0.24 - 0.08 * abs(u), 0.036, 'head', GOLD, PALE);
  }
  tools.ring([0, 1.755, 0], 0.135, 0.022, (i) => (i % 2 ? GOLD : PALE), 'head', { b: [0, 0, 1], steps: 14 });
  tools.orb([0, 1.78, 0.13], 0.028, '#ff5a3a', 'head');
  for (const [letter, side] of letteredSides) {
    const [shoulder, elbow, hand] = [placeOf(`${letter}_arm`), placeOf(`${letter}_fore`), placeOf(`${letter}_hand`)];
    // Two bracelets, at 62 % and 78 % of the way from elbow to hand; the second is a little
    // narrower, as the forearm tapers.
    for (const [t, r] of [[0.62, 0.066], [0.78, 0.062]]) {
      tools.ring(vmix(elbow, hand, t), r, 0.014, GOLD, `${letter}_fore`, { a: [0, 0, 1], b: norm([side * 0.77, 0.64, 0]), steps: 10 });
    }
    mesh.ball(add(shoulder, [side * 0.02, 0.05, 0]), [0.12, 0.075, 0.115], (height) => (height > 0.3 ? PALE : GOLD), `${letter}_arm`, { sides: 8, rows: 5 });
    tools.horn([bead(add(shoulder, [side * 0.07, 0.09, 0]), 0.04), bead(add(shoulder, [side * 0.2, 0.17, 0]), 0.002)], `${letter}_arm`, PALE);
  }
  // The thunder mace.
  const grip = add(lord.pole(-0.4, 0.3, 0.03, '#6e1f22'), [0, -0.12, 0]);
  tools.orb(add(grip, [0, 0.62, 0]), 0.075, '#ffb03a', HAND, { glow: 0.7 });
  for (let i = 0; i < 6; i++) {
    const angle = (i / 3) * PI;
    // Height counts from the middle of the glowing orb, 0.62 above the grip. Six ribs, 60 degrees
    // apart, leave the shaft below the orb, bulge to 0.17 around it and close to 0.04 above it.
    const place = (r: number, y: number): Vector => add(grip, [r * sin(angle), 0.62 + y, r * cos(angle)]);
    tools.horn([bead(place(0.03, -0.18), 0.024), bead(place(0.15, -0.08), 0.03), bead(place(0.17, 0.06), 0.028), bead(place(0.04, 0.26), 0.004)], HAND, PALE, {
      sides: 5,
    });
  }
  lord.lean(0.7);
  return lord.done(2.15);
}

/** Behind the head. */
function fireWheel({ tools, placeOf }: Lord): void {
  // The joint exists only in a motion extended by the guardian's extras.
  const hub = placeOf('halo');
  tools.ring(hub, 0.4, 0.032, (i) => (i % 2 ? GOLD : PALE), 'halo', { steps: 24, glow: 0.6, line: 0.01 });
  for (const face of bothSides) tools.disc(hub, [0, 0, face], 0.39, 0.39, '#a8321c', 'halo', -0.012, { mid: '#ffc45a', glow: 0.8 });
  tools.ring(hub, 0.31, 0.012, '#ff8a3a', 'halo', { steps: 20, glow: 0.9 });
  for (let i = 0; i < 16; i++) {
    const angle = (i / 16) * 2 * PI;
    const out: Vector = [sin(angle), cos(angle), 0];
    // Adds 0.3 of the direction along the rim to the one outwards, so every flame leans the same
    // way round by about 17 degrees and the wheel seems to spin.
    const along = norm(add(out, [0.3 * cos(angle), -0.3 * sin(angle), 0]));
    tools.leaf(add(hub, mul(out, 0.42)), along, i % 2 ? 0.16 : 0.26, 0.052, 'halo', '#f0602c', '#ffe27a', { glow: 0.8, bend: 0 });
  }
  for (let i = 0; i < 8; i++) {
    // The half step puts the spokes at 22.5, 67.5 degrees and so on, where the flames with odd
    // numbers stand: each spoke points at a short flame.
    const angle = ((i + 0.5) / 4) * PI;
    const place = (r: number): Vector => add(hub, [r * sin(angle), r * cos(angle), 0]);
    tools.horn([bead(place(0.1), 0.01), bead(place(0.4), 0.014)], 'halo', GOLD, { line: 0.004 });
  }
}

const SCALES = '#2f98ac';
const DEEP = '#12506a';
const BELLY = '#e8ecc0';
/**
 * Origin and scale for everything on the dragon's head: a place (x, y, z) seen from the head lands
 * at HEAD plus SIZE times it. Radii do not pass through that and are scaled by hand where they
 * should grow along.
 */
const HEAD: Vector = [0, 1.64, 0.03];
const SIZE = 1.55;

/**
 * Keeps a person's body and robe but replaces the head: skull and jaw are tubes along z, and
 * dragonFace and crown then add their parts in the same head measures.
 */
export function seadragonking(): Made {
  const look: Look = {
    cut: 'robe', sleeve: 'wide', cape: true, skin: '#4aa8b0', hair: 'long', hairColour: '#e8f8f4', girth: 1.3, eye: '#ffd23a',
    colours: clothOf('#f0c040', '#b8601c', '#12406a', '#12406a', '#54ddff'),
  };
  const lord = new Lord(giantMotion(0), person(look));
  const { mesh, tools } = lord;
  // Has to come before the new head, whose parts hang on the joint 'head' as well.
  tools.crop(/^(head|hair)/);
  const place = around(HEAD, SIZE);
  // The lower end follows the neck and the upper one the head, so the tube bends between them and
  // stays closed when the head moves.
  const neck: Station[] = [{ at: [0, 1.42, -0.01], r: 0.085, colour: SCALES, joint: 'neck' }, { at: [0, 1.56, 0], r: 0.1, colour: SCALES, joint: 'head' }];
  mesh.tube(neck, { sides: 8 });
  // From the back of the head to the snout, each row as z, y, half width, half height. The width
  // falls to 0.066 at the bridge and swells to 0.072 for the nostrils.
  const skull = [
    [-0.12, 0, 0.06, 0.07], [-0.04, 0.03, 0.115, 0.115], [0.05, 0.03, 0.115, 0.105], [0.11, 0.005, 0.085, 0.07],
    [0.2, -0.015, 0.066, 0.046], [0.27, -0.01, 0.072, 0.048], [0.31, -0.02, 0.05, 0.032],
  ].map(([z, y, wide, high]): Station => ({ at: place(0, y, z), r: [wide * SIZE, high * SIZE], colour: SCALES, joint: 'head' }));
  // y is the height within the cross-section: below -0.6 lies the pale throat, and from 0.5
  // upwards the scales darken, by 40 % at the very top.
  const paint = (colour: Vector, _: number, y: number): Colour => (y < -0.6 ? rgb(BELLY) : vmix(colour, rgb(DEEP), smooth(0.5, 1, y) * 0.4));
  mesh.tube(skull, { sides: 10, side: SIDE, line: 0.008, glow: 0.12, paint });
  // Ends at 0.25, short of the snout's 0.31, so the upper lip juts out over it.
  const jaw = [[-0.02, -0.085, 0.075, 0.03], [0.12, -0.09, 0.06, 0.024], [0.25, -0.078, 0.038, 0.015]].map(
    ([z, y, wide, high]): Station => ({ at: place(0, y, z), r: [wide * SIZE, high * SIZE], colour: BELLY, joint: 'head' }),
  );
  mesh.tube(jaw, { sides: 7, side: SIDE });
  for (const side of bothSides) dragonFace(lord, side);
  crown(lord);
  trident(lord);
  lord.lean(0.5);
  return lord.done(2);
}

/** Antlers of coral: places seen from the head, with their radius. */
const antler = [
  [[0.07, 0.12, -0.04, 0.03], [0.2, 0.25, -0.08, 0.026], [0.27, 0.42, -0.08, 0.02], [0.23, 0.6, -0.03, 0.001]],
  [[0.19, 0.23, -0.08, 0.018], [0.34, 0.28, -0.06, 0.001]],
  [[0.26, 0.4, -0.08, 0.016], [0.4, 0.5, -0.1, 0.001]],
];
/**
 * Draws one half of the face; x carries the side's sign throughout, so the second call gives the
 * mirror image.
 */
function dragonFace({ mesh, tools }: Lord, side: Side): void {
  const place = around(HEAD, SIZE);
  tools.eye(place(side * 0.086, 0.04, 0.085), [side * 0.9, 0.15, 0.6], 0.026, '#ffd23a', 'head');
  tools.horn(
    [bead(place(side * 0.05, 0.085, 0.12), 0.024), bead(place(side * 0.1, 0.09, 0.06), 0.032), bead(place(side * 0.15, 0.13, -0.03), 0.002)],
    'head',
    '#f0fff8',
  );
  mesh.ball(place(side * 0.036, 0.035, 0.28), [0.026, 0.022, 0.03], DEEP, 'head', { sides: 6, rows: 4, line: 0.004 });
  // The first branch is the beam, and the other two start close to its second and third points:
  // whoever moves those must move the forks too.
  for (const branch of antler) tools.horn(branch.map(([x, y, z, r]) => bead(place(side * x, y, z), r * 1.25)), 'head', '#ffb8a0');
  const whisker = [[0.055, -0.02, 0.28, 0.012], [0.2, 0.02, 0.3, 0.01], [0.3, -0.12, 0.24, 0.008], [0.4, -0.06, 0.16, 0.001]];
  tools.horn(whisker.map(([x, y, z, r]) => bead(place(side * x, y, z), r)), 'head', PALE, { sides: 5 });
  for (let i = 0; i < 4; i++)
    tools.leaf(place(side * 0.1, 0.03 - i * 0.035, -0.02), norm([side, 0.3 - i * 0.3, -0.5]), 0.2, 0.05, 'head', '#e85a70', '#ffe0c8');
  // The beard runs from the chin backwards and outwards, its strands shortening from 0.38 to 0.24.
  for (let i = 0; i < 3; i++) {
    tools.leaf(place(side * (0.015 + 0.03 * i), -0.105, 0.2 - 0.08 * i), norm([side * 0.15, -1, 0.05]), 0.38 - 0.07 * i, 0.036, 'head', '#d8f0ec', '#ffffff', {
      bend: 0,
    });
  }
  // From here on places are measured on the body, not from the head: shoulder spikes and fins
  // follow the chest.
  tools.horn([[side * 0.24, 1.4, -0.02, 0.07], [side * 0.4, 1.47, -0.05, 0.05], [side * 0.52, 1.6, -0.1, 0.002]], 'chest', GOLD);
  for (let i = 0; i < 3; i++) tools.leaf([side * 0.22, 1.4, -0.08], norm([side, 0.5 - i * 0.35, -0.5]), 0.36, 0.075, 'chest', '#2fa8c0', '#d8fff8');
}

/** The board crown of an emperor, with strings of pearls before and behind. */
function crown({ mesh, tools }: Lord): void {
  const place = around(HEAD, SIZE);
  const [, y, z] = HEAD;
  tools.lathe([[0, 0.1, GOLD], [0.05, 0.105, '#12304a', GOLD], [0.075, 0.09, PALE]], 'head', { x: 0, y: y + 0.12 * SIZE, z: z - 0.02, sides: 10 });
  // The outermost stations are gold and the inner ones, 0.01 away, dark, which leaves a thin gold
  // edge before and behind. The quarter of `ahead` in the height tilts the board, front higher
  // than back.
  const board = [-0.27, -0.26, 0.13, 0.14].map((ahead, i): Station => ({
    at: add(place(0, 0.165 + 0.045, 0), [0, 0.04 + ahead * 0.25, ahead]),
    r: [i % 3 ? 0.115 : 0.1, 0.014],
    colour: i % 3 ? '#14203a' : GOLD,
    joint: 'head',
  }));
  mesh.tube(board, { sides: 8, side: SIDE, power: 0.35, line: 0.008 });
  for (const ahead of [0.14, -0.27]) {
    // Repeats the board's height and tilt, so with the 0.04 added below the strings begin at the
    // board itself, about 2.04 in front. A change to the board's numbers belongs here too.
    const top = y + (0.165 + 0.045) * SIZE + ahead * 0.25;
    for (const x of [-0.09, -0.045, 0, 0.045, 0.09]) {
      tools.horn(
        [
          [x, top + 0.04, z + ahead, 0.008],
          [x, top - 0.05, z + ahead, 0.011],
        ],
        'head',
        x ? '#ffffff' : '#ff8a7a',
        { sides: 4, line: 0.003, glow: 0.8 },
      );
    }
  }
}

/**
 * The outer prongs first bend away from the shaft on curved arms; the middle one continues it and
 * needs none.
 */
function trident(lord: Lord): void {
  const { tools } = lord;
  const grip = add(lord.pole(-0.85, 1, 0.022, DEEP), [0, 0.38, 0]);
  const [x, y, z] = grip;
  for (const aside of [-1, 0, 1]) {
    if (aside)
      tools.horn(
        [
          [x, y + 0.66, z, 0.022],
          [x + aside * 0.12, y + 0.7, z, 0.022],
          [x + aside * 0.145, y + 0.84, z, 0.02],
        ],
        HAND,
        PALE,
        { up: [0, 0, 1] },
      );
    // The middle blade starts lower but is longer: it ends 1.18 above the grip, the outer ones at
    // 1.1.
    tools.blade(add(grip, [aside * 0.145, aside ? 0.8 : 0.66, 0]), [0, 1, 0], aside ? 0.3 : 0.52, 0.04, HAND, '#8fe8f4');
  }
  tools.orb(add(grip, [0, 0.68, 0.02]), 0.045, '#54ddff', HAND);
}

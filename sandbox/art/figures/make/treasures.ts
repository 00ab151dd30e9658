// Treasures that float beside a player: cauldrons, a pearl, a sword, a mirror, a tree of jewels, a lamp, a parasol.
import type { Made } from './figure';
import { type Bead, GOLD, JADE, PALE, round } from './kit';
import { abs, add, type Colour, cos, dark, floor, max, mul, norm, PI, rgb, ROUND, sin, tint, type Vector } from './math';
import type { Station, Vertex } from './mesh';
import type { JointRow } from './rig';
import { goldseal, seals } from './seals';
import { bothSides, type Side } from './sides';
import { allRound, dragonHead, floating, HEIGHT, raised, sign, type Treasure } from './treasure';

/** Eight little dragons look out of it, and their king. */
function dragoncauldron(): Made {
  const bronze = '#2f7a6a';
  // The eight directions are collected once and shared: joints, nods and necks below are built
  // from the same index, so `dragon0` turns about the very spot its own neck was drawn around.
  // Changing the count here changes them together.
  const ways: (readonly [x: number, z: number])[] = [];
  allRound(8, (_, x, z) => ways.push([x, z]), 0.5);
  const joints = ways.map(([x, z], i): JointRow => [`dragon${i}`, 'body', [0.3 * x, HEIGHT, 0.3 * z]]);
  const cauldron = floating('dragoncauldron', [...joints, ['king', 'body', [0, HEIGHT + 0.1, 0]]], {
    play(angle) {
      // Steps of 2.4 radians put neighbouring heads well out of time with one another, so they
      // don't nod as a ring. `angle` enters with a whole factor, which lets the pose meet itself
      // after a full round; a broken factor would make the loop jump.
      const nod = (i: number): number => 0.13 * sin(angle + i * 2.4);
      // The turn (z, 0, -x) lies square to the direction (x, 0, z), so a nod tips a dragon along
      // its own way, out from the bowl and back. For x = 0, z = 1 it is pure pitch; for x = 1, z =
      // 0 pure roll.
      const dragons = ways.map(([x, z], i) => [`dragon${i}`, [nod(i) * z, 0.12 * sin(angle + i), -nod(i) * x] as const]);
      return { king: [0.08 * sin(angle), 0.35 * sin(angle), 0], ...Object.fromEntries(dragons) };
    },
    hit: [0.9, 0, 0],
  });
  // The profile runs up the outside, over the lip and down within. Two rows at 0.1, of radius 0.35
  // and 0.3, make the lip flat; the last row has radius 0 and so closes the glowing filling, a
  // little higher in the middle than at its border. The order of rows is the order of the surface.
  const bowl = raised([
    [-0.27, 0.04, 0.04, bronze],
    [-0.25, 0.2, 0.2, '#1f5a50'],
    [-0.14, 0.3, 0.3, bronze],
    [-0.03, 0.335, 0.335, '#3f9a84'],
    [0.04, 0.32, 0.32, GOLD],
    [0.06, 0.35, 0.35, PALE],
    [0.1, 0.35, 0.35, GOLD],
    [0.1, 0.3, 0.3, GOLD],
    [0.02, 0.28, 0.28, '#ff8a3a'],
    [0.04, 0, 0, '#fff0a0'],
  ]);
  cauldron.tools.hollow(bowl, 'body', { power: 1, sides: 18, glow: 0.2 });
  cauldron.legs(0.27, 0.075);
  ways.forEach(([x, z], i) => {
    // Distances are from the axis. The neck climbs outside the bowl: at height 0 its middle is 0.4
    // out and its radius 0.04, so its inner side at 0.36 clears the wall of about 0.33. Then it
    // bends in over the lip and out again to the head.
    const neck = [
      [0.28, -0.2, 0.01],
      [0.36, -0.13, 0.036],
      [0.4, 0, 0.04],
      [0.35, 0.12, 0.036],
      [0.41, 0.23, 0.032],
    ].map(([far, y, r]): Bead => [far * x, HEIGHT + y, far * z, r]);
    // Red and green take turns by the parity of `i`. With eight dragons the last and the first
    // differ too; an odd number would put two alike side by side.
    dragonHead(cauldron, neck, [x, 0, z], 0.046, ['#f4bc48', '#fff0b8', i % 2 ? '#c8402f' : '#2f9a84'], `dragon${i}`);
  });
  // The foot starts at 0.02, beneath the filling's middle at 0.04, so the open end of the neck
  // stays hidden. The beads then swing right, left and back to the middle, leaning forward at the
  // head.
  const king: Bead[] = [
    [0, HEIGHT + 0.02, 0, 0.1],
    [0.13, HEIGHT + 0.15, -0.04, 0.1],
    [-0.08, HEIGHT + 0.29, -0.06, 0.09],
    [0, HEIGHT + 0.42, -0.02, 0.075],
    [0, HEIGHT + 0.49, 0.07, 0.065],
  ];
  dragonHead(cauldron, king, [0, 0, 1], 0.088, ['#ffd04a', '#fff4c8', '#e8503a'], 'king');
  return cauldron.done();
}

/** In its shell, five drops circle round it. */
function pearl(): Made {
  const middle: Vector = [0, HEIGHT + 0.08, 0];
  // Both joints sit at the pearl's centre, so the pearl spins in place while the drops circle it
  // the other way on a tilted path. Anything hung on them must be built round `middle`, or it
  // would swing instead of spin.
  const treasure = floating('pearl', [['pearl', 'body', middle], ['drops', 'body', middle]], {
    play: (angle) => ({ pearl: [0, angle, 0], 'pearl+': [0, 0.03 * sin(angle + 2), 0], drops: [0.35, -angle, 0.2] }),
    strike: { 'pearl+': [[0.25, [0, 0.1, 0]], [0.45, [0, 0.1, 0.5]], [0.7, [0, 0, 0]]] },
    hit: [0.2, 0, 0],
  });
  const { mesh, tools } = treasure;
  const lustre = ['#fffdf6', '#ffe6f2', '#d8d0ff', '#b4ecf0', '#fff4d4'];
  const shimmer = (height: number, angle: number): Colour => {
    // The factor 3.99 instead of 4 keeps `i` at 3 or less, so `lustre[i + 1]` exists even where
    // the sine is 1. A sine of 0 gives 1.995: `i` is 1 and the tint 0.995, nearly the third
    // colour. The angle has whole factors, so no seam shows round the ball.
    const far = (0.5 + 0.5 * sin(angle + height * 4 + 0.8 * sin(angle * 2))) * 3.99;
    const i = floor(far);
    return tint(lustre[i], lustre[i + 1], far - i);
  };
  mesh.ball(middle, [0.29, 0.29, 0.29], shimmer, 'pearl', { sides: 24, rows: 14, line: 0.01, glow: 0.72 });
  // Two glints hang on `body`, not on `pearl`, and so hold their place while the colours turn
  // beneath them.
  for (const [x, y, r] of [[-0.1, 0.12, 0.055], [-0.03, 0.17, 0.022]]) {
    // Normalising and scaling to 0.292 sets the glint 0.002 above the ball's radius of 0.29. At or
    // below that radius it would be lost in the surface.
    tools.disc(add(middle, mul(norm([x, y, 0.22]), 0.292)), [x, y, 0.22], r, r * 0.75, '#ffffff', 'body', 0.006);
  }
  /** A point of the shell, whose rim has eight waves. */
  const rib = (i: number, t: number, low: number): Vector => {
    const angle = (i / 32) * ROUND;
    // Thirty-two points for eight waves leave four to a wave: `i % 4` is 0 on a crest and 2 in a
    // trough. The factor `t` lets the waves die away towards the middle, where the shell is plain
    // round.
    const wave = t * cos(8 * angle);
    // At the rim the radius is 0.42, stretched to about 0.458 on a crest and drawn in to 0.382 in
    // a trough. The power below 1 spreads the shell quickly near the middle, while the height's
    // 2.2 lifts it mostly near the rim, which together give a dish.
    const r = (0.06 + 0.36 * t ** 0.7) * (1 + 0.09 * wave);
    return [r * sin(angle), HEIGHT + (-0.36 + 0.28 * t ** 2.2 + 0.05 * wave - low), r * cos(angle)];
  };
  // The shell is two skins, the outer one 0.014 lower, with opposite `flip` so that one shows from
  // within and the other from below. Outlines are drawn on the outer skin alone.
  const layers = [
    { low: 0, colours: ['#ffc4d8', '#ffe4ec', '#ffffff', '#fff6d8'], flip: true },
    { low: 0.014, colours: ['#7a5a9a', '#a87ac0', '#d8a0cc', PALE], flip: false },
  ];
  for (const { low, colours, flip } of layers) {
    // The four shares and the four colours of a layer belong together by `k`; a fifth share would
    // need a fifth colour in both layers. Troughs, where `i % 4` is 2, are darkened to carve the
    // ribs.
    const rows = [0, 0.4, 0.75, 1].map((t, k) =>
      Array.from({ length: 32 }, (_, i): Vertex => ({ at: rib(i, t, low), colour: dark(colours[k], i % 4 === 2 ? 0.5 : 1), joint: 'body' })),
    );
    mesh.grid(rows, { wrap: true, flip, glow: 0.4, line: flip ? 0 : 0.009 });
  }
  // The foot meets the shell at -0.36 with a radius of 0.09, wider than the opening of 0.06 that
  // the ribs leave in the middle.
  tools.lathe([[-0.46, 0.01, GOLD], [-0.43, 0.05, PALE], [-0.39, 0.03, GOLD], [-0.36, 0.09, GOLD]], 'body', { y: HEIGHT, sides: 8 });
  treasure.tassel(0, HEIGHT - 0.44, 0, '#8a6ad0', 0.2);
  const drops = ['#ffe28a', '#9fe8c0', '#9fd4ff', '#ffb4a0', '#e2b8ff'];
  // At 0.44 from the centre the drops stay well clear of the pearl's 0.29. There must be as many
  // colours in `drops` as places here.
  allRound(5, (i, x, z) => tools.orb(add(middle, [0.44 * x, 0, 0.44 * z]), 0.036, drops[i], 'drops', { sides: 6, rows: 4, line: 0.005 }));
  return treasure.done();
}

/** A black sword with four others round it. */
function slayer(): Made {
  const red = '#e8324a';
  const sword = floating('slayer', [['array', 'body', [0, HEIGHT, 0]]], {
    // An eighth of a round is half the gap between two of the four swords, so the set starts
    // turned by half a gap.
    play: (angle) => ({ array: [0, angle + ROUND * 0.125, 0] }),
    strike: { 'array+': [[0.3, [0, 0, 0]], [0.5, [0, -0.3, 0]], [0.7, [0, 0, 0]]] },
    hit: [-1.45, 0, 0],
  });
  const { mesh, tools } = sword;
  // Rows go from the guard down to the point, since this sword hangs with its tip below. The
  // second radius is about a quarter of the first, and with four sides that makes a flat diamond
  // whose corners are the two edges.
  const blade = [[0.2, 0.085], [0.12, 0.07], [-0.3, 0.078], [-0.42, 0.095], [-0.62, 0.001]].map(([y, r], i): Station => ({
    at: [0, HEIGHT + y, 0],
    r: [r, r * 0.26],
    colour: i ? '#16060f' : GOLD,
    joint: 'body',
  }));
  // `paint` overrules the stations' colours near the side corners, where |x| is above 0.5, so the
  // edges run red along the whole blade and the rest keeps its dark colour.
  mesh.tube(blade, { sides: 4, up: [0, 0, 1], line: 0.01, glow: 0.7, paint: (colour, x) => (abs(x) > 0.5 ? rgb('#ff3048') : colour) });
  // `side` serves twice: as z it puts signs and eye on front and back, as x it mirrors the guard's
  // horns to left and right.
  for (const side of bothSides) {
    // The signs stand at 0.028 from the middle plane. The blade's half thickness beside them is
    // about 0.02 (0.078 * 0.26), so they float just over it and aren't swallowed.
    for (let i = 0; i < 4; i++) sign(mesh, [0, HEIGHT + 0.06 - i * 0.11, side * 0.028], [0, 0, side], [0, 1, 0], 0.032, '#ffd0b0', 'body', i);
    const guard: Bead[] = [
      [0, HEIGHT + 0.21, 0, 0.05],
      [side * 0.12, HEIGHT + 0.2, 0, 0.045],
      [side * 0.22, HEIGHT + 0.26, 0, 0.03],
      [side * 0.25, HEIGHT + 0.37, 0, 0.002],
    ];
    tools.horn(guard, 'body', GOLD, { up: [0, 0, 1] });
    tools.horn(
      [
        [side * 0.08, HEIGHT + 0.19, 0, 0.035],
        [side * 0.17, HEIGHT + 0.11, 0, 0.024],
        [side * 0.18, HEIGHT + 0.02, 0, 0.002],
      ],
      'body',
      GOLD,
      { up: [0, 0, 1] },
    );
    tools.eye([0, HEIGHT + 0.215, side * 0.045], [0, 0, side], 0.04, red, 'body');
  }
  const [leather, cord] = ['#2a1420', '#4a1c30'];
  tools.lathe(
    [
      [0.2, 0.05, GOLD], [0.26, 0.035, PALE, leather], [0.3, 0.036, cord], [0.36, 0.033, leather],
      [0.42, 0.036, cord], [0.46, 0.034, leather, GOLD], [0.5, 0.055, PALE], [0.54, 0.02, GOLD],
    ],
    'body', { y: HEIGHT, sides: 8 },
  );
  // The stone's lower end, 0.57 - 0.045 = 0.525, reaches into the hilt, which ends at 0.54, so no
  // gap shows between them.
  tools.orb([0, HEIGHT + 0.57, 0], 0.045, red, 'body');
  const ribbon: Bead[] = [
    [0.03, HEIGHT + 0.5, -0.03, 0.02],
    [0.13, HEIGHT + 0.56, -0.06, 0.028],
    [0.22, HEIGHT + 0.47, -0.08, 0.03],
    [0.32, HEIGHT + 0.52, -0.1, 0.026],
    [0.4, HEIGHT + 0.44, -0.12, 0.002],
  ];
  tools.band(ribbon, 'body', '#c8202f', '#ff9a80');
  allRound(4, (i, x, z) => {
    // The small swords circle at 0.38, outside the great guard's tips at 0.25. They point down
    // from 0.12 to -0.3.
    const at: Vector = [0.38 * x, HEIGHT + 0.12, 0.38 * z];
    tools.blade(at, [0, -1, 0], 0.42, 0.032, 'array', ['#ff7a5a', '#5ac8ff', '#6ae0a0', '#c08aff'][i], '#ffffff', [x, 0, z]);
    // (-z, x) is square to the direction (x, z), so the crossguard lies along the circle. For x =
    // 1, z = 0 its ends are at x = 0.38 and z = 0.055 and -0.055.
    const guard: Bead[] = [[at[0] - 0.055 * z, at[1], at[2] + 0.055 * x, 0.012], [at[0] + 0.055 * z, at[1], at[2] - 0.055 * x, 0.012]];
    tools.horn(guard, 'array', GOLD, { sides: 4, up: [0, 1, 0], line: 0.004 });
    tools.horn([[...at, 0.012], [at[0], at[1] + 0.1, at[2], 0.012]], 'array', GOLD, { sides: 4, line: 0.004 });
  });
  return sword.done();
}

/** The eight trigrams, their lowest line in the last place: 1 is whole, 0 broken. */
const trigrams = [0b111, 0b110, 0b101, 0b100, 0b000, 0b001, 0b010, 0b011];
/** A mirror of light and dark in a golden frame. */
function yinyang(): Made {
  const middle: Vector = [0, HEIGHT + 0.06, 0];
  const mirror = floating('yinyang', [['face', 'body', middle], ['pair', 'body', middle]], {
    // The face and the pair of lights turn about z against each other, while frame and trigrams
    // hang on `body` and stand still. Both centres are `middle`, so the face turns in the frame
    // without wobbling.
    play: (angle) => ({ face: [0, 0, -angle], pair: [0, 0, angle] }),
    hit: [-0.15, 0, 0],
  });
  const { mesh, tools } = mirror;
  // The face is a little wider than the frame's opening of 0.28, and its planes at 0.034 lie
  // within the frame's half depth of 0.04. Its rim is thus always covered by the frame while it
  // turns.
  const r = 0.285;
  /** The line between light and dark, and the rim on a side. */
  const curve = (t: number): readonly [x: number, y: number] => {
    // Two half circles of radius r / 2 make the winding line. It goes from (0, r) by (r / 2, r /
    // 2) to the centre at t = 0.5, then by (-r / 2, -r / 2) to (0, -r).
    if (t < 0.5) return [(r / 2) * sin(ROUND * t), r / 2 + (r / 2) * cos(ROUND * t)];
    return [(-r / 2) * sin(ROUND * (t - 0.5)), -r / 2 + (r / 2) * cos(ROUND * (t - 0.5))];
  };
  // The rim starts at (0, r) and ends at (0, -r) just as the winding line does, so the two rows of
  // a half close at both ends without a gap.
  const arc = (side: Side) => (t: number): readonly [x: number, y: number] => [side * r * sin(PI * t), r * cos(PI * t)];
  // The grid joins the two rows point by point, so both need the same number of samples. With 21,
  // point 10 falls on t = 0.5, where the winding line changes from one half circle to the other.
  const row = (line: (t: number) => readonly [x: number, y: number], z: number, colour: Colour): Vertex[] =>
    Array.from({ length: 21 }, (_, i) => {
      const [x, y] = line(i / 20);
      return { at: add(middle, [x, y, z]), colour, joint: 'face' };
    });
  for (const face of bothSides) {
    for (const [side, inner, rim] of [[-1, '#ffffff', '#b8ecf4'], [1, '#34305c', '#0c0d18']] as const) {
      // Changing the half or the face mirrors the order of the points, and changing both restores
      // it. The sign of the product therefore tells when the surface has to be flipped.
      mesh.grid([row(curve, face * 0.034, inner), row(arc(side), face * 0.034, rim)], { line: 0, glow: 1, flip: side * face < 0 });
    }
    for (const [y, colour] of [
      [r / 2, '#ffffff'],
      [-r / 2, '#14142a'],
    ] as const)
      tools.disc(add(middle, [0, y, 0]), [0, 0, face], 0.045, 0.045, colour, 'face', 0.038);
    allRound(8, (i, x, y) => {
      for (let k = 0; k < 3; k++) {
        const far = 0.33 + k * 0.026;
        // Bit `k` counts outwards from the middle. For 0b110 the line at 0.33 is broken and those
        // at 0.356 and 0.382 are whole.
        const isWhole = (trigrams[i] >> k) & 1;
        // A whole line is one piece 0.11 long. A broken one is two pieces of 0.042 with a gap of
        // 0.026, so both kinds span the same length.
        for (const [from, to] of isWhole ? [[-0.055, 0.055]] : [[-0.055, -0.013], [0.013, 0.055]]) {
          // `up` goes along the direction (x, y) and `along` square to it, on (y, -x). For x = 0,
          // y = 1 the point is (along, far + up). Its z of 0.046 is just beyond the frame's 0.04,
          // on which the lines lie.
          const vertex = (along: number, up: number): Vertex => ({
            at: add(middle, [x * (far + up) + y * along, y * (far + up) - x * along, face * 0.046]),
            colour: '#2a1c24',
            joint: 'body',
          });
          mesh.grid([[vertex(from, 0.008), vertex(to, 0.008)], [vertex(from, -0.008), vertex(to, -0.008)]], { line: 0, glow: 1, flip: face > 0 });
        }
      }
    });
  }
  frame(mirror, middle);
  for (const side of bothSides) {
    tools.horn(
      [
        [0, HEIGHT + 0.47, 0, 0.035],
        [side * 0.1, HEIGHT + 0.53, 0, 0.03],
        [side * 0.07, HEIGHT + 0.6, 0, 0.02],
        [side * 0.01, HEIGHT + 0.58, 0, 0.004],
      ],
      'body',
      GOLD,
      { up: [0, 0, 1] },
    );
  }
  for (const [side, colour, core] of [[1, '#fff0a0', '#ffffff'], [-1, '#4a3a90', '#a08aff']] as const) {
    tools.orb(add(middle, [side * 0.52, 0, 0]), 0.05, colour, 'pair');
    for (let i = 1; i < 4; i++) {
      // The beads follow their light on the same circle, set back against its turning, and shrink
      // from 0.027 to 0.013. Reversing the turn of `pair` would make the tail run ahead.
      const angle = i * 0.22;
      tools.orb(add(middle, [side * 0.52 * cos(angle), -side * 0.52 * sin(angle), 0]), 0.034 - i * 0.007, core, 'pair', { line: 0, sides: 5, rows: 4 });
    }
  }
  mirror.tassel(-0.05, HEIGHT - 0.37, 0, '#f4f8ff', 0.26);
  mirror.tassel(0.05, HEIGHT - 0.37, 0, '#2a2650', 0.26);
  return mirror.done();
}
function frame({ mesh, tools }: Treasure, middle: Vector): void {
  const [inner, outer, deep, colour] = [0.28, 0.415, 0.04, '#e8c878'];
  // These rows go once round the ring's cross-section, and the last repeats the first to close it.
  // `wrap` closes the other way, round the mirror. `deep` is half the depth.
  const rows: [r: number, z: number, colour: Colour][] = [
    [inner, -deep, GOLD],
    [inner, deep, GOLD],
    [inner + 0.006, deep, colour],
    [outer - 0.006, deep, colour],
    [outer, deep * 0.6, GOLD],
    [outer, -deep * 0.6, GOLD],
    [outer - 0.006, -deep, colour],
    [inner + 0.006, -deep, colour],
    [inner, -deep, GOLD],
  ];
  const ring = ([r, z, shade]: (typeof rows)[number]): Vertex[] =>
    round(32, (angle) => ({ at: add(middle, [r * sin(angle), r * cos(angle), z]), colour: shade, joint: 'body' }));
  mesh.grid(rows.map(ring), { wrap: true, line: 0.01, glow: 0.3 });
  // This bead covers 0.275 to 0.315 from the centre and so hides the joint between the still frame
  // and the turning face.
  tools.ring(middle, 0.295, 0.02, PALE, 'body', { steps: 32 });
  tools.ring(middle, 0.42, 0.024, GOLD, 'body', { steps: 32, line: 0.007 });
}

/** Where they hang, and how long their threads are. */
const jewels: readonly (readonly [colour: string, x: number, y: number, z: number, thread: number])[] = [
  ['#ffd24a', -0.42, 0.03, 0.1, 0.1],
  ['#e8f0f8', -0.21, -0.02, 0.2, 0.16],
  ['#3f78ff', 0, 0.01, 0.26, 0.12],
  ['#ff4a4a', 0.21, -0.02, 0.2, 0.16],
  ['#b060ff', 0.42, 0.03, 0.06, 0.1],
  ['#3fe0a0', -0.2, 0.42, 0.14, 0],
  ['#ff9ad0', 0.23, 0.4, 0.13, 0],
];
/**
 * Rows are x, height, z and radius of a crown of leaves, measured from the axis at HEIGHT.
 */
const crowns = [
  [-0.33, 0.22, 0.04, 0.2], [0.34, 0.2, 0, 0.2], [0, 0.5, 0, 0.22], [-0.17, 0.4, -0.1, 0.17],
  [0.2, 0.42, -0.08, 0.17], [0.02, 0.27, 0.16, 0.17], [0, 0.28, -0.24, 0.18],
];
function jeweltree(): Made {
  const bark = '#d8a040';
  const tree = floating('jeweltree', [['left', 'body', [-0.05, HEIGHT, 0]], ['right', 'body', [0.05, HEIGHT, 0]]], {
    play: (angle) => ({ left: [0.05 * sin(angle), 0, 0.06 * sin(angle + 1)], right: [0.05 * sin(angle + 2), 0, 0.06 * sin(angle + 3)] }),
    strike: { left: [[0.3, [0, 0, 0.2]], [0.5, [0, 0, -0.3]]], right: [[0.3, [0, 0, -0.2]], [0.5, [0, 0, 0.3]]] },
    hit: [0.5, 0, 0],
  });
  const { mesh, tools } = tree;
  // Leaves, threads and jewels all choose their joint by this test, so a jewel sways with the
  // leaves on its side. An x of exactly 0 goes right. Trunk and branches stay on `body`.
  const halfOf = (x: number): string => (x < 0 ? 'left' : 'right');
  const trunk: Bead[] = [
    [0.04, HEIGHT - 0.4, 0, 0.1], [-0.06, HEIGHT - 0.26, 0.02, 0.07], [0.05, HEIGHT - 0.1, 0, 0.06],
    [-0.02, HEIGHT + 0.06, 0, 0.055], [0.02, HEIGHT + 0.22, 0, 0.04], [0, HEIGHT + 0.4, 0, 0.02],
  ];
  tools.curve(trunk, 'body', bark);
  for (const [x, y, z, r] of crowns) {
    tools.curve(
      [
        [0, HEIGHT + y * 0.35 - 0.04, 0, 0.035],
        [x * 0.6, HEIGHT + y * 0.7, z * 0.6, 0.024],
        [x, HEIGHT + y, z, 0.016],
      ],
      'body',
      bark,
      { sides: 5, line: 0.005 },
    );
    for (const [aside, up, size] of [[0, 0, 1], [-0.7, -0.2, 0.62], [0.7, -0.18, 0.64]]) {
      const at: Vector = [x + aside * r, HEIGHT + y + up * r, z + 0.1 * r * aside];
      // The ball tells heights from -1 to 1; this brings them to 0 to 1, dark beneath and light on
      // top.
      const leaves = (height: number): Colour => tint('#14705a', '#9ff0b8', (height + 1) / 2);
      mesh.ball(at, [size * r, size * r * 0.62, size * r], leaves, halfOf(x), { sides: 8, rows: 5, line: 0.008, glow: 0.35 });
    }
  }
  for (const [colour, x, y, z, thread] of jewels) {
    // A thread of 0 means the jewel sits in the leaves, and none is drawn. Otherwise the thread
    // ends at `y`, within the jewel, whose top is at `y` + 0.01.
    if (thread) tools.horn([[x, HEIGHT + y + thread, z, 0.005], [x, HEIGHT + y, z, 0.005]], halfOf(x), PALE, { sides: 4, line: 0 });
    const jewel = [[0.04, 0.012], [0.01, 0.06], [-0.03, 0.06], [-0.1, 0.001]].map(([up, r]): Bead => [x, HEIGHT + y + up - 0.03, z, r]);
    tools.rod(jewel, halfOf(x), (i) => (i ? tint(colour, '#ffffff', 0.1) : '#ffffff'), { sides: 6, flat: true, line: 0.007, glow: 0.75 });
  }
  // The earth lies from -0.4 at the wall to -0.37 in the middle, so it covers the foot of the
  // trunk, which starts at -0.4.
  const pot = raised([
    [-0.54, 0.12, 0.12, '#1f4a7a'],
    [-0.52, 0.2, 0.2, '#2a62a0'],
    [-0.42, 0.27, 0.27, '#3f86c8'],
    [-0.4, 0.3, 0.3, GOLD],
    [-0.36, 0.3, 0.3, PALE],
    [-0.36, 0.25, 0.25, GOLD],
    [-0.4, 0.24, 0.24, '#6a4a2a'],
    [-0.37, 0, 0, '#8a6a3a'],
  ]);
  tools.hollow(pot, 'body', { power: 1, sides: 14 });
  return tree.done();
}

/** It boils over its own fire, and its lid claps. */
function jadecauldron(): Made {
  const [jade, lit] = ['#46c08e', '#7fe0b0'];
  const cauldron = floating('jadecauldron', [['lid', 'body', [0, HEIGHT + 0.14, 0]], ['fire', 'body', [0, HEIGHT - 0.48, 0]]], {
    // Cutting the sines off at 0 lets the lid jump but never sink below its seat. A large slow
    // jump and a small one three times as fast add up to a clatter of at most 0.047.
    play: (angle) => ({
      'lid+': [0, 0.035 * max(0, sin(2 * angle)) + 0.012 * max(0, sin(6 * angle)), 0],
      lid: [0.05 * sin(4 * angle), 0, 0.06 * sin(2 * angle)],
      fire: [0.08 * sin(3 * angle), angle, 0.08 * sin(2 * angle)],
      'fire+': [0, 0.02 * sin(4 * angle), 0],
    }),
    strike: { 'lid+': [[0.25, [0, 0.05, 0]], [0.42, [0, 0.35, -0.1]], [0.66, [0, 0.3, -0.1]]] },
    hit: [0.8, 0, 0],
  });
  const { tools } = cauldron;
  tools.lathe(
    [
      [-0.3, 0.06, '#1f7a5c'], [-0.27, 0.2, '#2f9a74'], [-0.17, 0.32, jade], [-0.06, 0.35, lit, GOLD], [-0.05, 0.365, PALE], [0.01, 0.365, GOLD, jade],
      [0.02, 0.345, lit], [0.1, 0.29, jade, GOLD], [0.11, 0.32, PALE], [0.15, 0.32, GOLD], [0.14, 0.26, '#ff8a3a'], [0.13, 0.01, '#fff0a0'],
    ],
    'body', { y: HEIGHT, sides: 16, line: 0.01, glow: 0.2 },
  );
  cauldron.legs(0.32, 0.09);
  // The discs sit on the widest band, whose radius is 0.365 from -0.05 to 0.01; moving that band
  // means moving them.
  allRound(3, (_, x, z) => tools.disc([0.365 * x, HEIGHT - 0.02, 0.365 * z], [x, 0, z], 0.055, 0.055, '#e8503a', 'body', 0.008, { mid: '#ffd0a0' }));
  for (const side of bothSides) {
    // The handle loops from front to back at the side. It stands 0.37 out, its inner side at about
    // 0.338, so the lid of radius 0.3 can rise between the two.
    const ear: Bead[] = [
      [side * 0.31, HEIGHT + 0.1, 0.09, 0.032],
      [side * 0.37, HEIGHT + 0.3, 0.09, 0.032],
      [side * 0.37, HEIGHT + 0.34, 0, 0.036],
      [side * 0.37, HEIGHT + 0.3, -0.09, 0.032],
      [side * 0.31, HEIGHT + 0.1, -0.09, 0.032],
    ];
    tools.horn(ear, 'body', GOLD, { plain: true, up: [1, 0, 0] });
  }
  // Heights are told from the figure's zero, not from the joint, so the lid is drawn where it
  // rests: its border at 0.15 lies on the bowl's lip.
  tools.lathe(
    [[0.15, 0.3, GOLD], [0.17, 0.3, PALE, jade], [0.24, 0.25, lit], [0.3, 0.13, jade, GOLD], [0.31, 0.14, PALE], [0.34, 0.05, GOLD], [0.37, 0.04, GOLD]],
    'lid', { y: HEIGHT, sides: 16, line: 0.009, glow: 0.2 },
  );
  tools.ring([0, HEIGHT + 0.44, 0], 0.07, 0.022, (i) => (i % 3 ? GOLD : PALE), 'lid', { steps: 12 });
  allRound(5, (i, x, z) => {
    // Tongues of 0.24 and 0.29 take turns. Leaning slightly outwards, they rise from -0.54 to
    // about -0.31 and -0.27 and so lick the bowl's bottom at -0.3.
    tools.leaf([0.08 * x, HEIGHT - 0.54, 0.08 * z], norm([x * 0.35, 1, z * 0.35]), 0.24 + 0.05 * (i % 2), 0.075, 'fire', '#ff6a2a', '#fff0a0', {
      glow: 1,
      bend: 0,
    });
  });
  tools.orb([0, HEIGHT - 0.46, 0], 0.09, '#ffe27a', 'fire', { line: 0 });
  return cauldron.done();
}

/** With six arms, a roof, and sparks round it. */
function lifelamp(): Made {
  const red = '#c8402f';
  const lamp = floating('lifelamp', [['flame', 'body', [0, HEIGHT - 0.12, 0]], ['sparks', 'body', [0, HEIGHT, 0]]], {
    play: (angle) => ({
      flame: [0.1 * sin(2 * angle), angle, 0.1 * sin(3 * angle)],
      'flame+': [0, 0.012 * sin(4 * angle), 0],
      sparks: [0.15, angle, 0],
    }),
    strike: { 'flame+': [[0.3, [0, 0, 0]], [0.45, [0, 0.1, 0.25]], [0.7, [0, 0, 0]]] },
    hit: [0.35, 0, 0],
  });
  const { tools } = lamp;
  tools.lathe(
    [
      [-0.46, 0.12, GOLD], [-0.44, 0.2, PALE], [-0.4, 0.2, GOLD, red], [-0.34, 0.1, '#8c2f2a', GOLD], [-0.3, 0.06, PALE],
      [-0.25, 0.09, GOLD], [-0.2, 0.17, PALE], [-0.17, 0.17, GOLD, '#ffb040'], [-0.18, 0.05, '#ffe08a'],
    ],
    'body', { y: HEIGHT, sides: 12 },
  );
  allRound(8, (_, x, z) => tools.leaf([0.13 * x, HEIGHT - 0.26, 0.13 * z], norm([x, 0.45, z]), 0.2, 0.065, 'body', '#e8788a', '#ffe4e0', { bend: 0.4 }));
  const arm = [[0.2, -0.2, 0.014], [0.29, -0.02, 0.015], [0.28, 0.12, 0.015], [0.2, 0.26, 0.014]];
  const eave = [[0.26, 0.28, 0.016], [0.37, 0.26, 0.016], [0.42, 0.33, 0.002]];
  // It turns a flat profile of distance, height and radius into beads on one direction, so arm and
  // eave are drawn once and set six times.
  const onWay = (line: readonly (readonly number[])[], x: number, z: number): Bead[] => line.map(([far, y, r]) => [far * x, HEIGHT + y, far * z, r]);
  allRound(6, (_, x, z) => tools.horn(onWay(arm, x, z), 'body', GOLD, { plain: true, sides: 5, up: [-z, 0, x], line: 0.004 }), 0.5);
  tools.lathe(
    [[0.24, 0.3, GOLD], [0.25, 0.34, PALE, red], [0.29, 0.27, '#e0604a'], [0.36, 0.13, red, GOLD], [0.38, 0.1, PALE], [0.42, 0.03, GOLD]],
    'body', { y: HEIGHT, sides: 6, flat: true },
  );
  // Count and offset are those of the arms above, so each eave stands over an arm. The tassel
  // hangs at 0.37, where the eave is lowest, before its tip curls up.
  allRound(6, (_, x, z) => {
    tools.horn(onWay(eave, x, z), 'body', GOLD, { sides: 4, line: 0.004, up: [-z, 0, x] });
    lamp.tassel(0.37 * x, HEIGHT + 0.25, 0.37 * z, red, 0.2);
  }, 0.5);
  tools.ring([0, HEIGHT + 0.5, 0], 0.085, 0.02, (i) => (i % 3 ? GOLD : PALE), 'body', { steps: 14 });
  allRound(4, (i, x, z) => {
    tools.leaf([0.03 * x, HEIGHT - 0.17, 0.03 * z], norm([x * 0.12, 1, z * 0.12]), 0.34, 0.095, 'flame', '#ff9a2a', '#fffbe0', {
      glow: 1,
      line: i ? 0 : 0.006,
      bend: 0,
    });
  });
  tools.orb([0, HEIGHT - 0.08, 0], 0.09, '#fff0a0', 'flame', { line: 0 });
  // The wisps rise by 0.09 from one to the next, and at 0.47 they pass outside the eaves' tips at
  // 0.42.
  allRound(3, (i, x, z) => tools.wisp([0.47 * x, HEIGHT - 0.1 + 0.09 * i, 0.47 * z], 0.06, 'sparks', '#ffb040'));
  return lamp.done();
}

/** Of silk in eight panels, with strings of pearls. */
function parasol(): Made {
  const panels = 8;
  // `strings` is a child of `top`: it turns with the roof and adds its own sway. Its pivot is at
  // 0.12, the height of the roof's rim.
  const treasure = floating('parasol', [['top', 'body', [0, HEIGHT, 0]], ['strings', 'top', [0, HEIGHT + 0.12, 0]]], {
    play: (angle) => ({ top: [0, angle + (ROUND * 0.5) / panels, 0], strings: [0.05 * sin(angle), 0, 0.05 * cos(angle)] }),
    hit: [1.1, 0, 0],
  });
  const { mesh, tools } = treasure;
  // There is one point more than 32, since this grid isn't wrapped and the last point must repeat
  // the first. Both get the first colour, because the number of panels is even.
  const ring = (t: number, colours: readonly Colour[], low: number): Vertex[] =>
    Array.from({ length: panels * 4 + 1 }, (_, i) => {
      const angle = (i / (panels * 4)) * ROUND;
      // The rim is full at the ribs and drawn in between them: for t = 1 it is 0.56 at `i` = 0 and
      // 0.515 at `i` = 2, half a panel on.
      const far = t * (0.56 - 0.045 * abs(sin((panels / 2) * angle)));
      return { at: [far * sin(angle), HEIGHT + 0.42 - 0.3 * t ** 1.6 - low, far * cos(angle)], colour: colours[floor(i / 4) % 2], joint: 'top' };
    });
  const silk = ['#5a3fb0', '#2f6ac8'];
  const edge = ['#3a2480', '#1f4a9a'];
  const rows: [t: number, colours: readonly Colour[]][] = [
    [0.03, [GOLD, GOLD]], [0.1, [PALE, PALE]], [0.12, silk], [0.5, ['#8a6ae0', '#4a9ae8']], [0.82, silk],
    [0.84, [GOLD, GOLD]], [0.92, [PALE, PALE]], [0.94, edge], [1, edge],
  ];
  mesh.grid(rows.map(([t, colours]) => ring(t, colours, 0)), { glow: 0.45, line: 0.008, flip: true });
  // The lining uses the same shares, 0.01 lower and without the flip, so the roof can be seen from
  // beneath as well.
  mesh.grid(rows.map(([t]) => ring(t, ['#2a1c5a', '#1c3468'], 0.01)), { glow: 0.5, line: 0 });
  tools.lathe(
    [
      [-0.46, 0.01, GOLD], [-0.44, 0.03, PALE, '#7a2424'], [-0.28, 0.026, '#a8362c', GOLD], [-0.25, 0.035, PALE],
      [-0.22, 0.016, GOLD, '#e8d0a0'], [0.38, 0.014, '#e8d0a0', GOLD], [0.42, 0.05, PALE], [0.47, 0.02, GOLD],
    ],
    'body', { y: HEIGHT, sides: 8 },
  );
  tools.orb([0, HEIGHT + 0.52, 0], 0.055, JADE, 'body');
  // Sine and cosine of half a panel turn a rib's direction to the middle of the panel, where the
  // beads on the roof are set.
  const [s, c] = [sin(ROUND / 16), cos(ROUND / 16)];
  allRound(panels, (i, x, z) => {
    tools.horn([[0.02 * x, HEIGHT + 0.12, 0.02 * z, 0.007], [0.34 * x, HEIGHT + 0.25, 0.34 * z, 0.007]], 'top', PALE, { sides: 4, line: 0, up: [-z, 0, x] });
    tools.orb([0.4 * x * c + 0.4 * z * s, HEIGHT + 0.265, 0.4 * z * c - 0.4 * x * s], 0.032, ['#ffffff', '#ffe28a'][i % 2], 'top', { sides: 6, rows: 4 });
    // Four beads hang from just inside the rim at heights 0.08, 0.01, -0.06 and -0.13; the last is
    // larger and of jade.
    for (let k = 0; k < 4; k++) {
      const isLast = k === 3;
      tools.orb([0.55 * x, HEIGHT + 0.08 - k * 0.07, 0.55 * z], isLast ? 0.032 : 0.022, isLast ? JADE : '#ffffff', 'strings', {
        sides: 6,
        rows: 4,
        line: 0.004,
      });
    }
  });
  treasure.tassel(0, HEIGHT - 0.45, 0, '#c8402f', 0.2);
  return treasure.done();
}

/**
 * The values are functions, so nothing is built until one is called. Names written after
 * `...seals` win over the same names in it, and those made above match the names given to
 * `floating`.
 */
export const TREASURES: Readonly<Record<string, () => Made>> = {
  ...seals, dragoncauldron, pearl, slayer, yinyang, jeweltree, jadecauldron, lifelamp, parasol, goldseal,
};

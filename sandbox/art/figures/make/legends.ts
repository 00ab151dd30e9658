// Great beasts on the bodies of known ones: they wear crests, blades and flames.
import { type BodyMotion, placeIn } from './bake';
import type { BeastLook, BeastName, Coat } from './beastLooks';
import { LEGS } from './beastMotion';
import { beast } from './beasts';
import type { Made } from './figure';
import { around, type Bead, GOLD, kit, type Kit, PALE, way } from './kit';
import { abs, add, cos, mix, mul, norm, PI, sin, smooth, sub, tint, type Vector, vmix } from './math';
import type { Joint, Mesh, Station } from './mesh';
import { bothSides, letteredSides } from './sides';
import { snakeHead } from './snakes';
import { type Extra, extend } from './turned';

/**
 * Gives the place of a joint by its name. `extras` gets a lookup over the known beast's joints
 * alone, while `wear` gets one made after the new joints have joined, so only `wear` can ask for
 * places such as `pearl`.
 */
type Places = (joint: string) => Vector;
interface Dress {
  /**
   * Five colours by position: fur, belly, dark back, accent, eye. `dressed` takes them apart in
   * this order, so swapping two entries recolours the beast without a type error.
   */
  coat: Coat;
  look: Omit<BeastLook, 'colours'>;
  /**
   * Handed on beside the mesh and not applied here: the numbers in `extras` and `wear` are in the
   * beast's own size before scaling.
   */
  scale: number;
  /** Joints of its own, which sway by themselves. */
  extras?(placeOf: Places): Extra[];
  wear(tools: Kit, placeOf: Places, mesh: Mesh): void;
}

/** A known beast that wears more. */
function dressed(name: BeastName, { coat: [fur, belly, back, accent, eye], look, scale, extras, wear }: Dress): Made {
  const colours = { fur, belly, dark: back, accent, eye };
  // `look` is spread last so that it can overrule the defaults: the fox sets `tails: 0` and so
  // replaces the 1 given here, which makes room for its own nine.
  const { mesh, motion: bare } = beast(name, { colours, tails: 1, wild: true, ...look });
  const motion: BodyMotion = extras ? extend(bare, extras(placeIn(bare.joints))) : bare;
  // A joint's number in the mesh is its position in the motion's list, so the two must keep the
  // same order. Joints from `skinned` onwards get no number here.
  motion.joints.slice(0, motion.skinned).forEach(([joint], i) => mesh.joints.set(joint, i));
  wear(kit(mesh), placeIn(motion.joints), mesh);
  return { mesh, motion, scale };
}

/** Antlers like a tree, a long mane, fire at the shoulders, a pearl that it plays with. */
const azuredragon = (): Made =>
  dressed('dragon', {
    coat: ['#2488c8', '#eaf6e4', '#123a72', '#7ff0dc', '#fff08a'],
    look: { fin: 2.1, head: 1.08 },
    scale: 1.75,
    // `at` is a place in the whole figure and not a distance from the parent, hence the sum with
    // the place of `body4`. The clouds hang on `veil` under `root`, so they don't follow the bends
    // of the body.
    extras: (placeOf) => [
      { name: 'pearl', parent: 'body4', at: add(placeOf('body4'), [0, -0.42, 0.5]), sway: [0.2, 0.2, 0] },
      { name: 'veil', parent: 'root', at: [0, 0.2, 0], sway: [0, 0.12, 0] },
    ],
    wear(tools, placeOf) {
      const place = around(placeOf('head'), 1.45);
      // The first row of beads is the stem and the other three are twigs. A twig has to begin
      // within the stem: the first starts at height 0.28, close to the stem's bead at 0.3, so no
      // gap shows.
      const antler: Bead[][] = [
        [[0.05, 0.12, 0, 0.036], [0.13, 0.3, -0.1, 0.03], [0.26, 0.5, -0.18, 0.024], [0.3, 0.74, -0.12, 0.002]],
        [[0.12, 0.28, -0.1, 0.02], [0.1, 0.44, 0.04, 0.002]],
        [[0.2, 0.41, -0.14, 0.02], [0.42, 0.52, -0.2, 0.002]],
        [[0.27, 0.56, -0.18, 0.015], [0.2, 0.72, -0.3, 0.002]],
      ];
      for (const side of bothSides) {
        // `place` enlarges only the position, so the radius needs its own factor: 0.036 becomes
        // 0.054 at the root. Multiplying x by `side` mirrors the antler.
        for (const branch of antler) tools.horn(branch.map(([x, y, z, r]) => [...place(x * side, y, z), r * 1.5]), 'head', '#f6e2a4');
        for (let i = 0; i < 6; i++) {
          // The six locks fan out from rising to falling: the upward part goes from 0.4 to -0.6
          // before `norm`. A leaf multiplies its length by this direction, so it must have length
          // 1.
          const along = norm([side * (0.35 + 0.1 * i), 0.4 - i * 0.2, -1]);
          tools.leaf(place(side * 0.09, 0.1 - i * 0.045, -0.02), along, 0.62 - 0.05 * i, 0.075, 'head', '#3fd0c0', '#f4fff6', {
            end: { head: 0.5, body0: 0.5 },
          });
        }
        for (let i = 0; i < 5; i++) {
          const root = add(placeOf('body4'), [side * 0.12, 0.05 + i * 0.02, 0.1 - i * 0.1]);
          tools.leaf(root, norm([side * 0.9, 0.75 - i * 0.25, -0.8]), 0.62 - i * 0.07, 0.09, 'body4', '#54c8e8', '#ffffff');
        }
      }
      const pearl = placeOf('pearl');
      tools.orb(pearl, 0.13, '#ffe88a', 'pearl');
      for (let i = 0; i < 5; i++) {
        // 1.26 is about a fifth of a full turn, which spreads the five flames evenly round the
        // pearl. They already point mostly upwards, so `bend` is 0.
        const angle = i * 1.26;
        const root = add(pearl, [0.1 * cos(angle), 0.04, 0.1 * sin(angle)]);
        tools.leaf(root, norm([cos(angle) * 0.55, 1, sin(angle) * 0.55]), 0.2, 0.035, 'pearl', '#7ff0dc', '#ffffff', { glow: 0.8, bend: 0 });
      }
      tools.cloud([0.35, 0.16, 0.2], 0.5, 'veil');
      tools.cloud([-0.5, 0.14, -0.35], 0.42, 'veil');
    },
  });

/** Five blades on each shoulder, long fangs, white fire, the sign of a king on its brow. */
const whitetiger = (): Made =>
  dressed('tiger', {
    coat: ['#eef2f7', '#ffffff', '#202a3c', '#54b4e8', '#54ddff'],
    look: { head: 1.12, ruff: true, mane: '#f4f8ff', metal: true },
    scale: 2.05,
    // The joint names are built here and again in `wear`, and must match. Turns about z carry
    // `side`, so left and right mirror each other; the turns about x are the same for both.
    extras: (placeOf) =>
      letteredSides.map(([letter, side]) => ({
        name: `blades_${letter}`,
        parent: 'chest',
        at: add(placeOf('chest'), [side * 0.13, 0.14, 0]),
        sway: [0, 0, side * 0.06],
        strike: [0.5, 0, side * -0.35],
        droop: [0.2, 0, side * -0.2],
      })),
    wear(tools, placeOf, mesh) {
      const place = around(placeOf('head'), 1.37);
      for (const [letter, side] of letteredSides) {
        const blades = `blades_${letter}`;
        for (let i = 0; i < 5; i++) {
          // The fan opens from 0.3 to 1.62 radians away from upright, so the last blade lies just
          // past level. Lengths peak at 0.86 for the second and third blades and drop to 0.62 for
          // the last.
          const angle = 0.3 + i * 0.33;
          const along = norm([side * sin(angle), cos(angle), -0.55 - 0.08 * i]);
          tools.blade(placeOf(blades), along, 0.92 - abs(i - 1.5) * 0.12, 0.062, blades, '#b07a24', '#fff2c0', [0, 0, 1]);
        }
        const fang: Bead[] = [
          [...place(side * 0.036, -0.05, 0.195), 0.018],
          [...place(side * 0.038, -0.09, 0.205), 0.014],
          [...place(side * 0.034, -0.135, 0.195), 0.001],
        ];
        tools.horn(fang, 'head', '#fffaf0', { plain: true, glow: 0.6, line: 0.005 });
        for (let i = 0; i < 4; i++)
          tools.leaf(place(side * 0.11, 0.02 - i * 0.045, -0.02), norm([side, 0.25 - i * 0.35, -0.6]), 0.27, 0.055, 'head', '#dbe8f6', '#ffffff');
        for (const end of ['f', 'b']) {
          for (const u of [0, 1, 2]) {
            // Rooted at the top of the leg but carried by chest or hips, so the tuft stays with
            // the trunk when the leg swings.
            const root = add(placeOf(`${end}${letter}_leg`), [side * 0.07, 0.02, -0.02]);
            tools.leaf(root, norm([side * 0.5, 0.2 + u * 0.35, -1]), 0.32, 0.055, end === 'f' ? 'chest' : 'hips', '#b8d8f0', '#ffffff');
          }
        }
      }
      // Height, forward position and half width of three strokes. Lower ones lie further forward,
      // and within a stroke the ends sit 0.012 lower and further back than the middle, to follow
      // the curve of the brow.
      for (const [y, z, half] of [[0.1, 0.1, 0.05], [0.078, 0.125, 0.038], [0.05, 0.15, 0.045]]) {
        const stroke = [-1, 0, 1].map((u): Station => ({
          at: place(u * half, y - 0.012 * abs(u), z - 0.012 * abs(u)),
          r: [0.009, 0.006],
          colour: '#202a3c',
          joint: 'head',
        }));
        mesh.tube(stroke, { sides: 4, up: [0, 0.6, 1], line: 0 });
      }
      for (const u of [-1, 0, 1])
        tools.spike(place(u * 0.05, 0.125 - abs(u) * 0.01, 0.05), norm([u * 0.4, 1, -0.1]), u ? 0.13 : 0.2, 0.022, 'head', GOLD, PALE);
      for (let i = 0; i < 6; i++) {
        tools.leaf(placeOf('tail4'), norm([sin(i) * 0.45, 0.4 + 0.25 * cos(i * 2), -1]), 0.4, 0.06, 'tail4', '#cfe4f6', '#ffffff');
      }
    },
  });

/** A snake lives on its shell and looks over its head. */
const blacktortoise = (): Made =>
  dressed('turtle', {
    coat: ['#3d5a60', '#d8c890', '#1a2c32', '#25505a', '#ffd23a'],
    look: { head: 1.15 },
    scale: 2.5,
    // These joints stand along the raised neck of the snake that `wear` draws, so moving one means
    // moving the other. `phase` falls by 0.8 per joint, which makes the sway travel along the neck
    // instead of rocking it as one piece.
    extras: () => [
      { name: 's1', parent: 'spine', at: [0, 0.74, -0.24], sway: [0.05, 0.1, 0], droop: [0.75, 0.35, 0] },
      { name: 's2', parent: 's1', at: [0, 1.04, -0.34], sway: [0.05, 0.12, 0], phase: -0.8, strike: [0.5, 0, 0], droop: [0.8, 0.3, 0] },
      { name: 's3', parent: 's2', at: [0, 1.31, -0.2], sway: [0.05, 0.15, 0], phase: -1.6, strike: [0.3, 0, 0], droop: [0.3, 0.3, 0.3] },
    ],
    wear(tools, placeOf, mesh) {
      const high = 0.36;
      // Hands the snake from the shell to its neck by its share `t`. The coil below 0.62 stays
      // rigid on `spine`; up to 0.76 the load is split in halves, which softens the bend where the
      // neck leaves the shell.
      const carrier = (t: number): Joint => {
        if (t < 0.62) return 'spine';
        if (t < 0.76) return { spine: 0.5, s1: 0.5 };
        return t < 0.86 ? 's1' : t < 0.94 ? 's2' : 's3';
      };
      const path: [at: Vector, t: number][] = [];
      // Runs up to i = 18, where t is about 0.69, so the coil ends just before the first neck
      // point at 0.72 and `t` keeps rising along the path.
      for (let i = 0; i / 26 < 0.7; i++) {
        const t = i / 26;
        // Starts near the rear and goes 0.97 of a turn, so the coil ends at the rear again, where
        // the neck takes over. `near` meanwhile draws it inwards as it climbs, to 0.55 of its
        // first width.
        const angle = PI * 0.9 + (t / 0.7) * 2 * PI * 0.97;
        const near = 1 - 0.45 * smooth(0.35, 0.7, t);
        path.push([[0.5 * near * sin(angle), high + 0.05 + 0.42 * smooth(0.15, 0.72, t), 0.6 * near * cos(angle)], t]);
      }
      path.push(
        [[-0.06, high + 0.52, -0.33], 0.72],
        [[-0.16, high + 0.6, -0.34], 0.78],
        [[-0.17, high + 0.74, -0.32], 0.84],
        [[-0.09, high + 0.89, -0.27], 0.9],
        [[-0.01, high + 1, -0.14], 0.96],
        [[0, high + 1.03, 0.02], 1],
      );
      // Thickness grows from 0.02 at the tail to 0.08 at a quarter of the way. Past 0.9 it drops
      // to 0.068, so the neck is slimmer just behind the head.
      const beads = path.map(([at, t]): Bead => [...at, 0.08 * (0.25 + smooth(0, 0.25, t) * 0.75) * (t > 0.9 ? 0.85 : 1)]);
      // With one step per bead, `way` returns exactly as many steps as there are beads, so `i`
      // also fits `path`. More steps would pair the wrong `t` with a step and then run off the end
      // of `path`.
      const snake = way(beads, 1).map((step, i): Station => ({ ...step, colour: i % 2 ? '#6fd094' : '#2f8a68', joint: carrier(path[i][1]) }));
      mesh.tube(snake, { sides: 8, line: 0.009, glow: 0.2 });
      const colours = { fur: '#4fb080', belly: '#f4ecb8', dark: '#1c5a4a', accent: '#f0c050', eye: '#ff5a30' };
      snakeHead(mesh, [0, high + 1.02, 0.03], 0.125, colours, 's3', 's3');
      // The half step puts the first spike at 18 degrees, so none stands exactly at the front or
      // the rear, and the two sides match.
      for (let i = 0; i < 10; i++) {
        const angle = ((i + 0.5) / 10) * 2 * PI;
        tools.spike([0.41 * sin(angle), high + 0.06, 0.5 * cos(angle)], norm([sin(angle), 0.45, cos(angle)]), 0.2, 0.055, 'spine', '#3a6a74', PALE);
      }
      const place = around(placeOf('head'));
      for (const side of bothSides) {
        const horn: Bead[] = [
          [...place(side * 0.045, 0.08, 0.02), 0.026],
          [...place(side * 0.1, 0.2, -0.06), 0.02],
          [...place(side * 0.11, 0.3, -0.02), 0.001],
        ];
        tools.horn(horn, 'head', '#e9d7a8');
      }
      for (const x of [-1, 0, 1]) tools.leaf(place(x * 0.035, -0.07, 0.13), [x * 0.15, -1, -0.1], 0.18, 0.028, 'jaw', '#c8d8c0', '#ffffff');
    },
  });

/** Antlers that meet like a moon, clouds at the feet. */
const qilinlord = (): Made =>
  dressed('qilin', {
    coat: ['#f0bc4c', '#fff4d0', '#a8641c', '#2fb49c', '#c8402f'],
    look: { head: 1.1, mane: '#2fb49c', metal: true },
    scale: 1.95,
    wear(tools, placeOf) {
      const place = around(placeOf('head'), 1.34);
      for (const [letter, side] of letteredSides) {
        const antler: Bead[][] = [
          [
            [...place(side * 0.04, 0.1, 0), 0.045],
            [...place(side * 0.17, 0.24, -0.04), 0.04],
            [...place(side * 0.25, 0.44, -0.02), 0.032],
            [...place(side * 0.17, 0.66, 0.04), 0.002],
          ],
          [[...place(side * 0.2, 0.3, -0.03), 0.026], [...place(side * 0.36, 0.38, -0.1), 0.002]],
          [[...place(side * 0.24, 0.42, -0.02), 0.022], [...place(side * 0.38, 0.56, -0.08), 0.002]],
        ];
        for (const branch of antler) tools.horn(branch, 'head', '#fff0c0');
        for (let i = 0; i < 3; i++) {
          const root = add(placeOf('chest'), [side * 0.13, 0.12 - i * 0.06, 0.05]);
          tools.leaf(root, norm([side * 0.6, 0.8 - i * 0.3, -0.9]), 0.6 - 0.08 * i, 0.085, 'chest', '#2fb49c', '#f4fff0');
        }
        // The clouds are carried by the feet and so move with them. The names are put together
        // from end, letter and `_foot`, and must exist in the known beast.
        for (const end of ['f', 'b']) {
          const foot = `${end}${letter}_foot`;
          tools.cloud(add(placeOf(foot), [0, -0.05, -0.07]), 0.17, foot, '#ffffff', '#8fd0c4');
        }
      }
      for (let i = 0; i < 8; i++) {
        // Only the height comes from `hips`; the row itself runs along the middle line from z
        // -0.34 to 0.2. The first four leaves lie behind z -0.1 and go with the hips, the rest
        // with the spine.
        const root: Vector = [0, placeOf('hips')[1] + 0.19, mix(-0.34, 0.2, i / 7)];
        tools.leaf(root, norm([((i % 2) - 0.5) * 0.5, 1, -0.7]), 0.26, 0.06, i < 4 ? 'hips' : 'spine', '#3fc4a8', '#f4fff0');
      }
      for (let i = 0; i < 9; i++) {
        const along = norm([((i % 3) - 1) * 0.55, 0.1 + 0.5 * (i / 8), -1]);
        tools.leaf(add(placeOf('tail4'), [0, 0, 0.05]), along, 0.5, 0.075, 'tail4', '#2fb49c', '#fff4c0');
      }
      tools.orb(place(0, 0.115, 0.115), 0.035, '#ff5a40', 'head');
    },
  });

/**
 * `aside` runs from -1 to 1 across the fan, which is 1.35 radians to either side. Joints and tails
 * both use this direction, so the second joint of a tail stays near the tail's middle line.
 */
const tailWay = (aside: number): Vector => norm([sin(aside * 1.35), cos(aside * 1.35) * 0.95 + 0.12, -0.5]);
/** Nine tails open like a fan, and three fires circle round it. */
const foxlord = (): Made =>
  dressed('fox', {
    coat: ['#fbf4f0', '#ffffff', '#d07088', '#e0405c', '#ff4058'],
    look: { tails: 0, head: 1.05, mark: true },
    scale: 2.15,
    extras(placeOf) {
      const tails = Array.from({ length: 9 }, (_, i): Extra[] => {
        const aside = (i - 4) / 4;
        const at = add(placeOf('hips'), [aside * 0.05, 0.02, -0.14]);
        return [
          { name: `t${i}a`, parent: 'hips', at, sway: [0.05, 0, 0.05], phase: i, strike: [0.4, 0, -aside * 0.25], droop: [-0.55, 0, -aside * 0.3] },
          {
            name: `t${i}b`,
            parent: `t${i}a`,
            at: add(at, mul(tailWay(aside), 0.48)),
            sway: [0.1, 0, 0.1],
            phase: i - 0.9,
            strike: [0.35, 0, 0],
            droop: [-0.5, 0, 0],
          },
        ];
      });
      // A third of a turn: the fires stand 2 * PI / 3 apart, so turning by this much brings one to
      // where its neighbour was, apart from their small steps in height.
      return [...tails.flat(), { name: 'fires', parent: 'hips', at: add(placeOf('hips'), [0, 0.5, 0.2]), spin: (2 * PI) / 3 }];
    },
    wear(tools, placeOf, mesh) {
      const profile = [[0, 0.035], [0.14, 0.07], [0.34, 0.115], [0.58, 0.13], [0.78, 0.1], [0.92, 0.05], [1, 0.001]];
      for (let i = 0; i < 9; i++) {
        const aside = (i - 4) / 4;
        const [first, second] = [`t${i}a`, `t${i}b`];
        const long = 1.28 - 0.16 * abs(aside);
        // Tails with an even number are 7 percent shorter, so neighbouring tips don't form one
        // smooth edge.
        const near = i % 2 ? 1 : 0.93;
        // The sideways and downward bends grow with t squared and are 0 at the root, which
        // therefore stays on its joint. From t = 0.3 on, the weight passes from the first joint to
        // the second; the two shares add up to 1, so the tail bends without a crease.
        const tail = profile.map(([t, r], n): Station => ({
          at: add(add(placeOf(first), mul(tailWay(aside), long * t * near)), [aside * 0.16 * t * t, -0.06 * t * t, -0.12 * sin(t * PI)]),
          r: [r, r * 0.72],
          colour: n > 3 ? tint('#e0405c', '#ff9a6a', (n - 4) / 2) : n > 2 ? '#ffd0cc' : tint('#e8d4d4', '#ffffff', t),
          joint: t < 0.3 ? first : { [first]: 1 - smooth(0.25, 0.6, t), [second]: smooth(0.25, 0.6, t) },
        }));
        mesh.tube(tail, { sides: 7, up: [0, 0, 1], line: 0.008, glow: 0.25 });
      }
      const place = around(placeOf('head'), 1.34);
      for (const u of [-2, -1, 0, 1, 2])
        tools.spike(place(u * 0.028, 0.088 - abs(u) * 0.006, 0.04), norm([u * 0.3, 1, 0.05]), 0.17 - abs(u) * 0.04, 0.016, 'head', GOLD, PALE);
      tools.orb(place(0, 0.1, 0.06), 0.018, '#ff4058', 'head');
      for (let i = 0; i < 3; i++) {
        const angle = (i * 2 * PI) / 3 + 0.5;
        tools.wisp(add(placeOf('fires'), [0.72 * sin(angle), 0.05 * i, 0.72 * cos(angle)]), 0.17, 'fires', '#ff4a68');
      }
    },
  });

/** A ridge of ice, and a star of ice round its neck. */
const frostwolf = (): Made =>
  dressed('wolf', {
    coat: ['#4c689c', '#eef8ff', '#1a2c54', '#e4f4ff', '#7ff0ff'],
    look: { head: 1.1, mane: '#b4dcfc', horn: '#bfe8ff' },
    scale: 2.3,
    wear(tools, placeOf) {
      const head = placeOf('head');
      const place = around(head, 1.32);
      const y = placeOf('hips')[1];
      for (let i = 0; i < 9; i++) {
        const t = i / 8;
        const z = mix(-0.36, 0.3, t);
        const high = 0.2 + 0.1 * sin(PI * t);
        // Odd rows carry a pair and even rows a single spike in the middle. The pair leans out, as
        // x * 6 gives 0.3, and has 0.72 of the height.
        for (const x of i % 2 ? [-0.05, 0.05] : [0]) {
          const joint = z < -0.15 ? 'hips' : z < 0.12 ? 'spine' : 'chest';
          tools.spike([x, y + 0.12, z], norm([x * 6, 1, -0.62]), high * (x ? 0.72 : 1), 0.062, joint, '#58b4f0', '#f4fdff', { glow: 0.55 });
        }
      }
      const neck = placeOf('neck');
      const middle = vmix(neck, head, 0.45);
      const along = norm(sub(head, neck));
      // At right angles to the neck within the upright plane: the two products in the dot product
      // with `along` cancel out. This relies on neck and head both lying at x = 0.
      const up = norm([0, along[2], -along[1]]);
      for (let i = 0; i < 15; i++) {
        // Covers 2.35 radians to either side of the top, so about a quarter of the circle stays
        // open at the throat.
        const angle = ((i - 7) / 7) * 2.35;
        const out = add([sin(angle), 0, 0], mul(up, cos(angle)));
        const long = (i % 2 ? 0.5 : 0.74) * (1 - 0.1 * abs(angle));
        tools.spike(add(middle, mul(out, 0.1)), norm(add(out, mul(along, -0.28))), long, 0.062, 'neck', '#58b4f0', '#f8feff', { glow: 0.6 });
      }
      for (const u of [-1, 0, 1])
        tools.spike(place(u * 0.045, 0.09, 0.02), norm([u * 0.45, 1, -0.2]), u ? 0.17 : 0.26, 0.026, 'head', '#a8e4ff', '#ffffff', { glow: 0.7 });
      for (const side of bothSides) {
        for (let i = 0; i < 4; i++)
          tools.leaf(place(side * 0.07, -0.02 - i * 0.02, 0.01 - i * 0.02), norm([side, -0.3 - i * 0.25, -0.5]), 0.24, 0.05, 'head', '#dceeff', '#ffffff');
      }
      for (let i = 0; i < 6; i++) {
        // The roots step backwards from 0.1 before `tail3` to 0.3 behind it, and from the fourth
        // on `tail4` carries them so that they follow the end of the tail.
        const root = add(placeOf('tail3'), [0, 0, -0.08 * i + 0.1]);
        tools.spike(root, norm([sin(i * 2.2) * 0.7, 0.65, -0.6]), 0.2, 0.034, i > 2 ? 'tail4' : 'tail3', '#58b4f0', '#f4fdff', { glow: 0.55 });
      }
    },
  });

/** It burns along its back, at horns, tail and hooves, and its hide has cracks that glow. */
const fireox = (): Made =>
  dressed('buffalo', {
    coat: ['#4a2c2c', '#c8502f', '#1e1216', '#ff8a2a', '#ffe04a'],
    look: { head: 1.12, horn: '#e8902c', metal: true },
    scale: 2.1,
    wear(tools, placeOf, mesh) {
      const place = around(placeOf('head'), 1.21);
      const y = placeOf('hips')[1];
      // Two leaves make one flame: a red one, and inside it a brighter one with 0.62 of the
      // length, tilted a little upwards and without an outline. `along` must have length 1, since
      // it scales the first leaf.
      const fire = (at: Vector, along: Vector, long: number, wide: number, joint: Joint): void => {
        tools.leaf(at, along, long, wide, joint, '#e8401c', '#ffd84a', { glow: 0.75 });
        tools.leaf(add(at, mul(along, 0.02)), norm(add(along, [0, 0.2, 0])), long * 0.62, wide * 0.7, joint, '#ffb02a', '#fff8c0', { glow: 1, line: 0 });
      };
      for (const side of bothSides) {
        const horn: Bead[] = [
          [...place(side * 0.06, 0.1, 0.01), 0.08],
          [...place(side * 0.3, 0.1, 0), 0.076],
          [...place(side * 0.54, 0.26, 0.06), 0.056],
          [...place(side * 0.54, 0.58, 0.16), 0.004],
        ];
        tools.curve(horn, 'head', '#ffb84a');
        fire(place(side * 0.53, 0.5, 0.14), norm([side * 0.1, 1, -0.2]), 0.34, 0.06, 'head');
        for (let i = 0; i < 3; i++) {
          // Where a crack starts, as an angle from the top of the back, and its shift forwards. It
          // runs 0.76 radians down the flank, so the second ends at 1.71, just below the widest
          // part.
          for (const [from, ahead] of [[0.55, 0.02], [0.95, -0.03]]) {
            const z = mix(-0.3, 0.32, i / 2);
            const crack = [0, 0.5, 1, 1.5, 2].map((t, k): Station => {
              const angle = from + t * 0.38;
              const jag = (t % 1 ? 0.045 : -0.02) * (i % 2 ? 1 : -1);
              // The points follow an ellipse about the body, and half steps of `t` jump forwards
              // by 0.045 while whole ones go back by 0.02, which gives the zigzag. The middle row
              // is mirrored. `k % 4` is 0 at both ends, so they taper to 0.002.
              return {
                at: [side * (0.255 * sin(angle) + 0.012), y + 0.285 * cos(angle) + 0.005, z + ahead + jag],
                r: k % 4 ? 0.014 : 0.002,
                colour: k % 2 ? '#ffe07a' : '#ff7a2a',
                joint: ['hips', 'spine', 'chest'][i],
              };
            });
            mesh.tube(crack, { sides: 4, up: [0, 0, 1], line: 0, glow: 1 });
          }
        }
      }
      for (let i = 0; i < 11; i++) {
        const t = i / 10;
        // Goes from the crown to the rump, arched by up to 0.09 and set 0.04 to the left and right
        // in turn.
        const root = add(vmix(place(0, 0.12, -0.02), [0, y + 0.24, -0.42], t), [((i % 2) - 0.5) * 0.08, 0.02 + 0.09 * sin(PI * t), 0]);
        // The limits follow the order of the joints from head to rump, so a flame moves with the
        // part beneath it: t = 0.2 goes to the neck and 0.5 already to the spine.
        const joint = t < 0.18 ? 'head' : t < 0.3 ? 'neck' : t < 0.5 ? 'chest' : t < 0.75 ? 'spine' : 'hips';
        fire(root, norm([((i % 2) - 0.5) * 0.6, 0.85, -0.6]), 0.26 + 0.2 * sin(PI * (0.15 + 0.7 * t)), 0.085, joint);
      }
      for (let i = 0; i < 8; i++) fire(add(placeOf('tail4'), [0, 0, -0.02 * i]), norm([sin(i * 2.1) * 0.5, 0.5 + 0.3 * cos(i), -0.8]), 0.42, 0.07, 'tail4');
      for (const leg of LEGS) {
        const foot = `${leg}_foot`;
        for (const u of [-0.6, 0.6]) fire(add(placeOf(foot), [0, -0.06, -0.03]), norm([u, 0.5, -0.8]), 0.2, 0.045, foot);
      }
    },
  });

/**
 * Holds makers and not finished beasts: no mesh is built until one of them is called.
 */
export const dressedBeasts = { azuredragon, whitetiger, blacktortoise, qilinlord, foxlord, frostwolf, fireox };

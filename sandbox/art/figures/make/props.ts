// Things of the guild and the road: an ore cart, a flag, a chest. They stand at zero.
import type { Made } from './figure';
import { type Bead, GOLD, JADE, type Kit, kit, PALE } from './kit';
import { abs, clamp, type Colour, cos, dark, floor, max, norm, PI, ROUND, sin, sqrt, tint, type Vector } from './math';
import { type Joint, type Mesh, meshFor, type Station, type Vertex } from './mesh';
import type { JointRow } from './rig';
import { bothSides, type Side } from './sides';
import { type TurnKeys, turned, type Turns } from './turned';
import { spokes } from './wheel';

/**
 * Builds three props, each from a skeleton with its clips and a mesh bound to the joints of that
 * skeleton. The builders run in one order: joint rows, then `turned` for the motion, then
 * `meshFor(motion)`, then shapes drawn through the kit or straight on the mesh. Shapes are placed
 * in the coordinates of the whole figure and name the joint that carries them, so positions in the
 * joint rows and in the drawing code have to agree. Helpers draw into the mesh they are handed and
 * return nothing; the builder returns mesh, motion and scale together.
 */
const WOOD = '#7d5238';
const IRON = '#4d5766';

/** It rolls on two axles and is full of stones and crystals. */
function orecart(): Made {
  // Gives the pose at a share of the clip. Both axles take the same angle, so the wheels stay in
  // step. The `body+` value uses `abs`, so it never goes below zero, while the tilt of `body`
  // swings to both sides. With `roll(0, 0)` the whole pose is zero and the cart stands still.
  const roll = (turns: number, shake: number) => (share: number): Turns => ({
    front: [ROUND * share * turns, 0, 0],
    back: [ROUND * share * turns, 0, 0],
    'body+': [0, shake * abs(sin(ROUND * share * 2)), 0],
    body: [0, 0, shake * sin(ROUND * share * 2)],
  });
  // Positions are given in the figure, not from the parent, and a parent must stand before its
  // children. The axles hang on `root` beside `body`, so shaking or toppling the body leaves the
  // wheels where they are. Their 0.24 and ±0.42 are also the centres `axle` draws around.
  const joints: JointRow[] = [['root', null, [0, 0, 0]], ['body', 'root', [0, 0.3, 0]], ['front', 'root', [0, 0.24, 0.42]], ['back', 'root', [0, 0.24, -0.42]]];
  // Key times are seconds within the clip length that comes first: `die` lasts 1.1 and its last
  // keys sit at 1.1. That clip ends tipped over instead of at rest, and `appear` starts away from
  // rest, which is why these two carry `home: false` and `from: false`.
  const motion = turned('orecart', joints, [['hurt', 'body', [0, 0.7, 0]], ['head', 'body', [0, 1.3, 0]]], {
    stand: [2, 4, roll(0, 0)],
    run: [1, 16, roll(1, 0.018), { speed: 1.5 }],
    hurt: [0.4, 14, { body: [[0.1, [0, 0, 0.12]], [0.25, [0, 0, -0.07]]] }],
    die: [1.1, 14, {
      'body+': [[0.4, [0.18, 0.05, 0]], [0.7, [0.3, 0.08, 0]], [1.1, [0.3, 0.08, 0]]],
      body: [[0.4, [0, 0, -0.5]], [0.7, [0, 0, -1.15]], [0.82, [0, 0, -1.08]], [1.1, [0, 0, -1.12]]],
    }, { home: false }],
    appear: [0.8, 14, { 'body+': [[0, [0, 0.5, 0]], [0.35, [0, -0.03, 0]], [0.5, [0, 0.03, 0]]] }, { from: false }],
  });
  const mesh = meshFor(motion);
  const tools = kit(mesh);
  // A profile that climbs the outside from 0.3 to the rim at 0.79, then turns inward and goes down
  // to an inner floor at 0.62. It begins and ends with zero width, which closes both floors. The
  // order of the rows is the shape, so a new row must go in its place along this path.
  const box = [
    [0.3, 0, 0, WOOD], [0.3, 0.36, 0.52, WOOD], [0.34, 0.39, 0.56, WOOD], [0.74, 0.47, 0.68, WOOD], [0.74, 0.49, 0.7, GOLD], [0.79, 0.5, 0.71, PALE],
    [0.79, 0.44, 0.65, GOLD], [0.78, 0.43, 0.64, dark(WOOD, 0.5)], [0.62, 0.42, 0.62, dark(WOOD, 0.35)], [0.62, 0, 0, dark(WOOD, 0.35)],
  ] as const;
  tools.hollow(box, 'body');
  // The irons lean with the walls: from 0.38 to 0.495 sideways, and the outer ones from 0.44 to
  // about 0.49 along the cart.
  for (const z of [-0.44, 0, 0.44]) {
    for (const side of bothSides) tools.horn([[side * 0.38, 0.32, z, 0.032], [side * 0.495, 0.8, z * 1.12, 0.032]], 'body', IRON, { sides: 4, up: [0, 0, 1] });
  }
  for (const y of [0.46, 0.62]) {
    for (const side of bothSides) {
      // Follows the slope of the wall, which widens from 0.39 at height 0.34 to 0.47 at 0.74. At
      // 0.46 this gives 0.423 where the wall is at 0.414, so the dark line lies about 0.01 outside
      // the planks and isn't swallowed by them.
      const x = side * (0.41 + (y - 0.4) * 0.22);
      tools.rod([[x, y, -0.56, 0.012], [x, y, 0.56, 0.012]], 'body', dark(WOOD, 0.45), { sides: 4, up: [0, 1, 0], line: 0 });
    }
  }
  load(tools);
  for (const [joint, z] of [['front', 0.42], ['back', -0.42]] as const) axle(mesh, tools, joint, z);
  handle(tools);
  return { mesh, motion, scale: 1 };
}

function load(tools: Kit): void {
  // The mound starts just above the inner floor at 0.62 and no wider than it, then closes at 0.95,
  // above the rim. It fills the gaps between the single stones.
  const heap = [[0.64, 0.42, 0.61, '#4d5766'], [0.78, 0.36, 0.5, '#6b7688'], [0.9, 0.2, 0.28, '#7b8698'], [0.95, 0, 0, '#8d98aa']] as const;
  tools.hollow(heap, 'body', { line: 0, power: 0.6, flat: true });
  const stones = ['#8d98aa', '#6b7688', '#8d98aa', '#7a6a5c'];
  for (let i = 0; i < 13; i++) {
    // Steps of 2.4 radians, close to the golden angle, with a distance that grows by the square
    // root, spread the stones evenly without rows. The first lies in the middle at 0.93 with size
    // 0.15; the last has `far` 0.364, so it lies at about 0.80 with size 0.102.
    const angle = i * 2.4;
    const far = 0.105 * sqrt(i);
    const r = 0.15 - 0.004 * i;
    tools.rock([far * 0.8 * sin(angle), 0.93 - far * 0.35, far * 1.25 * cos(angle)], [r, r * 0.85, r], stones[i % 4], 'body', {
      sides: 6,
      rows: 4,
      line: 0.008,
    });
  }
  const crystals = [
    [0.02, 1, 0.1, '#3fd8c0', 0.34], [-0.18, 0.92, -0.2, '#54b4ff', 0.28], [0.2, 0.9, 0.28, '#ffc83a', 0.26],
    [-0.1, 0.92, 0.36, '#3fd8c0', 0.22], [0.16, 0.92, -0.3, '#d870f0', 0.26],
  ] as const;
  for (const [x, y, z, colour, long] of crystals) {
    // A crystal is a tall spike with two smaller ones leaning to either side. For the first
    // crystal the second spike has its foot at 0.02 + 0.5 * 0.08 = 0.06 and is 0.34 * 0.7 = 0.238
    // long. Adding x and z to the direction tilts the group away from the middle of the heap.
    for (const [aside, size] of [[0, 1], [0.5, 0.7], [-0.6, 0.6]]) {
      tools.spike([x + aside * 0.08, y, z], norm([aside + x, 1, aside * 0.4 + z * 0.4]), long * size, 0.055 * size, 'body', colour, '#ffffff', { glow: 0.6 });
    }
  }
}

/**
 * Everything here hangs on the one joint, so rod, rims, spokes and caps turn together. `z` must be
 * that joint's place at rest, or the wheels would wobble around a point beside their hub. The
 * rim's 0.205 and 0.035 add up to the hub's height of 0.24, so the wheel just meets the ground.
 */
function axle(mesh: Mesh, tools: Kit, joint: Joint, z: number): void {
  tools.rod([[-0.52, 0.24, z, 0.032], [0.52, 0.24, z, 0.032]], joint, IRON, { sides: 6, up: [0, 1, 0] });
  for (const side of bothSides) {
    const hub: Vector = [side * 0.5, 0.24, z];
    // Two tones in turn let the eye see the rim rolling.
    const rim = (i: number): Colour => (i % 2 ? IRON : tint(IRON, '#ffffff', 0.15));
    tools.ring(hub, 0.205, 0.035, rim, joint, { a: [0, 1, 0], b: [0, 0, 1], steps: 16, line: 0.008 });
    spokes(tools, hub, 0.19, 4, 0.02, WOOD, joint, { sides: 4, line: 0.004 });
    mesh.ball([side * 0.53, 0.24, z], [0.045, 0.06, 0.06], GOLD, joint, { sides: 7, rows: 4 });
  }
}

/** And a lantern. */
function handle(tools: Kit): void {
  const up: Vector = [0, 1, 0];
  for (const side of bothSides) {
    // The shafts draw together from 0.2 to 0.12 near their ends, where the golden bar lies across
    // them.
    const shaft: Bead[] = [[side * 0.2, 0.42, 0.62, 0.025], [side * 0.2, 0.5, 1.05, 0.025], [side * 0.12, 0.54, 1.12, 0.02]];
    tools.horn(shaft, 'body', WOOD, { up });
  }
  tools.horn([[-0.24, 0.53, 1.1, 0.024], [0.24, 0.53, 1.1, 0.024]], 'body', GOLD, { up });
  tools.horn([[0.38, 0.72, 0.55, 0.02], [0.42, 1.28, 0.55, 0.016]], 'body', WOOD);
  // The rows count from the lantern's own foot, which `y: 1` lifts into place. It reaches 1.21,
  // just below the end of the arm at 1.24, and shares its z of 0.66.
  tools.lathe(
    [[0, 0.02, GOLD], [0.03, 0.075, PALE], [0.05, 0.09, '#ffcf6a'], [0.15, 0.09, '#ffb040'], [0.17, 0.075, PALE], [0.21, 0.015, GOLD]],
    'body', { x: 0.42, y: 1, z: 0.66, sides: 8, glow: 0.6 },
  );
  tools.horn([[0.42, 1.26, 0.55, 0.014], [0.42, 1.24, 0.66, 0.012]], 'body', GOLD, { up });
}

/** How high the flag's pole is, and of how many parts the cloth is. */
const POLE = 3.5;
const PARTS = 5;
/** The joints that carry the cloth, by how far it is from the pole. */
function clothJoints(x: number): Joint {
  // Joints stand 0.38 apart from 0.06 on. Taking off a half puts the full weight of a joint in the
  // middle of its strip, and at the next joint the two share it equally. For x = 1 this is 1.974,
  // so `cloth1` gets 0.026 and `cloth2` 0.974. The upper limit of 3.999 keeps `i + 1` at 4, the
  // last joint there is.
  const far = clamp((x - 0.06) / 0.38 - 0.5, 0, PARTS - 1.001);
  const i = floor(far);
  return { [`cloth${i}`]: 1 - (far - i), [`cloth${i + 1}`]: far - i };
}
/** A point of the cloth: x from the pole out, y from the top down. */
const onCloth = (x: number, y: number, z: number): Vector => [0.04 + x * 1.9, POLE - 0.14 - y * 1.45 - 0.06 * sin(x * PI) * (1 - y), z];

function guildflag(): Made {
  const parts = Array.from({ length: PARTS }, (_, i) => i);
  // Every joint lags 0.95 behind the one before, so the wave runs from the pole outward. Turns add
  // up along the chain, so the free end swings widest; the joint at the pole gets only 0.4 of the
  // size.
  const wave = (size: number) => (share: number): Turns =>
    Object.fromEntries(parts.map((i) => [`cloth${i}`, [0, (i ? size : size * 0.4) * sin(ROUND * share - i * 0.95), 0.03 * sin(ROUND * share - i)] as const]));
  // The cloth stays folded until 0.5, the moment the pole has landed in `appear`, and is open at
  // 1.
  const unfurls: TurnKeys = Object.fromEntries(
    parts.map((i) => {
      // Signs alternate because each turn counts from the joint before: 2.4, then back to 0, then
      // 2.4 again. The strips lie to and fro on each other; equal signs would wind them round.
      const rolled: Vector = [0, i % 2 ? -2.4 : 2.4, 0];
      return [`cloth${i}`, [[0, rolled], [0.5, rolled], [1, [0, 0.1, 0]]] as const];
    }),
  );
  // The cloth joints form a chain, so moving one carries all that follow. The spacing of 0.06 and
  // 0.38 is repeated in `clothJoints` and must be changed in both.
  const joints: JointRow[] = [
    ['root', null, [0, 0, 0]],
    ['pole', 'root', [0, 0.2, 0]],
    ...parts.map((i): JointRow => [`cloth${i}`, i ? `cloth${i - 1}` : 'pole', [0.06 + i * 0.38, POLE - 0.8, 0]]),
  ];
  const motion = turned(
    'guildflag',
    joints,
    [
      ['hurt', 'pole', [0, 1.5, 0]],
      ['head', 'pole', [0, POLE + 0.3, 0]],
    ],
    {
      stand: [2, 12, wave(0.3)],
      run: [1, 14, wave(0.38)],
      hurt: [
        0.6,
        14,
        {
          pole: [
            [0.12, [0, 0, 0.12]],
            [0.3, [0, 0, -0.07]],
            [0.45, [0, 0, 0.03]],
          ],
        },
      ],
      die: [
        1.6,
        14,
        {
          pole: [
            [0.3, [-0.1, 0, 0.05]],
            [1, [1.45, 0, 0.1]],
            [1.1, [1.38, 0, 0.1]],
            [1.25, [1.45, 0, 0.1]],
            [1.6, [1.45, 0, 0.1]],
          ],
        },
        { home: false },
      ],
      appear: [
        1.2,
        14,
        {
          'pole+': [
            [0, [0, 2.4, 0]],
            [0.35, [0, -0.08, 0]],
            [0.5, [0, 0, 0]],
          ],
          ...unfurls,
        },
        { from: false },
      ],
    },
  );
  const mesh = meshFor(motion);
  const tools = kit(mesh);
  pole(tools);
  // 0.03 and 0.93 stand twice, as do 0.05 and 0.95 downward. Two points at one place, one gold and
  // one green, give the hem a sharp edge instead of a blend.
  const columns = [0, 0.03, 0.03, 0.2, 0.4, 0.6, 0.8, 0.93, 0.93, 1];
  for (const face of bothSides) {
    const cloth = columns.map((x, i) =>
      [0, 0.05, 0.05, 0.35, 0.65, 0.95, 0.95, 1].map((y, k): Vertex => ({
        at: onCloth(x + (x === 1 ? -0.12 * (1 - abs(y * 2 - 1)) : 0), y, face * 0.006),
        colour: i < 2 || i > 7 || k < 2 || k > 5 ? GOLD : tint('#1c7a68', '#0f4a48', y),
        joint: clothJoints(0.04 + x * 1.9),
      })),
    );
    // The two faces lie 0.006 to either side and need opposite windings to look outward. Only one
    // of them has a line.
    mesh.grid(cloth, { flip: face < 0, glow: 0.3, line: face > 0 ? 0.008 : 0 });
  }
  for (const face of bothSides) drumStar(mesh, face);
  // The fringe takes its weights from the same x that `onCloth` works out, so the leaves stay on
  // the lower edge as it waves.
  for (let i = 0; i < 5; i++) {
    const x = 0.1 + i * 0.2;
    tools.leaf(onCloth(x, 1, 0), [0, -1, 0], 0.2, 0.04, clothJoints(0.04 + x * 1.9), '#c8402f', '#ffb070', { bend: 0 });
  }
  const top = POLE - 0.14;
  // This ribbon hangs on the far side of the pole from the cloth and is tied to `pole`, so the
  // wave doesn't move it.
  tools.band(
    [
      [0, top + 0.02, 0.03, 0.04],
      [-0.16, top - 0.2, 0.06, 0.05],
      [-0.1, top - 0.5, 0.08, 0.05],
      [-0.24, top - 0.85, 0.05, 0.05],
      [-0.2, top - 1.1, 0.08, 0.004],
    ],
    'pole',
    '#c8402f',
    '#ffb070',
  );
  return { mesh, motion, scale: 1 };
}

function pole(tools: Kit): void {
  // The foot belongs to `root` and stays standing when the pole falls in `die`. Its top at 0.25
  // hides the start of the shaft at 0.2, where the pole turns.
  tools.lathe(
    [[0, 0.42, '#4d5766'], [0.1, 0.42, '#7b8698'], [0.11, 0.34, '#5a6474'], [0.2, 0.32, '#8d98aa', GOLD], [0.23, 0.32, PALE], [0.25, 0.1, GOLD]],
    'root', { sides: 8, line: 0.012 },
  );
  tools.lathe(
    [[0.2, 0.05, GOLD], [0.3, 0.05, PALE, '#7a2424'], [POLE - 0.12, 0.036, '#9a3a30', GOLD], [POLE - 0.06, 0.06, PALE], [POLE, 0.03, GOLD]],
    'pole', { sides: 8, line: 0.008 },
  );
  tools.blade([0, POLE, 0], [0, 1, 0], 0.42, 0.07, 'pole', '#cfe4e8');
  // Seven steps of 0.9 make 6.3, almost exactly one full turn.
  for (let i = 0; i < 7; i++) tools.leaf([0, POLE - 0.04, 0], norm([sin(i * 0.9), -1, cos(i * 0.9)]), 0.26, 0.045, 'pole', '#c8402f', '#ff9a70');
  tools.horn([[-0.16, POLE - 0.12, 0, 0.02], [0.1, POLE - 0.12, 0, 0.02]], 'pole', GOLD, { up: [0, 1, 0] });
}

/** The star of the bronze drum, which bends with the cloth. */
function drumStar(mesh: Mesh, face: Side): void {
  const middle = POLE - 0.14 - 1.45 * 0.5 - 0.04;
  // Tip, valley, number of rays, colour and distance from the cloth. The smaller the layer, the
  // further out it lies, from 0.014 to 0.036, so it covers the larger ones; the least is still
  // beyond the cloth's own 0.006.
  const rays = [
    [0.5, 0.47, 16, GOLD, 0.014],
    [0.44, 0.41, 16, '#12403c', 0.019],
    [0.4, 0.16, 12, PALE, 0.024],
    [0.14, 0.13, 8, '#c8402f', 0.03],
    [0.07, 0.065, 6, PALE, 0.036],
  ] as const;
  for (const [tip, valley, count, colour, off] of rays) {
    // Rings between edge and middle give the star points of its own to bend at. With only the
    // outline and the centre it would cut through the waving cloth.
    const rows = [1, 0.66, 0.33, 0].map((t) =>
      Array.from({ length: count * 2 }, (_, i): Vertex => {
        // Twice `count` points at steps of PI / `count` go round once, tips on even numbers and
        // valleys on odd ones. `wrap` joins the last to the first. These rows wind opposite to
        // those of the cloth, hence the reversed `flip`.
        const angle = (i / count) * PI;
        const r = t * (i % 2 ? valley : tip);
        const x = 0.93 + r * sin(angle);
        return { at: [x, middle + r * cos(angle), face * off], colour, joint: clothJoints(x) };
      }),
    );
    mesh.grid(rows, { wrap: true, flip: face > 0, glow: 0.6, line: 0 });
  }
}

/** Where the lid begins. */
const LID = 0.44;
/**
 * Shared by `die` and `magic0`: the lid rattles twice, flies open past its resting angle to -2.05
 * and settles at -1.95, while the hoard rises.
 */
const opens = {
  lid: [[0.18, [-0.12, 0, 0]], [0.28, [0, 0, 0]], [0.42, [-0.1, 0, 0]], [0.75, [-2.05, 0, 0]], [0.9, [-1.85, 0, 0]], [1.4, [-1.95, 0, 0]]],
  'light+': [[0.45, [0, -0.1, 0]], [0.95, [0, 0.2, 0]], [1.4, [0, 0.22, 0]]],
  body: [[0.15, [0, 0, 0.05]], [0.3, [0, 0, -0.05]], [0.42, [0, 0, 0]], [1.4, [0, 0, 0]]],
} satisfies TurnKeys;

function chest(): Made {
  // The lid's joint lies at the rear upper edge of the box, so a negative turn about x swings it
  // open like a hinge.
  const joints: JointRow[] = [['root', null, [0, 0, 0]], ['body', 'root', [0, 0, 0]], ['lid', 'body', [0, LID, -0.3]], ['light', 'body', [0, 0.2, 0]]];
  // `max` keeps the idle lid from sinking into the box: it lifts by 0.02 at most in one half of
  // the cycle and rests in the other. In `magic0` the spread has to come first, since the longer
  // `lid` and `light+` lists replace the ones it brings; there the hoard is down at 1.8, just
  // before the lid shuts at 1.85.
  const motion = turned('chest', joints, [['hurt', 'body', [0, 0.4, 0]], ['head', 'body', [0, 1, 0]]], {
    stand: [2.4, 6, (share) => ({ 'light+': [0, -0.1, 0], lid: [-0.02 * max(0, sin(ROUND * share)), 0, 0] })],
    hurt: [0.5, 14, { body: [[0.1, [0, 0, 0.08]], [0.22, [0, 0, -0.08]], [0.34, [0, 0, 0.04]]], lid: [[0.14, [-0.3, 0, 0]], [0.3, [0, 0, 0]]] }],
    die: [1.4, 18, opens as TurnKeys, { home: false }],
    magic0: [2, 14, {
      ...(opens as TurnKeys),
      lid: [...(opens as TurnKeys).lid!, [1.6, [-1.95, 0, 0]], [1.85, [0, 0, 0]]],
      'light+': [...(opens as TurnKeys)['light+']!, [1.6, [0, 0.1, 0]], [1.8, [0, -0.1, 0]]],
    }],
    appear: [1, 14, {
      'body+': [[0, [0, 1.6, 0]], [0.4, [0, 0, 0]], [0.55, [0, 0.12, 0]], [0.7, [0, 0, 0]]],
      body: [[0.4, [0, 0, 0]], [0.55, [0, 0, 0.08]], [0.7, [0, 0, 0]]],
    }, { from: false }],
  });
  const mesh = meshFor(motion);
  const tools = kit(mesh);
  const red = '#8c2a26';
  // Outside up to the rim at `LID`, then down the inner wall to a floor at 0.1. Rows repeated at
  // one height switch colour or step outward without a blend.
  const box = [
    [0.02, 0.46, 0.28, GOLD],
    [0.06, 0.48, 0.3, GOLD],
    [0.06, 0.48, 0.3, red],
    [LID - 0.05, 0.5, 0.32, red],
    [LID - 0.05, 0.51, 0.33, GOLD],
    [LID, 0.51, 0.33, PALE],
    [LID, 0.44, 0.26, GOLD], [LID - 0.01, 0.43, 0.255, '#5a2018'], [0.1, 0.42, 0.24, '#2a0f10'], [0.1, 0, 0, '#2a0f10'],
  ] as const;
  tools.hollow(box, 'body', { power: 0.25 });
  lid(mesh);
  // These are the middles of the golden bands in `lid`, for example -0.5 + 0.035 = -0.465, so the
  // straps run on from box to lid.
  for (const x of [-0.465, 0.005, 0.465]) {
    for (const side of bothSides) tools.horn([[x, 0.03, side * 0.3, 0.036], [x, LID - 0.01, side * 0.325, 0.036]], 'body', GOLD, { sides: 4, up: [0, 0, 1] });
  }
  tools.disc([0, LID - 0.05, 0.34], [0, 0, 1], 0.1, 0.1, GOLD, 'body', 0.02, { mid: PALE });
  tools.disc([0, LID - 0.05, 0.34], [0, 0, 1], 0.05, 0.05, JADE, 'body', 0.03);
  // The clasp hangs on `lid` and rises with it, while the lock behind it stays on the box.
  const clasp = [[0.02, 0.05], [0.12, 0.045]].map(([y, r]): Station => ({ at: [0, LID + y - 0.03, 0.35], r: [r, 0.02], colour: PALE, joint: 'lid' }));
  mesh.tube(clasp, { sides: 6, up: [0, 0, 1] });
  for (const side of bothSides) {
    tools.ring([side * 0.515, 0.24, 0], 0.075, 0.016, GOLD, 'body', { a: [0, 1, 0], b: [0, 0, 1], steps: 12 });
    for (const z of [0.24, -0.24]) tools.spike([side * 0.42, 0.04, z], norm([side * 0.5, -0.2, z]), 0.12, 0.05, 'body', GOLD, PALE);
  }
  hoard(mesh, tools);
  return { mesh, motion, scale: 1.25 };
}

/** The upper half of barrels that lie across. */
function lid(mesh: Mesh): void {
  // Remembers where the lid's own parts begin, so that the cut below leaves what was drawn earlier
  // alone.
  const first = mesh.parts.length;
  const arch = (from: number, to: number, r: number, colour: Colour, more: { line?: number; open?: boolean; flip?: boolean }): void => {
    const path = [from, from + 0.012, to - 0.012, to].map((x, i): Station => {
      // `i % 3` is zero for the first and last station only; these are a little smaller and
      // darker, which rounds off the edges.
      const size = r * (i % 3 ? 1 : 0.97);
      return { at: [x, LID, 0], r: [size, size], colour: i % 3 ? colour : dark(colour, 0.8), joint: 'lid' };
    });
    mesh.tube(path, { sides: 16, side: [0, 0, 1], ...more });
  };
  arch(-0.5, 0.5, 0.32, '#a8362c', { line: 0.012 });
  for (const x of [-0.5, -0.03, 0.43]) arch(x, x + 0.07, 0.34, GOLD, { line: 0.006, open: true });
  arch(-0.46, 0.46, 0.3, '#5a1c1a', { line: 0, flip: false, open: true });
  for (const part of mesh.parts.slice(first)) {
    const { triangles } = part;
    const isAbove = (i: number): boolean => mesh.points[triangles[i]][1] > LID - 0.002;
    // Indices come in threes, and a triangle stays only if its three corners lie above the cut:
    // index 7 looks at 6, 7 and 8. Judging corners singly would break up the groups. The 0.002 of
    // slack keeps points that lie right on the edge.
    part.triangles = triangles.filter((_, i) => [0, 1, 2].every((corner) => isAbove(i - (i % 3) + corner)));
  }
}

function hoard(mesh: Mesh, tools: Kit): void {
  tools.hollow([[0.14, 0.4, 0.23, '#e0a030'], [0.2, 0.34, 0.19, '#ffd24a'], [0.24, 0, 0, '#ffe890']], 'light', { line: 0, glow: 0.5, power: 0.5 });
  // The same spiral as the stones in the cart, flattened to fit the box: the last coin has r =
  // 0.36, so it stays within 0.36 sideways and 0.2 in depth, at a height of 0.19.
  for (let i = 0; i < 24; i++) {
    const angle = i * 2.4;
    const r = 0.075 * sqrt(i);
    mesh.ball([r * sin(angle), 0.27 - r * 0.22, r * 0.56 * cos(angle)], [0.062, 0.03, 0.055], i % 3 ? '#ffd24a' : PALE, 'light', {
      sides: 7,
      rows: 4,
      line: 0.005,
      glow: 0.5,
    });
  }
  for (const [x, z, colour] of [[0.17, 0.04, '#3fd8c0'], [-0.19, 0.05, '#ff5a5a'], [0.03, -0.1, '#b870ff'], [-0.06, 0.12, '#54b4ff']] as const) {
    tools.spike([x, 0.27, z], norm([x, 1, z]), 0.2, 0.06, 'light', colour, '#ffffff', { glow: 0.8 });
  }
  tools.orb([0, 0.38, 0.02], 0.075, '#fff0a0', 'light', { line: 0 });
}

export const PROPS = { orecart, guildflag, chest };

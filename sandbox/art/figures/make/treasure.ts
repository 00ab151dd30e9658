// What treasures that float beside a player are made with. They hover at their own height.
import type { BodyMotion } from './bake';
import type { Made } from './figure';
import { type Bead, GOLD, JADE, type Kit, kit, type LatheRow, PALE, way } from './kit';
import { add, type Colour, cos, cross, dark, mul, norm, ROUND, sin, tint, type Vector } from './math';
import { type Joint, type Mesh, meshFor, type Station, type Tube, type Vertex } from './mesh';
import type { JointRow } from './rig';
import { bothSides } from './sides';
import { type TurnKeys, turned, type Turns } from './turned';

/** How high they hover. */
export const HEIGHT = 0.9;

interface Play {
  /** What moves by itself: petals, swords, the light. `angle`: once round in a clip; `lean`: how far it leans while it follows. */
  play?(angle: number, lean: number): Turns;
  /** What its parts do in a blow, and how the whole turns then. */
  strike?: TurnKeys;
  /**
   * The turn of the body at 0.45 and again at 0.65 seconds of `magic0`, so it is held in between.
   * It has no effect when `strike` brings its own `body` keys, since those replace the whole
   * channel.
   */
  hit?: Vector;
  /** How long a round takes where it stands. */
  seconds?: number;
}

/**
 * Collects the shape of one treasure on top of a finished motion. The building methods and the
 * tools add to the same mesh, and `done` hands out that mesh itself, not a copy.
 */
export class Treasure {
  readonly mesh: Mesh;
  readonly tools: Kit;

  /**
   * The mesh has to come first, because the kit is made for it.
   */
  constructor(readonly motion: BodyMotion) {
    this.mesh = meshFor(motion);
    this.tools = kit(this.mesh);
  }

  /** A square block between two heights, twice `half` wide. */
  block(low: number, high: number, half: number, colour: Colour, joint: Joint = 'body', tube: Tube = {}): void {
    // The ends are drawn in to 0.94 over 0.015, which bevels the edges: a half of 0.1 is 0.094 at
    // top and bottom. The block must be higher than 0.03, or the two middle rows change places.
    const rows = [[low, 0.94], [low + 0.015, 1], [high - 0.015, 1], [high, 0.94]];
    this.tools.rod(
      rows.map(([y, size]): Bead => [0, HEIGHT + y, 0, half * size]),
      joint,
      colour,
      { sides: 16, up: [0, 0, 1], power: 0.25, line: 0.01, ...tube },
    );
  }

  /** A string with a stone and a tassel. */
  tassel(x: number, y: number, z: number, colour: Colour, long = 0.3): void {
    // Rows run from the bottom up to the point it hangs from. `long` must be more than 0.175, or
    // the second row, at 0.8 of it, is no longer below the fixed one at -0.14. Unlike in `block`,
    // `HEIGHT` is not added here, so `y` must already contain it.
    const rows: LatheRow[] = [
      [-long, 0.03, dark(colour, 0.6)],
      [-long * 0.8, 0.034, colour],
      [-0.14, 0.026, GOLD, colour],
      [-0.13, 0.008, GOLD],
      [-0.1, 0.026, JADE],
      [-0.07, 0.006, GOLD, JADE],
      [0, 0.006, GOLD],
    ];
    this.tools.lathe(rows, 'body', { x, y, z, sides: 7, line: 0.004 });
  }

  /** The three legs of a cauldron, two of them in front. */
  legs(far: number, thick: number): void {
    // Each row is distance from the middle, height and thickness. `far` stretches only the
    // distance: with 0.2 a leg starts 0.14 out and ends 0.216 out, always 0.5 below `HEIGHT`. The
    // start of 0.5 puts the legs at 60, 180 and 300 degrees, so two have a positive z.
    const leg = [[0.7, -0.2, 1], [1, -0.32, 0.68], [0.93, -0.42, 0.55], [1.08, -0.5, 0.75]];
    allRound(
      3,
      (_, x, z) =>
        this.tools.horn(
          leg.map(([r, y, size]): Bead => [far * r * x, HEIGHT + y, far * r * z, thick * size]),
          'body',
          GOLD,
          { sides: 7 },
        ),
      0.5,
    );
  }

  done(scale = 1): Made {
    return { mesh: this.mesh, motion: this.motion, scale };
  }
}

/** It bobs and turns a little. */
export function floating(name: string, parts: readonly JointRow[], { play, strike = {}, hit = [0.5, 0, 0], seconds = 3.2 }: Play = {}): Treasure {
  // Built from sines of a full round, so share 1 meets share 0 without a jump; what `play` returns
  // must close in the same way. The shifts of one radian keep the tilts out of step with the
  // bobbing. `play` is spread last and can replace `body` or `body+`.
  const fly = (size: number, lean: number) => (share: number): Turns => {
    const angle = ROUND * share;
    return {
      'body+': [0, size * sin(angle), 0],
      body: [lean + 0.03 * sin(angle - 1), 0.22 * sin(angle), 0.05 * sin(angle + 1)],
      ...play?.(angle, lean),
    };
  };
  const joints: JointRow[] = [['root', null, [0, 0, 0]], ['body', 'root', [0, HEIGHT, 0]], ...parts];
  // `body+` is an offset from `HEIGHT`, so -0.9 + 0.3 = -0.6 leaves the fallen body 0.3 above the
  // ground.
  const low = -HEIGHT + 0.3;
  // `die` does not come home, and its last two keys are alike, so the treasure lies still from 0.8
  // seconds on. `appear` has keys at time 0 and so starts from its own pose, 0.7 too low and
  // turned back by nearly a full round. In `magic0` a channel named in `strike` replaces the one
  // above it as a whole.
  const motion = turned(name, joints, [['hurt', 'body', [0, HEIGHT, 0]], ['head', 'body', [0, HEIGHT + 0.45, 0]]], {
    stand: [seconds, 8, fly(0.07, 0)],
    run: [1.6, 10, fly(0.04, 0.28)],
    rrun: [1.6, 10, fly(0.04, 0.2)],
    hurt: [0.5, 14, { body: [[0.12, [-0.4, 0.3, 0.2]], [0.3, [0.15, 0, 0]]] }],
    die: [1.1, 14, {
      'body+': [[0.15, [0, 0.1, 0]], [0.55, [0, low, 0.1]], [0.68, [0, low + 0.08, 0.12]], [0.8, [0, low, 0.14]], [1.1, [0, low, 0.14]]],
      body: [[0.55, [0.5, 0.4, 0.9]], [0.8, [0.1, 0.6, 1.3]], [1.1, [0.1, 0.6, 1.3]]],
    }, { home: false }],
    magic0: [1, 18, {
      'body+': [[0.25, [0, 0.28, -0.18]], [0.45, [0, 0.1, 0.4]], [0.65, [0, 0.08, 0.35]]],
      body: [[0.25, [-0.35, 0, 0]], [0.45, hit], [0.65, hit]],
      ...strike,
    }],
    appear: [1.3, 15, {
      'body+': [[0, [0, -0.7, 0]], [0.7, [0, 0.15, 0]], [1, [0, 0, 0]]],
      body: [[0, [0, -6.2, 0]], [0.8, [0, 0, 0]]],
    }, { from: false }],
  });
  return new Treasure(motion);
}

/** Does something at places round the middle; `from`: where the first one is, in shares of their distance. */
export function allRound(count: number, make: (i: number, x: number, z: number) => void, from = 0): void {
  for (let i = 0; i < count; i++) {
    // With four places and no shift these are (0, 1), (1, 0), (0, -1) and (-1, 0) as x and z, so
    // the first lies towards positive z.
    const angle = ((i + from) / count) * ROUND;
    make(i, sin(angle), cos(angle));
  }
}

/** A stroke of a character, in a square from -1 to 1. */
type Stroke = readonly [x0: number, y0: number, x1: number, y1: number];
/**
 * The place in this list is the number that `sign` takes, and the two constants below rely on it.
 * Add new characters at the end.
 */
const signs: readonly (readonly Stroke[])[] = [
  // Heaven, mountain, water, fire.
  [[-0.6, 0.8, 0.6, 0.8], [-0.9, 0.2, 0.9, 0.2], [0, 0.8, -0.05, 0.2], [-0.05, 0.2, -0.85, -0.9], [0.05, 0.2, 0.85, -0.9]],
  [[0, 0.9, 0, -0.7], [-0.8, 0.3, -0.8, -0.7], [0.8, 0.3, 0.8, -0.7], [-0.8, -0.7, 0.8, -0.7]],
  [[0, 0.9, 0, -0.9], [-0.8, 0.4, -0.25, 0.4], [-0.25, 0.4, -0.8, -0.6], [0.75, 0.6, 0.2, 0.15], [0.2, 0.15, 0.85, -0.7]],
  [[0, 0.9, 0, 0.1], [0, 0.1, -0.75, -0.9], [0, 0.1, 0.75, -0.9], [-0.8, 0.5, -0.55, 0.05], [0.8, 0.5, 0.5, 0.1]],
  // Sun, wood, king, earth.
  [[-0.6, 0.9, 0.6, 0.9], [-0.6, 0, 0.6, 0], [-0.6, -0.9, 0.6, -0.9], [-0.6, 0.9, -0.6, -0.9], [0.6, 0.9, 0.6, -0.9]],
  [[-0.85, 0.4, 0.85, 0.4], [0, 0.9, 0, -0.9], [0, 0.4, -0.8, -0.5], [0, 0.4, 0.8, -0.5]],
  [[-0.75, 0.8, 0.75, 0.8], [-0.6, 0, 0.6, 0], [-0.85, -0.8, 0.85, -0.8], [0, 0.8, 0, -0.8]],
  [[-0.55, 0.2, 0.55, 0.2], [-0.9, -0.8, 0.9, -0.8], [0, 0.9, 0, -0.8]],
  // Gold.
  [
    [0, 1, -0.95, 0.35], [0, 1, 0.95, 0.35], [-0.45, 0.3, 0.45, 0.3], [-0.7, -0.15, 0.7, -0.15],
    [0, 0.3, 0, -0.85], [-0.9, -0.85, 0.9, -0.85], [-0.55, -0.35, -0.35, -0.65], [0.55, -0.35, 0.35, -0.65],
  ],
];
export const HEAVEN = 0;
export const GOLDEN = 8;

/** An old character that looks somewhere; `up` is where its top points. */
export function sign(mesh: Mesh, at: Vector, looks: Vector, up: Vector, size: number, colour: Colour, joint: Joint, character: number): void {
  // With `up` along y and `looks` along z this points along x. The two must not be parallel, or
  // there is no side to find, and `up` must have length 1, since it is used as it is and would
  // stretch the character.
  const side = norm(cross(up, looks));
  const vertex = (x: number, y: number): Vertex => ({ at: add(at, add(mul(side, x * size), mul(up, y * size))), colour, joint });
  for (const [x0, y0, x1, y1] of signs[character]) {
    // A step of 0.12 along the stroke; swapped and negated it also serves as the step across. A
    // level stroke gives a = 0.12 and b = 0, so it is 0.24 wide and reaches 0.12 past both ends,
    // which closes the corners where strokes meet.
    const [a, b] = mul(norm([x1 - x0, y1 - y0, 0]), 0.12);
    const stroke = [[vertex(x0 - a - b, y0 - b + a), vertex(x0 - a + b, y0 - b - a)], [vertex(x1 + a - b, y1 + b + a), vertex(x1 + a + b, y1 + b - a)]];
    for (const flip of [false, true]) mesh.grid(stroke, { line: 0, glow: 1, flip });
  }
}

/** A dragon's neck through beads, and its head, so large, which looks somewhere. */
export function dragonHead(
  { mesh, tools }: Treasure,
  neck: readonly Bead[],
  looks: Vector,
  size: number,
  [scales, belly, mane]: readonly [scales: Colour, belly: Colour, mane: Colour],
  joint: Joint,
): void {
  // An ink hull doubles the triangles of a part, so the mane of a small head goes without.
  const line = size > 0.05 ? 0.005 : 0;
  // `looks` must have length 1 and must not point straight up or down, or `across` and `up` are no
  // proper axes.
  const across = norm(cross([0, 1, 0], looks));
  const up = cross(looks, across);
  const [endX, endY, endZ] = neck[neck.length - 1];
  // Turns head coordinates into a place: x across, y up, z forward, in units of `size` from the
  // last bead of the neck. With size 0.1 the snout at z 2.7 lies 0.27 ahead of that bead. The neck
  // needs at least one bead.
  const place = (x: number, y: number, z: number): Vector => add([endX, endY, endZ], mul(add(add(mul(across, x), mul(up, y)), mul(looks, z)), size));
  mesh.tube(way(neck, 2).map((step, i) => ({ ...step, colour: i % 2 ? scales : tint(scales, belly, 0.35), joint })), { sides: 6, line: 0.006, glow: 0.25 });
  // Rows are z, y, width and height. The first lies 0.8 behind the end of the neck, so the skull
  // overlaps it and leaves no gap.
  const skull = [[-0.8, 0.2, 0.6, 0.6], [0.1, 0.3, 1.2, 1], [0.9, 0.15, 1.05, 0.75], [1.7, 0.1, 0.85, 0.5], [2.4, 0.22, 0.85, 0.5], [2.7, 0.1, 0.5, 0.25]];
  mesh.tube(
    skull.map(([z, y, wide, high]): Station => ({ at: place(0, y, z), r: [wide * size, high * size], colour: scales, joint })),
    { sides: 6, side: across, line: 0.005, glow: 0.3 },
  );
  // Starts inside the back of the skull and drops away towards the front, which leaves the mouth
  // open.
  const jaw = [[0, -0.6, 0.7, 0.25], [1.2, -1.05, 0.6, 0.22], [2.1, -1.15, 0.25, 0.12]];
  mesh.tube(
    jaw.map(([z, y, wide, high]): Station => ({ at: place(0, y, z), r: [wide * size, high * size], colour: tint(mane, '#5a1018', 0.4), joint })),
    { sides: 5, side: across, line: 0, glow: 0.25 },
  );
  for (const side of bothSides) {
    tools.eye(place(side, 0.62, 0.75), add(add(mul(across, side), mul(up, 0.35)), mul(looks, 0.45)), size * 0.3, '#ff5a2a', joint);
    const brow: Bead[] = [
      [...place(side * 0.7, 0.75, 1.3), size * 0.12],
      [...place(side * 1.1, 1.05, 0.9), size * 0.26],
      [...place(side * 1.2, 1.25, 0.1), 0.001],
    ];
    tools.horn(brow, joint, mane, { plain: true, sides: 4, line: 0, up });
    // Ends in a radius of 0.001, a point to the eye without being zero.
    const horn: Bead[] = [[...place(side * 0.45, 0.9, 0.2), size * 0.3], [...place(side, 1.7, -0.8), size * 0.22], [...place(side * 0.9, 2.7, -1.2), 0.001]];
    tools.horn(horn, joint, PALE, { sides: 4, line: 0.004 });
    // The same y sets where a tuft starts and which way it tilts, so the upper one rises and the
    // lower one sinks while both sweep back.
    for (const [y, long] of [[0.4, 2.5], [-0.5, 2]]) {
      tools.leaf(
        place(side * 0.8, y, -0.1),
        norm(add(add(mul(across, side * 0.9), mul(up, y * 0.6)), mul(looks, -0.9))),
        size * long,
        size * 0.55,
        joint,
        mane,
        PALE,
        {
          line,
        },
      );
    }
  }
  tools.leaf(place(0, 1, -0.4), norm(add(mul(up, 0.5), mul(looks, -1))), size * 2.4, size * 0.6, joint, mane, PALE, { line });
}

/** Rows of a hollow piece at the height of treasures. */
export const raised = <T extends readonly unknown[]>(rows: readonly (readonly [number, ...T])[]): [number, ...T][] =>
  rows.map(([y, ...rest]) => [HEIGHT + y, ...rest]);

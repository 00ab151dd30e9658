// Carts of the road, from one of bamboo to one with a dragon's head. They stand at zero and roll along +z.
import { SIDE } from './beastBody';
import type { Made } from './figure';
import { around, type Bead, GOLD, JADE, type Kit, kit, PALE } from './kit';
import { abs, add, type Colour, cos, dark, max, norm, PI, ROUND, sin, tint, type Vector } from './math';
import { type Mesh, meshFor, type Station, type Vertex } from './mesh';
import type { JointRow } from './rig';
import { bothSides, type Side } from './sides';
import { turned, type Turns } from './turned';
import { spokes } from './wheel';

/**
 * These three are shared by the wooden cart and by `crate`, whose corner posts are iron, so a
 * change here shows in both.
 */
const WOOD = '#8a5a38';
const WOOD_DARK = '#5a3a24';
const IRON = '#4d5766';

/**
 * Only `r`, `rim` and `spoke` must be given; `cart` fills in the rest where it takes the value
 * apart.
 */
interface Wheel {
  /** How high the axle is. */
  r: number;
  /**
   * One step in three of the tyre is drawn a quarter lighter than this.
   */
  rim: Colour;
  spoke: Colour;
  hub?: Colour;
  count?: number;
  /** How far they are from the middle. */
  far?: number;
  /**
   * This reaches the tyre alone; the spokes, hub and axle are drawn without it.
   */
  glow?: number;
}

/** A cart on one axle; `build` puts on it what it is. */
function cart(name: string, { r, rim, spoke, hub = GOLD, count = 4, far = 0.58, glow = 0.2 }: Wheel, build: (mesh: Mesh, tools: Kit) => void): Made {
  // Gives the pose at a share of the clip. The wheels turn in proportion to the share, while the
  // body rocks twice and, through `abs`, lifts four times, since the lift can't go below zero.
  // With a shake of 0.02, an eighth of the way gives a lift and a tilt of 0.02 each. `turns`
  // should be a whole number, or the wheels would jump when the clip starts again; zero for both
  // leaves the cart still.
  const roll = (turns: number, shake: number) => (share: number): Turns => ({
    wheels: [ROUND * share * turns, 0, 0],
    'body+': [0, shake * abs(sin(ROUND * share * 2)), 0],
    body: [shake * sin(ROUND * share * 2), 0, 0],
  });
  // Body and wheels both hang from the root at axle height, not one from the other. So the body
  // can rock, or tip over in `die`, about the axle while the wheels keep their own turn.
  const joints: JointRow[] = [['root', null, [0, 0, 0]], ['body', 'root', [0, r, 0]], ['wheels', 'root', [0, r, 0]]];
  // The tracks below find their joints by name, and so does every part drawn later, so `body` and
  // `wheels` must stay the same in the joints, the clips and the mesh calls.
  const motion = turned(
    name,
    joints,
    [
      ['hurt', 'body', [0, 0.8, 0]],
      ['head', 'body', [0, 1.7, 0]],
    ],
    {
      stand: [2, 4, roll(0, 0)],
      run: [1.2, 16, roll(1, 0.02), { speed: 2 }],
      hurt: [
        0.4,
        14,
        {
          body: [
            [0.1, [0, 0, 0.1]],
            [0.25, [0, 0, -0.06]],
          ],
        },
      ],
      die: [
        1.1,
        14,
        {
          'body+': [
            [0.5, [0.2, 0.05, 0]],
            [1.1, [0.25, 0.05, 0]],
          ],
          body: [
            [0.5, [0, 0, -0.6]],
            [0.8, [0, 0, -1]],
            [1.1, [0, 0, -0.95]],
          ],
        },
        { home: false },
      ],
      appear: [
        0.8,
        14,
        {
          'body+': [
            [0, [0, 0.5, 0]],
            [0.35, [0, -0.03, 0]],
            [0.5, [0, 0.03, 0]],
          ],
        },
        { from: false },
      ],
    },
  );
  // The motion has to come first, as the mesh is made for its joints, and the kit then draws into
  // that same mesh.
  const mesh = meshFor(motion);
  const tools = kit(mesh);
  // The tyre's middle line lies this much inside `r`, so its outer edge is at `r` and just meets
  // the ground: with `r` 0.5 the line is at 0.455, and 0.5 - 0.455 - 0.045 is 0.
  const thick = 0.045;
  // The axle is bound to the wheels, so it turns with them and not with the body.
  tools.rod([[-far, r, 0, 0.04], [far, r, 0, 0.04]], 'wheels', dark(spoke, 0.6), { sides: 6, up: [0, 1, 0] });
  for (const side of bothSides) {
    const middle: Vector = [side * far, r, 0];
    // `a` and `b` are up and forward, which stands the ring upright and facing sideways. The 24
    // steps divide by three, so the light marks, eight of them, stay evenly spaced where the ring
    // closes.
    tools.ring(middle, r - thick, thick, (i) => (i % 3 ? rim : tint(rim, '#ffffff', 0.25)), 'wheels', {
      a: [0, 1, 0],
      b: [0, 0, 1],
      steps: 24,
      line: 0.008,
      glow,
    });
    spokes(tools, middle, r - thick, count, 0.024, spoke, 'wheels', { sides: 5, line: 0.005 });
    // The hub sits a little further out than the wheel, so it bulges outwards: with `far` 0.58 it
    // reaches 0.58 + 0.03 + 0.06 = 0.67.
    mesh.ball([side * (far + 0.03), r, 0], [0.06, 0.085, 0.085], (height) => tint(hub, '#ffffff', (0.25 * (height + 1)) / 2), 'wheels', { sides: 8, rows: 5 });
  }
  // The wheels are already in the mesh when this runs. What it adds is placed in the cart's
  // resting space, measured from the ground and not from the axle.
  build(mesh, tools);
  return { mesh, motion, scale: 1 };
}

/** Two shafts to pull it by, and a grip between them. */
function shafts(tools: Kit, y: number, z: number, colour: Colour, grip: Colour): void {
  const up: Vector = [0, 1, 0];
  for (const side of bothSides) {
    // Each shaft runs 0.78 forward, rising by 0.12 and drawing in from 0.32 to 0.24. For the
    // wooden cart, which starts at height 0.56 and depth 0.68, the tips are at 0.68 and 1.46.
    const shaft: Bead[] = [[side * 0.32, y, z, 0.03], [side * 0.3, y + 0.04, z + 0.5, 0.03], [side * 0.24, y + 0.12, z + 0.78, 0.026]];
    tools.horn(shaft, 'body', colour, { up, plain: true });
  }
  // The grip lies 0.04 behind the tips and is 0.3 to each side, wider than the shafts are there,
  // so it crosses both and sticks out a little.
  tools.horn([[-0.3, y + 0.12, z + 0.74, 0.026], [0.3, y + 0.12, z + 0.74, 0.026]], 'body', grip, { up, plain: true });
}

/**
 * `y` is the floor the sack lies on. The ball's middle is 0.7 of `r` above it but its half height
 * is 0.78, so it sinks in by 0.08 of `r` and no gap shows beneath.
 */
function sack(mesh: Mesh, x: number, y: number, z: number, r: number, colour: Colour): void {
  mesh.ball([x, y + r * 0.7, z], [r, r * 0.78, r], (height) => tint(dark(colour, 0.75), colour, (height + 1) / 2), 'body', { sides: 9, rows: 6, line: 0.008 });
  // The three beads stand 1.32, 1.44 and 1.56 times `r` above the floor. The first is hidden in
  // the ball, whose top is at 1.48; the second is the narrowest, and the last opens out again,
  // which makes the tied neck.
  const neck = [[0.6, 0.3], [0.72, 0.14], [0.84, 0.26]].map(([up, wide]): Bead => [x, y + r * (up + 0.72), z, r * wide]);
  // Only the mesh is handed in, so a kit is made on the spot; it draws into the same mesh. The
  // neck stands upright, so its `up` has to point another way, here forward.
  kit(mesh).rod(neck, 'body', (i) => (i ? tint(colour, '#ffffff', 0.2) : '#a83a2a'), { sides: 7, up: [0, 0, 1], line: 0.005 });
}

/** So high above the ground, half as wide, moved aside. */
function crate(mesh: Mesh, tools: Kit, x: number, y: number, z: number, half: number, colour: Colour): void {
  // `hollow` is given no place to the side, so the crate is built around the middle and moved
  // afterwards. This marks where its points begin, so `tools` must draw into this very `mesh`, or
  // the wrong points would move.
  const first = mesh.points.length;
  // A crate is twice `half` wide but only one and a half times `half` tall; `woodcart` counts on
  // this when it stacks them.
  const top = y + half * 1.5;
  // Rows go from the bottom up: height, half width, half depth, colour. Two rows at one height
  // make a sharp step instead of a slope, and the last, with no width, closes the lid.
  const box = [
    [y, half * 0.98, half * 0.98, dark(colour, 0.7)],
    [y, half, half, colour],
    [top, half, half, tint(colour, '#ffffff', 0.08)],
    [top, 0, 0, tint(colour, '#ffffff', 0.16)],
  ] as const;
  tools.hollow(box, 'body', { power: 0.12 });
  for (const side of bothSides) {
    for (const t of bothSides)
      tools.horn(
        [
          [side * half, y, t * half, 0.018],
          [side * half, top, t * half, 0.018],
        ],
        'body',
        IRON,
        { sides: 4, plain: true, up: [0, 0, 1] },
      );
  }
  // Moves just the points added since `first`, so what was drawn before stays put. The height is
  // already right, hence the 0. Anything drawn between the mark and this loop moves along with the
  // crate.
  for (let i = first; i < mesh.points.length; i++) mesh.points[i] = add(mesh.points[i], [x, 0, z]);
}

/**
 * `y` is the underside, and the lantern is 0.2 tall, which is what the carts reckon with when they
 * hang one beneath a bracket.
 */
function lantern(tools: Kit, x: number, y: number, z: number, colour: Colour = '#ffb040'): void {
  tools.lathe(
    [
      [0, 0.02, GOLD],
      [0.02, 0.06, PALE, colour],
      [0.08, 0.085, tint(colour, '#ffffff', 0.35)],
      [0.14, 0.06, colour, GOLD],
      [0.17, 0.03, PALE],
      [0.2, 0.01, GOLD],
    ],
    'body',
    { x, y, z, sides: 8, glow: 0.75, line: 0.005 },
  );
}

/** With corners that turn up: half its width, half its depth. */
function roof(tools: Kit, y: number, wide: number, deep: number, tile: Colour, edge: Colour, ball: Colour = JADE): void {
  // Height, half width and half depth from the eaves up. The second row, at 1.04, is the widest
  // and makes a lip past the given size; the last shrinks to nothing and closes the top at `y` +
  // 0.37.
  const rows = [
    [y, wide * 0.94, deep * 0.94, dark(tile, 0.5)],
    [y + 0.02, wide * 1.04, deep * 1.04, edge],
    [y + 0.06, wide, deep, PALE],
    [y + 0.07, wide * 0.97, deep * 0.97, tile],
    [y + 0.17, wide * 0.62, deep * 0.62, tint(tile, '#ffffff', 0.14)],
    [y + 0.3, wide * 0.26, deep * 0.26, tile],
    [y + 0.33, wide * 0.24, deep * 0.24, edge],
    [y + 0.37, 0, 0, edge],
  ] as const;
  tools.hollow(rows, 'body', { power: 0.2, sides: 20 });
  // Share of the way to the corner, height above `y`, and thickness. The ridge falls from 0.34 to
  // 0.09 at the corner, then climbs to 0.2 at 1.2 times the size, and that last piece is the
  // upturned tip. `silvercart` hangs its pendants there, so they must follow if this changes.
  const ridge = [[0.24, 0.34, 0.024], [0.7, 0.17, 0.026], [1.02, 0.09, 0.03], [1.2, 0.2, 0.006]];
  for (const side of bothSides) {
    for (const t of bothSides) tools.curve(ridge.map(([far, up, r]): Bead => [side * wide * far, y + up, t * deep * far, r]), 'body', edge, { sides: 6 });
  }
  tools.lathe([[0, 0.05, GOLD], [0.04, 0.07, PALE], [0.07, 0.03, GOLD]], 'body', { y: y + 0.36, sides: 8 });
  // The ball's lower edge is at `y` + 0.42 and the foot beneath it ends at `y` + 0.43, so it rests
  // slightly sunk in its foot.
  tools.orb([0, y + 0.49, 0], 0.07, ball, 'body');
}

/** With sacks and a basket. */
const bamboocart = (): Made =>
  cart('bamboocart', { r: 0.4, rim: '#a8a050', spoke: '#c8bc68', hub: '#7a8a3c', count: 3, far: 0.5 }, (mesh, tools) => {
    // Draws one straight cane between two points. `i` only chooses the shade, even or odd, so that
    // canes side by side can be told apart.
    const cane = ([x0, y0, z0]: Vector, [x1, y1, z1]: Vector, r: number, i = 0): void => {
      // Of the nine beads, numbers 1, 4 and 7 are knots: 1.18 times as thick and darker. Neither
      // end is one.
      const isKnot = (k: number): boolean => k % 3 === 1;
      const path = Array.from({ length: 9 }, (_, k): Bead => {
        const t = k / 8;
        return [x0 + (x1 - x0) * t, y0 + (y1 - y0) * t, z0 + (z1 - z0) * t, r * (isKnot(k) ? 1.18 : 1)];
      });
      // The slight lean in `up` matters for the posts, which stand exactly upright: without it the
      // two directions would be parallel and give no sideways direction to build from.
      tools.rod(path, 'body', (k) => (isKnot(k) ? '#6f7a34' : i % 2 ? '#a4b450' : '#c4c468'), { sides: 7, up: [0, 1, 0.01], line: 0.006, glow: 0.15 });
    };
    // The eight floor canes are 0.1 apart and 0.05 thick from the middle, so they just touch.
    // Their top is at 0.57, which is where the sacks and the basket are set down.
    for (let i = 0; i < 8; i++) cane([-0.35 + i * 0.1, 0.52, -0.66], [-0.35 + i * 0.1, 0.52, 0.66], 0.05, i);
    for (const side of bothSides) {
      for (const y of [0.66, 0.8]) cane([side * 0.4, y, -0.66], [side * 0.4, y, 0.6], 0.032, y > 0.7 ? 1 : 0);
      for (const z of [-0.6, 0, 0.56]) cane([side * 0.4, 0.48, z], [side * 0.4, 0.88, z], 0.032);
      cane([side * 0.3, 0.52, 0.6], [side * 0.26, 0.66, 1.4], 0.036, 1);
    }
    // At depth 1.34 the two shafts have risen to about 0.65, so the bar crosses them there. Move
    // it along the shafts and its height has to change too.
    cane([-0.34, 0.65, 1.34], [0.34, 0.65, 1.34], 0.03);
    for (const [x, z, r, colour] of [
      [-0.18, -0.4, 0.22, '#d8c090'],
      [0.19, -0.36, 0.2, '#c8a878'],
      [0.02, -0.02, 0.23, '#e0cca0'],
    ] as const)
      sack(mesh, x, 0.56, z, r, colour);
    // The outline goes up the outside to 0.24, steps inwards at the same height to make the rim,
    // and drops to 0.2 for the green filling, which closes it.
    tools.lathe(
      [
        [0, 0.15, '#8a6a3a'],
        [0.05, 0.18, '#b08a50'],
        [0.2, 0.21, '#c8a060', '#8a6a3a'],
        [0.24, 0.22, '#d8b478'],
        [0.24, 0.18, '#7a5a30'],
        [0.2, 0.01, '#7fae4a'],
      ],
      'body',
      { x: 0.1, y: 0.57, z: 0.38, sides: 12 },
    );
    // Steps of 2.4 radians, close to the golden angle, scatter the leaves without two falling on
    // one line. Each starts 0.08 from the basket's middle, just above the filling, and leans
    // outwards.
    for (let i = 0; i < 7; i++) {
      const [x, z] = [sin(i * 2.4), cos(i * 2.4)];
      tools.leaf([0.1 + 0.08 * x, 0.78, 0.38 + 0.08 * z], norm([x * 0.6, 1, z * 0.6]), 0.18, 0.05, 'body', '#5f9a3c', '#c8e88a');
    }
  });

/** With crates, a barrel and a flag. */
const woodcart = (): Made =>
  cart('woodcart', { r: 0.44, rim: '#6a4228', spoke: WOOD, hub: IRON, far: 0.6 }, (mesh, tools) => {
    // The rows climb the outside to the rim at 0.82, turn in, and go down again to 0.62, where the
    // one with no width makes the floor. The load below is set at 0.62 to 0.64 to match.
    const box = [
      [0.5, 0.44, 0.68, dark(WOOD, 0.6)], [0.5, 0.46, 0.7, WOOD], [0.78, 0.5, 0.74, tint(WOOD, '#ffffff', 0.08)], [0.78, 0.52, 0.76, dark(WOOD, 0.55)],
      [0.82, 0.52, 0.76, '#a87a4c'], [0.82, 0.45, 0.69, dark(WOOD, 0.6)], [0.62, 0.44, 0.68, dark(WOOD, 0.4)], [0.62, 0, 0, dark(WOOD, 0.4)],
    ] as const;
    tools.hollow(box, 'body', { power: 0.14 });
    for (const z of [-0.62, -0.2, 0.2, 0.62]) {
      for (const side of bothSides)
        tools.horn(
          [
            [side * 0.475, 0.48, z, 0.026],
            [side * 0.525, 0.9, z * 1.04, 0.026],
          ],
          'body',
          WOOD_DARK,
          { sides: 4, up: [0, 0, 1], plain: true },
        );
    }
    crate(mesh, tools, -0.18, 0.64, -0.36, 0.24, '#b8844c');
    crate(mesh, tools, 0.22, 0.64, -0.3, 0.17, '#9a6a3c');
    // This one stands on the first crate, whose top is 0.64 + 0.24 * 1.5 = 1. Its height has to
    // follow if the lower one changes.
    crate(mesh, tools, -0.12, 1, -0.36, 0.16, '#c8965a');
    tools.lathe(
      [
        [0, 0.15, IRON, WOOD], [0.06, 0.18, WOOD, IRON], [0.1, 0.195, IRON, WOOD], [0.2, 0.21, '#a87044', IRON], [0.3, 0.195, IRON, WOOD],
        [0.38, 0.16, WOOD, IRON], [0.4, 0.15, '#c8965a'], [0.4, 0.001, '#b8844c'],
      ],
      'body', { x: 0.19, y: 0.64, z: 0.2, sides: 12 },
    );
    sack(mesh, -0.2, 0.62, 0.26, 0.22, '#d8c090');
    tools.horn([[0.46, 0.8, -0.7, 0.022], [0.5, 1.9, -0.78, 0.016]], 'body', WOOD_DARK, { plain: true });
    // The cloth has no thickness, so the same grid is laid twice with opposite facing, to be seen
    // from either side.
    for (const flip of [true, false]) {
      // `t` goes down the cloth and `u` away from the pole. The middle row is 0.5 long and the
      // outer two 0.36, which makes a point. The wave is zero at `u` 0, so that edge stays on the
      // pole, and only the last column is gold.
      const flag = [0, 0.5, 1].map((t) =>
        [0, 0.33, 0.66, 1].map((u): Vertex => ({
          at: [0.5 - 0.02 * t, 1.86 - 0.3 * t - 0.04 * sin(u * 4), -0.78 - u * (0.5 - 0.14 * abs(t * 2 - 1))],
          colour: u > 0.7 ? GOLD : '#b8382c',
          joint: 'body',
        })),
      );
      mesh.grid(flag, { flip, line: 0, glow: 0.3 });
    }
    shafts(tools, 0.56, 0.68, '#7a4e30', WOOD_DARK);
  });

/** Under a round cover, with lanterns. */
const bronzecart = (): Made =>
  cart('bronzecart', { r: 0.46, rim: '#b87838', spoke: '#8a4a2a', hub: '#f0b860', count: 5, far: 0.62 }, (mesh, tools) => {
    const [red, bronze, light] = ['#7a2a24', '#d0904a', '#ffd898'];
    const box = [
      [0.5, 0.42, 0.66, bronze],
      [0.5, 0.46, 0.72, bronze],
      [0.56, 0.47, 0.73, light],
      [0.56, 0.46, 0.72, red],
      [0.8, 0.49, 0.75, '#8c342c'],
      [0.8, 0.51, 0.77, bronze],
      [0.86, 0.52, 0.78, light], [0.86, 0.44, 0.7, bronze], [0.7, 0.43, 0.69, dark(red, 0.5)], [0.7, 0, 0, dark(red, 0.5)],
    ] as const;
    tools.hollow(box, 'body', { power: 0.16 });
    // Four stations along the cart: the first and last, 0.02 beyond their neighbours, are narrower
    // and darker and finish the edges. The cover is 0.46 to each side and 0.56 high, so from 0.84
    // it reaches 1.4.
    const cover = [-0.72, -0.7, 0.66, 0.68].map((z, i): Station => ({
      at: [0, 0.84, z],
      r: i % 3 ? [0.46, 0.56] : [0.44, 0.54],
      colour: i % 3 ? '#d8b070' : '#8a5a30',
      joint: 'body',
    }));
    mesh.tube(cover, { sides: 20, side: [1, 0, 0], line: 0.012, paint: (colour, _, y) => dark(colour, 0.78 + 0.3 * max(0, y)) });
    // The hoops are stretched upwards by 1.19, giving 0.485 by about 0.577, a little outside the
    // cover and roughly in its shape. Both sizes must change together.
    for (const z of [-0.66, -0.22, 0.22, 0.62])
      tools.ring([0, 0.84, z], 0.485, 0.034, (i) => (i % 4 ? bronze : light), 'body', { a: [1, 0, 0], b: [0, 1.19, 0], steps: 24 });
    // The discs lie just in front of the cover's end at 0.68, the lit one 0.005 ahead of the dark
    // one, so that they don't fall in one plane.
    tools.disc([0, 0.98, 0.695], [0, 0, 1], 0.28, 0.3, '#2a1414', 'body', 0.005, { glow: 0.6 });
    tools.disc([0, 0.98, 0.7], [0, 0, 1], 0.19, 0.2, '#ffb45a', 'body', 0.008, { mid: '#ffe9b0', glow: 1 });
    for (const side of bothSides) {
      tools.horn([[side * 0.44, 0.84, 0.74, 0.018], [side * 0.5, 1.2, 0.84, 0.016], [side * 0.44, 1.24, 0.98, 0.014]], 'body', bronze, { plain: true });
      // The bracket ends at the same side and depth, at height 1.24, and the lantern's top is at
      // 1.2, so it hangs right under the tip.
      lantern(tools, side * 0.44, 1, 0.98);
      tools.disc([side * 0.475, 0.68, 0], [side, 0, 0], 0.1, 0.1, bronze, 'body', 0.012, { mid: light });
    }
    shafts(tools, 0.56, 0.72, red, bronze);
  });

/** Under a roof with curtains, with a pearl in its midst. */
const silvercart = (): Made =>
  cart('silvercart', { r: 0.48, rim: '#c8d8e8', spoke: '#6f94c0', hub: '#ffffff', count: 6, far: 0.64, glow: 0.3 }, (mesh, tools) => {
    const [blue, silver, light, pearl] = ['#2a4f86', '#b8c8dc', '#ffffff', '#8fe0ff'];
    const box = [
      [0.52, 0.4, 0.64, silver],
      [0.52, 0.47, 0.74, silver],
      [0.57, 0.48, 0.75, light],
      [0.57, 0.47, 0.74, blue],
      [0.74, 0.5, 0.77, '#3a68a8'],
      [0.74, 0.52, 0.8, silver],
      [0.8, 0.53, 0.81, light], [0.8, 0.46, 0.73, silver], [0.78, 0.45, 0.72, '#1c3358'], [0.78, 0, 0, '#24426e'],
    ] as const;
    tools.hollow(box, 'body', { power: 0.18 });
    // The posts rise 0.64 from 0.78 and so end at 1.42, the height given to `roof` below.
    for (const side of bothSides) {
      for (const z of [-0.62, 0.62])
        tools.lathe(
          [
            [0, 0.05, light],
            [0.04, 0.035, silver],
            [0.6, 0.032, light],
            [0.64, 0.055, silver],
          ],
          'body',
          { x: side * 0.42, y: 0.78, z, sides: 8 },
        );
    }
    for (const side of bothSides) {
      for (const z of [-0.42, 0.42]) {
        for (const flip of [true, false]) {
          // Each curtain drops from 1.4 to 0.82, just clear of the rim at 0.8, and narrows from
          // 0.34 to 0.2. Neighbouring columns alternate between pale and dark, which reads as
          // folds.
          const curtain = [0, 0.5, 1].map((t) =>
            [0, 0.25, 0.5, 0.75, 1].map((u): Vertex => ({
              at: [side * (0.43 - 0.03 * sin(t * PI)), 1.4 - 0.58 * t, z + (u - 0.5) * (0.34 - 0.14 * t) + 0.02 * sin(u * 12)],
              colour: tint('#a8c8f0', '#f4f8ff', (u * 4) % 2 ? 0.2 : 0.8),
              joint: 'body',
            })),
          );
          mesh.grid(curtain, { flip, line: 0, glow: 0.45 });
        }
      }
    }
    tools.hollow([[0.8, 0.26, 0.3, silver], [1, 0.24, 0.28, '#7fa8e0'], [1.04, 0.26, 0.3, light], [1.06, 0, 0, light]], 'body', { power: 0.3 });
    // Its lowest point is 1.17 - 0.12 = 1.05, a hair under the stand's top at 1.06, so the pearl
    // rests in it.
    tools.orb([0, 1.17, 0], 0.12, pearl, 'body');
    roof(tools, 1.42, 0.62, 0.86, '#5f8cc8', silver, '#9fe8ff');
    for (const side of bothSides) {
      for (const z of [-1, 1]) {
        // The heights are negative, so the pendant hangs down from its own `y`. Its top is close
        // to the roof's upturned corner, which passes 0.7 to the side at a height of about 1.58.
        const pendant = [[-0.26, 0.025, '#dff0ff'], [-0.14, 0.01, silver], [-0.1, 0.04, pearl], [-0.05, 0.02, light], [0, 0.004, silver]] as const;
        tools.lathe(pendant, 'body', { x: side * 0.7, y: 1.56, z: z * 0.98, sides: 6, line: 0.003, glow: 0.5 });
      }
    }
    shafts(tools, 0.58, 0.76, silver, blue);
  });

/** Under two roofs, with jewels and fire; its head looks ahead. */
const dragoncart = (): Made =>
  cart('dragoncart', { r: 0.5, rim: '#ffc83a', spoke: '#d8502a', hub: '#fff0a0', count: 6, far: 0.66, glow: 0.5 }, (mesh, tools) => {
    const [red, lit, gold, light, jade] = ['#b8322a', '#d84a38', '#f0b840', '#fff0b0', '#2f9c8a'];
    const box = [
      [0.48, 0.3, 0.5, gold], [0.54, 0.46, 0.78, gold], [0.6, 0.5, 0.84, light], [0.6, 0.49, 0.83, red], [0.78, 0.53, 0.88, lit], [0.78, 0.55, 0.91, gold],
      [0.85, 0.56, 0.92, light], [0.85, 0.47, 0.8, gold], [0.82, 0.46, 0.79, '#5a1418'], [0.82, 0, 0, '#7a1c1c'],
    ] as const;
    tools.hollow(box, 'body', { power: 0.3 });
    for (const side of bothSides) {
      for (const z of [-0.6, 0.55])
        tools.lathe(
          [
            [0, 0.06, light],
            [0.05, 0.04, red],
            [0.62, 0.038, lit, gold],
            [0.68, 0.065, light],
          ],
          'body',
          { x: side * 0.42, y: 0.84, z, sides: 8 },
        );
      // The flames point mostly backwards, against the way the cart rolls, and so seem to stream
      // behind it.
      for (let i = 0; i < 5; i++)
        tools.leaf([side * 0.56, 0.72, -0.7 + i * 0.3], norm([side * 0.35, 0.35, -1]), 0.3, 0.07, 'body', '#ff8a2a', '#fff0a0', { glow: 0.8 });
    }
    tools.hollow([[0.84, 0.28, 0.34, gold], [0.98, 0.24, 0.3, red], [1.02, 0.27, 0.33, light], [1.05, 0, 0, light]], 'body', { power: 0.3 });
    for (const [x, z, colour, long] of [
      [0, 0, '#ffd24a', 0.3],
      [-0.13, 0.1, '#3fd8c0', 0.22],
      [0.14, 0.08, '#ff5a5a', 0.22],
      [0.04, -0.16, '#b870ff', 0.24],
    ] as const) {
      // Each jewel leans away from the middle by as much as it stands off from it; the one at the
      // middle goes straight up. They start at 1, below the stand's top at 1.05, so their feet are
      // hidden.
      tools.spike([x, 1, z], norm([x, 1, z]), long, 0.07, 'body', colour, '#ffffff', { glow: 0.8 });
    }
    roof(tools, 1.5, 0.66, 0.84, jade, gold, '#ff6a4a');
    // This piece has no closing rows because both ends are covered: it starts under the lower
    // roof's top at 1.87 and ends above the upper roof's underside at 1.94.
    tools.hollow([[1.84, 0.3, 0.38, red], [1.96, 0.28, 0.36, lit]], 'body', { power: 0.2 });
    roof(tools, 1.94, 0.42, 0.54, jade, gold, '#ffd24a');
    // The neck ends near the point that `dragonHead` builds around, 1.3 high and 1.2 forward. The
    // two are set separately, so move them together.
    tools.curve([[0, 0.74, 0.72, 0.2], [0, 0.86, 0.98, 0.17], [0, 1.08, 1.08, 0.14], [0, 1.24, 1.14, 0.13]], 'body', gold);
    dragonHead(mesh, tools, gold, lit, jade);
    lantern(tools, 0, 1.2, -0.98, '#ff6a3a');
    tools.horn([[0, 0.84, -0.86, 0.02], [0, 1.46, -0.98, 0.016]], 'body', gold, { plain: true });
  });

function dragonHead(mesh: Mesh, tools: Kit, gold: Colour, jaw: Colour, mane: Colour): void {
  const place = around([0, 1.3, 1.2]);
  // Rows are depth, height, half width and half height, measured from the head's middle and all
  // kept at the cart's centre line.
  const tube = (rows: readonly (readonly number[])[], colour: Colour): Station[] =>
    rows.map(([z, y, wide, high]) => ({ at: place(0, y, z), r: [wide, high], colour, joint: 'body' }));
  const skull = [
    [-0.14, 0.02, 0.06, 0.07], [-0.05, 0.05, 0.15, 0.14], [0.06, 0.04, 0.14, 0.12], [0.14, 0, 0.1, 0.08],
    [0.27, -0.02, 0.09, 0.06], [0.36, 0, 0.1, 0.065], [0.41, -0.03, 0.05, 0.03],
  ];
  mesh.tube(tube(skull, gold), { sides: 10, side: SIDE, line: 0.009, glow: 0.25 });
  mesh.tube(tube([[0, -0.1, 0.09, 0.04], [0.16, -0.13, 0.08, 0.03], [0.32, -0.12, 0.05, 0.02]], jaw), { sides: 7, side: SIDE });
  // Mirrors a row of beads by turning only the sideways value; thickness is left alone.
  const line = (rows: readonly (readonly number[])[], side: Side): Bead[] => rows.map(([x, y, z, r]) => [...place(side * x, y, z), r]);
  for (const side of bothSides) {
    tools.eye(place(side * 0.12, 0.07, 0.12), [side * 0.9, 0.2, 0.6], 0.035, '#ff3a2a', 'body');
    tools.curve(line([[0.07, 0.13, 0, 0.035], [0.14, 0.26, -0.1, 0.03], [0.2, 0.4, -0.2, 0.022], [0.16, 0.52, -0.32, 0.002]], side), 'body', '#fff6d8');
    tools.horn(line([[0.07, -0.01, 0.38, 0.016], [0.26, 0.04, 0.42, 0.012], [0.36, -0.1, 0.3, 0.002]], side), 'body', '#ff8a4a', { sides: 5, plain: true });
    // Going down the cheek, each lock starts lower and further back, and its rise goes from 0.5 to
    // -0.3, so the mane fans from upwards to downwards.
    for (let i = 0; i < 5; i++) {
      tools.leaf(place(side * 0.12, 0.08 - i * 0.07, -0.06 - i * 0.04), norm([side * 0.7, 0.5 - i * 0.2, -0.8]), 0.3, 0.07, 'body', mane, '#c8ffe0', {
        glow: 0.5,
      });
    }
    tools.horn(line([[0.05, -0.08, 0.3, 0.012], [0.05, -0.15, 0.31, 0.002]], side), 'body', '#ffffff', { sides: 4 });
  }
  // The snout ends at 0.41 and the ball begins at 0.56 - 0.07 = 0.49, so it floats ahead of the
  // mouth.
  tools.orb(place(0, -0.02, 0.56), 0.07, '#fff0a0', 'body');
}

/**
 * These are builders, not finished carts: each call makes a fresh mesh and motion. Each key is the
 * same as the name its builder passes to `cart`.
 */
export const CARTS = { bamboocart, woodcart, bronzecart, silvercart, dragoncart };

// Snakes: the sea serpent with fins and a frill, a little one with a collar, and heads for others.
import { type BodyMotion, placeIn } from './bake';
import { ACROSS, SIDE } from './beastBody';
import type { BeastColours } from './beastLooks';
import { chainJoints } from './dragon';
import type { Made } from './figure';
import { around, bead, GOLD, type Kit, kit } from './kit';
import { add, type Colour, cos, mul, norm, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import { type Joint, type Mesh, meshFor, type Station } from './mesh';
import { bothSides, type Side } from './sides';
import { type SnakeName, SNAKES, snakeMotion } from './snakeMotion';

/** With a frill, fins and a high ridge. */
export function seaserpent(): Made {
  const colours = { fur: '#1d7484', belly: '#f0ecc0', dark: '#0c3650', accent: '#f0587c', eye: '#ffe04a' };
  // Thickness along the body: 0.8 at the head, 1.15 from 0.3 on, then thinner from 0.45. The
  // narrowing would end at 1.02, past the tail, and takes off at most 0.93, so the end never
  // closes to nothing.
  const snake = new Snake('serpent', colours, (t) => (0.8 + 0.35 * smooth(0, 0.3, t)) * (1 - smooth(0.45, 1.02, t) * 0.93));
  snakeHead(snake.mesh, add(snake.placeOf('head'), [0, 0.02, 0.04]), 0.235, colours, 'head', 'jaw');
  for (const side of bothSides) {
    frill(snake, side);
    sideFins(snake, side);
  }
  ridge(snake);
  for (const angle of [-0.75, -0.3, 0.3, 0.75]) {
    snake.tools.leaf(snake.spineAt(0.985), norm([sin(angle) * 1.2, 0.15, -1]), 0.75, 0.11, snake.carrier(1), colours.accent, '#ffe8d0');
  }
  return { mesh: snake.mesh, motion: snake.motion, scale: 1.45 };
}

/** With a red collar and a bell. */
export function littleSnake(): Made {
  const colours = { fur: '#5fc88a', belly: '#fff4c8', dark: '#2a8a70', accent: '#f0b840', eye: '#ffd23a' };
  const { mesh, tools, motion, placeOf } = new Snake('snake', colours, (t) => (0.72 + 0.42 * smooth(0, 0.35, t)) * (1 - smooth(0.5, 1.02, t) * 0.93));
  const head = placeOf('head');
  snakeHead(mesh, add(head, [0, 0.02, 0]), 0.125, colours, 'head', 'jaw', true);
  // `snakeHead` gives sweet heads no horns, so these two small ones are put on here.
  for (const side of bothSides) {
    tools.horn([bead(add(head, [side * 0.065, 0.12, 0.02]), 0.022), bead(add(head, [side * 0.1, 0.24, -0.04]), 0.001)], 'head', '#ffe8a8');
  }
  const neck = placeOf('body0')[2];
  tools.ring([0, 0.09, neck - 0.06], 0.078, 0.016, '#c8402f', 'body0');
  tools.orb([0, -0.005, neck - 0.05], 0.034, GOLD, 'body0', { glow: 0.3 });
  return { mesh, motion, scale: 0.7 };
}

/** The body of a snake, and where on it other things go: t is 0 at the head, 1 at the end of the tail. */
class Snake {
  readonly motion: BodyMotion;
  readonly mesh: Mesh;
  readonly tools: Kit;
  readonly placeOf: (joint: string) => Vector;

  /** `profile`: how thick it is on its way, in parts of what is usual. */
  constructor(readonly name: SnakeName, readonly colours: BeastColours, private readonly profile: (t: number) => number) {
    this.motion = snakeMotion(name);
    this.mesh = meshFor(this.motion);
    this.tools = kit(this.mesh);
    this.placeOf = placeIn(this.motion.joints);
    const { fur, belly, dark: back } = colours;
    // Two rings to a link, 27 in all for the 13 links of the little snake. Since the colour
    // changes after every second ring, a stripe is one link long.
    const last = SNAKES[name].links * 2;
    const path = Array.from({ length: last + 1 }, (_, i): Station => {
      const t = i / last;
      const r = this.thickAt(t);
      return { at: this.spineAt(t), r: [r, r * 0.95], colour: i % 4 < 2 ? fur : tint(fur, back, 0.5), joint: this.carrier(t) };
    });
    // Here y falls from the back to the belly. The belly colour is laid on last, and from -0.7
    // down it covers the stripes completely.
    const paint = (colour: Vector, _: number, y: number): Colour => vmix(vmix(colour, rgb(back), smooth(0.5, 1, y) * 0.4), rgb(belly), smooth(-0.35, -0.7, y));
    this.mesh.tube(path, { sides: 10, side: ACROSS, line: name === 'snake' ? 0.006 : 0.01, paint });
  }

  thickAt(t: number): number {
    return SNAKES[this.name].r * this.profile(t);
  }

  /**
   * Where the middle of the body lies at rest: a straight line at height r. It must agree with the
   * joints in `snakeMotion`, where t = i / links falls on body i; otherwise the skin would bend
   * round the wrong points.
   */
  spineAt(t: number): Vector {
    const { links, link, r } = SNAKES[this.name];
    return [0, r, links * link * 0.5 - t * links * link];
  }

  /** The joints that carry a place. */
  carrier(t: number): Joint {
    return chainJoints(t, SNAKES[this.name].links);
  }
}

/** It opens behind the jaws, under a horn. */
function frill(snake: Snake, side: Side): void {
  const head = snake.placeOf('head');
  const spines = [-0.9, -0.45, 0, 0.45, 0.9, 1.3].map((angle) => norm([side * cos(angle), sin(angle), -0.5]));
  fin(snake, add(head, [side * 0.16, 0.02, 0]), spines, 0.62, 'head', [0, 0, 1]);
  const horn = [[0.1, 0.2, 0.14, 0.05], [0.18, 0.42, -0.04, 0.036], [0.16, 0.62, -0.3, 0.002]];
  snake.tools.horn(horn.map(([x, y, z, r]) => bead(add(head, [side * x, y, z]), r)), 'head', '#ffe0b0');
}

function sideFins(snake: Snake, side: Side): void {
  for (const t of [0.26, 0.5]) {
    const spines = [-0.35, 0.1, 0.5].map((angle) => norm([side, angle * 0.6 - 0.1, -0.6 - angle]));
    // Rooted at 0.85 of the thickness, inside the skin, so no gap shows where the fin begins.
    fin(snake, add(snake.spineAt(t), [side * snake.thickAt(t) * 0.85, -0.04, 0]), spines, 0.46, snake.carrier(t), [0, 1, 0]);
  }
}

/** A fan of skin between spines, so long. */
function fin({ mesh, tools, colours: { accent } }: Snake, at: Vector, spines: readonly Vector[], long: number, joint: Joint, up: Vector): void {
  // A piece of skin needs two spines, so six spines give five pieces and fewer than two give none.
  for (let i = 0; i + 1 < spines.length; i++) {
    const [a, b] = [spines[i], spines[i + 1]];
    // The point between two spines reaches only 0.82 of their length, which makes the edge run in
    // scallops.
    const skin = [at, add(at, mul(a, long)), add(at, mul(norm(add(a, b)), long * 0.82)), add(at, mul(b, long))];
    // Drawn once with each winding, so that the thin skin shows from both sides.
    for (const flip of [true, false]) mesh.fan(skin, i % 2 ? accent : tint(accent, '#ffffff', 0.25), joint, { flip, glow: 0.45 });
  }
  for (const spine of spines) tools.horn([bead(at, 0.022), bead(add(at, mul(spine, long * 1.08)), 0.002)], joint, '#ffe0b0', { sides: 5, up });
}

/** Along the whole back. */
function ridge(snake: Snake): void {
  const { accent } = snake.colours;
  // Sixteen plates from t = 0.054 to 0.865, which leaves the head and the fan of the tail free.
  for (let i = 1; i < 17; i++) {
    const t = i / 18.5;
    const at = snake.spineAt(t);
    const r = snake.thickAt(t);
    // Odd plates are full, even ones 0.78 as high, and all shrink towards the tail: 0.351 for the
    // first, 0.267 for the second.
    const high = 0.36 * (1 - t * 0.45) * (i % 2 ? 1 : 0.78);
    const joint = snake.carrier(t);
    const path: Station[] = [
      { at: add(at, [0, r * 0.8, 0.05]), r: [0.02, 0.13 * (1 - t * 0.5)], colour: accent, joint },
      { at: add(at, [0, r + high * 0.5, -0.06]), r: [0.014, 0.09 * (1 - t * 0.5)], colour: tint(accent, '#ffffff', 0.2), joint },
      { at: add(at, [0, r + high, -0.2]), r: 0.001, colour: '#ffe8d0', joint },
    ];
    snake.mesh.tube(path, { sides: 5, side: ACROSS, line: 0.007, glow: 0.3 });
  }
}

/** So large, with joints for skull and lower jaw; sweet ones have neither fangs nor horns. */
export function snakeHead(mesh: Mesh, at: Vector, size: number, colours: BeastColours, joint: Joint, jaw: Joint, isSweet = false): void {
  const tools = kit(mesh);
  // `place` scales positions by size; the radii below don't pass through it and are multiplied by
  // size on their own. Without that a head of another size would lose its shape.
  const place = around(at, size);
  // From the back to the front: z, y, half width, half height.
  const skull = [[-0.6, 0, 0.7, 0.7], [0.1, 0.15, 1.15, 0.9], [0.9, 0.15, 1.2, 0.82], [1.7, 0, 0.85, 0.55], [2.3, -0.05, 0.6, 0.36], [2.55, -0.08, 0.3, 0.2]];
  const upper = skull.map(([z, y, wide, high]): Station => ({ at: place(0, y, z), r: [wide * size, high * size], colour: colours.fur, joint }));
  // The underside of the skull is the roof of the mouth: below -0.55 it is red, as is the top of
  // the lower jaw, so an open jaw shows a red mouth.
  const paint = (colour: Vector, _: number, y: number): Colour => (y < -0.55 ? rgb('#8c2430') : vmix(colour, rgb(colours.dark), smooth(0.55, 1, y) * 0.4));
  mesh.tube(upper, { sides: 9, side: SIDE, line: 0.008, glow: 0.15, paint });
  const lower = [[-0.1, -0.5, 0.8, 0.3], [1, -0.6, 0.85, 0.28], [1.9, -0.55, 0.5, 0.2], [2.35, -0.45, 0.2, 0.1]].map(
    ([z, y, wide, high]): Station => ({ at: place(0, y, z), r: [wide * size, high * size], colour: colours.belly, joint: jaw }),
  );
  mesh.tube(lower, { sides: 8, side: SIDE, paint: (colour, _, y) => (y > 0.5 ? rgb('#a83040') : colour) });
  for (const side of bothSides) {
    const looks: Vector = isSweet ? [side * 0.75, 0.3, 0.75] : [side * 0.9, 0.3, 0.5];
    tools.eye(place(side * (isSweet ? 0.86 : 0.98), 0.55, 1.15), looks, size * (isSweet ? 0.42 : 0.27), colours.eye, joint, isSweet);
    if (isSweet) continue;
    // Fangs belong to the joint of the skull, so they stay up when the lower jaw drops.
    tools.horn([[...place(side * 0.35, -0.3, 2.1), size * 0.12], [...place(side * 0.36, -1.05, 2.1), 0.001]], joint, '#fff6e0', { sides: 4, line: 0 });
    tools.horn(
      [[...place(side * 0.62, 0.72, 1.75), size * 0.1], [...place(side * 1.02, 0.92, 1.2), size * 0.24], [...place(side * 1.12, 1.12, 0.5), 0.001]],
      joint, colours.dark, { plain: true, up: [0, 1, 0], line: 0.005 },
    );
  }
}

// Little companions: a rabbit, a panda, a toad, a chick and a snake.
import { placeIn } from './bake';
import { SIDE } from './beastBody';
import { beastMotion } from './beastMotion';
import { birdMotion } from './birdMotion';
import type { Made } from './figure';
import { around, type Bead, GOLD, INK, type Kit, kit } from './kit';
import { abs, add, type Colour, cos, norm, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import { type Mesh, meshFor, type Station } from './mesh';
import { letteredSides, type Side, type SideLetter } from './sides';
import { littleSnake } from './snakes';

/**
 * Besides the colours, these are the measures the whole body is drawn from: ears, eyes and muzzle
 * go by `head`, trunk and legs by `fat`.
 */
interface Critter {
  fur: Colour;
  belly: Colour;
  limb: Colour;
  accent: Colour;
  eye: Colour;
  /** How large the head is, how thick the trunk, and the whole. */
  head: number;
  /**
   * Half the trunk's width at about its thickest. The legs take their thickness from it too, so a
   * fatter animal gets stouter legs.
   */
  fat: number;
  /**
   * Not used while drawing; it is handed on with the finished mesh.
   */
  scale: number;
}
/**
 * `satisfies` checks each entry but keeps the exact keys, so `CritterName` allows these three
 * names and no others.
 */
const critters = {
  rabbit: { fur: '#fdfaf6', belly: '#ffffff', limb: '#fdfaf6', accent: '#f4a0a8', eye: '#d8405a', head: 0.15, fat: 0.165, scale: 0.92 },
  panda: { fur: '#fbf8f2', belly: '#ffffff', limb: '#23262f', accent: '#23262f', eye: '#4a3020', head: 0.21, fat: 0.235, scale: 0.8 },
  toad: { fur: '#f4c440', belly: '#fff4c4', limb: '#dc9c2c', accent: '#c8402f', eye: '#ff8a2a', head: 0.17, fat: 0.25, scale: 0.9 },
} satisfies Record<string, Critter>;
type CritterName = keyof typeof critters;

/**
 * Holds what the drawing methods share: one mesh they all add to, and the resting places of the
 * joints. The methods leave nothing behind for each other except what they drew.
 */
class Body {
  readonly motion;
  readonly mesh: Mesh;
  readonly tools: Kit;
  readonly colours: Critter;
  readonly placeOf: (joint: string) => Vector;
  readonly size: number;
  readonly atHead: (x: number, y: number, z: number) => Vector;

  constructor(readonly name: CritterName) {
    // The order counts: the mesh and the joint places come from the motion, and `atHead` needs
    // both the places and the size.
    this.motion = beastMotion(name);
    this.mesh = meshFor(this.motion);
    this.tools = kit(this.mesh);
    this.colours = critters[name];
    this.placeOf = placeIn(this.motion.joints);
    this.size = this.colours.head;
    // Offsets given to `atHead` are in head sizes, so one set of numbers fits a head of 0.15 as
    // well as one of 0.21.
    this.atHead = around(this.placeOf('head'), this.size);
  }

  trunk(): void {
    const { mesh, name, placeOf, size } = this;
    const { fur, belly, accent, fat } = this.colours;
    const isPanda = name === 'panda';
    const [hips, chest, head] = [placeOf('hips'), placeOf('chest'), placeOf('head')];
    const high = name === 'toad' ? 0.72 : 0.95;
    // `t` runs along the line from hips to chest, stretched past the chest: -0.5 falls at 0.05 of
    // the way and 1.1 at 1.49. The joints change from hips to spine to chest along it, so the
    // trunk can bend. The panda's dark band starts at the station with `t` 0.45, which is matched
    // exactly, so change that number in both places.
    const path = [[-0.5, 0.45], [-0.35, 0.85], [0, 1.06], [0.45, 1], [0.85, 0.82], [1.1, 0.5]].map(([t, wide]): Station => ({
      at: vmix(hips, chest, 0.5 + t * 0.9),
      r: [fat * wide, fat * wide * high],
      colour: isPanda && t > 0.5 ? accent : fur,
      next: isPanda && t === 0.45 ? accent : undefined,
      joint: t < -0.2 ? 'hips' : t < 0.4 ? 'spine' : 'chest',
    }));
    // The belly colour comes in on the underside, from none at -0.2 to full at -0.8. The panda is
    // left out, as this would wash over its dark band.
    const paint = (colour: Vector, _: number, y: number): Colour => (isPanda ? colour : vmix(colour, rgb(belly), smooth(-0.2, -0.8, y)));
    mesh.tube(path, { sides: 12, side: SIDE, line: 0.007, paint });
    // One end follows the chest and the other the head, so the join stays closed when the head
    // moves.
    const neck: Station[] = [
      { at: add(chest, [0, 0.02, 0.03]), r: fat * 0.7, colour: isPanda ? accent : fur, joint: 'chest' },
      { at: add(head, [0, -size * 0.2, 0]), r: size * 0.7, colour: fur, joint: 'head' },
    ];
    mesh.tube(neck, { sides: 9, line: 0.006 });
  }

  face(): void {
    const { mesh, tools, atHead, size, name } = this;
    const { fur, belly, accent } = this.colours;
    const isToad = name === 'toad';
    const half: Vector = [size * (isToad ? 1.25 : 1.1), size * (isToad ? 0.78 : 1), size];
    mesh.ball(atHead(0, 0.15, 0.3), half, (height) => tint(belly, fur, smooth(-0.7, 0, height)), 'head', { sides: 14, rows: 9, line: 0.007, glow: 0.15 });
    // The toad leaves here, so the muzzle and nose below are for the other two.
    if (isToad) {
      this.toadFace();
      return;
    }
    mesh.ball(atHead(0, -0.2, 1.12), [size * 0.42, size * 0.3, size * 0.3], belly, 'head', { sides: 8, rows: 5, line: 0.004, glow: 0.2 });
    tools.disc(atHead(0, -0.04, 1.4), [0, 0.3, 1], size * 0.13, size * 0.09, name === 'panda' ? INK : accent, 'head', 0.006);
  }

  /** A wide mouth with a coin in it, and warts on the back. */
  private toadFace(): void {
    const { mesh, tools, atHead, size, placeOf } = this;
    const head = placeOf('head');
    // Squaring `u` bends the mouth both ways: the middle is at -0.12 and 1.22 forward, the corners
    // at 0.02 and 0.6, so it curls up and wraps around the face.
    const mouth = [-1, -0.6, 0, 0.6, 1].map((u): Bead => [...atHead(u * 1.05, -0.12 + 0.14 * u * u, 1.22 - 0.62 * u * u), 0.008]);
    tools.rod(mouth, 'head', '#7a3a1c', { sides: 4, up: [0, 1, 0], line: 0 });
    const middle = vmix(placeOf('hips'), placeOf('chest'), 0.5);
    const warts: Vector[] = [[0.1, 0.1, -0.1], [-0.12, 0.1, 0.04], [0.17, 0.06, 0.08], [-0.05, 0.13, -0.14], [0.02, 0.15, 0.02], [-0.18, 0.05, -0.08]];
    for (const wart of warts) mesh.ball(add(middle, wart), [0.035, 0.028, 0.035], '#f8d870', 'spine', { sides: 6, rows: 4, line: 0.004 });
    // The ring and its hole follow the jaw, though they are placed from the head joint, so they
    // move with the mouth.
    tools.ring(add(head, [0, -0.03, size * 1.35]), 0.055, 0.014, GOLD, 'jaw', { steps: 12 });
    // The corners go round the square in order, as a fan needs; swapping two would fold it. The
    // shift of 0.03 is the same as the ring's, to keep the hole in its middle.
    const hole = [[0.02, 0.02], [0.02, -0.02], [-0.02, -0.02], [-0.02, 0.02]].map(([x, y]) => add(head, [x, y - 0.03, size * 1.35]));
    mesh.fan(hole, '#7a3a1c', 'jaw');
  }

  /** An eye, an ear and two legs. */
  half(letter: SideLetter, side: Side): void {
    const { mesh, tools, atHead, size, name } = this;
    const { fur, accent, eye } = this.colours;
    if (name === 'toad') {
      mesh.ball(atHead(side * 0.72, 0.85, 0.45), [size * 0.42, size * 0.42, size * 0.42], fur, 'head', { sides: 9, rows: 6 });
      tools.eye(atHead(side * 0.78, 0.92, 0.82), [side * 0.35, 0.25, 1], size * 0.25, eye, 'head', true);
    } else {
      // Drawn a little further forward than the head, and turned opposite ways on the two sides so
      // that the patches mirror each other.
      if (name === 'panda')
        tools.disc(atHead(side * 0.45, 0.12, 1.22), [side * 0.4, 0, 1], size * 0.33, size * 0.4, INK, 'head', 0.003, { turn: side * -0.35 });
      tools.eye(atHead(side * 0.46, 0.2, 1.2), [side * 0.42, 0.08, 1], size * 0.19, eye, 'head', true);
      tools.disc(atHead(side * 0.78, -0.2, 0.98), [side * 0.8, 0, 1], size * 0.16, size * 0.1, '#ffa8a0', 'head', 0.006);
    }
    if (name === 'rabbit') {
      // Sideways, up, forward and thickness, in head sizes. The pink strip below follows much the
      // same curve but is thinner and lies further forward, so it shows on the front of the ear.
      const ear = [[0.32, 0.95, 0.1, 0.17], [0.42, 1.7, -0.1, 0.27], [0.6, 2.5, -0.35, 0.24], [0.72, 3.05, -0.55, 0.02]];
      const inside = [[0.34, 1.1, 0.16, 0.06], [0.43, 1.7, 0.02, 0.14], [0.58, 2.4, -0.22, 0.12], [0.68, 2.85, -0.42, 0.01]];
      const outer = ear.map(([x, y, z, r]): Station => ({ at: atHead(side * x, y, z), r: [size * r, size * r * 0.4], colour: fur, joint: 'head' }));
      mesh.tube(outer, { sides: 8, line: 0.006, up: [0, 0, 1] });
      const inner = inside.map(([x, y, z, r]): Station => ({ at: atHead(side * x, y, z), r: [size * r, size * 0.05], colour: accent, joint: 'head' }));
      mesh.tube(inner, { sides: 6, line: 0, up: [0, 0, 1] });
    }
    if (name === 'panda') mesh.ball(atHead(side * 0.85, 1, 0.1), [size * 0.36, size * 0.36, size * 0.2], INK, 'head', { sides: 9, rows: 6 });
    // The joint names are put together from `f` or `b` and the side's letter, so they must agree
    // with those in the motion.
    this.leg(`f${letter}`, side);
    this.leg(`b${letter}`, side);
  }

  private leg(name: string, side: Side): void {
    const { mesh, placeOf } = this;
    const { fur, limb, fat } = this.colours;
    const isPanda = this.name === 'panda';
    const isFront = name.startsWith('f');
    const [leg, shin, foot] = [`${name}_leg`, `${name}_shin`, `${name}_foot`];
    const [hip, knee, ankle] = [placeOf(leg), placeOf(shin), placeOf(foot)];
    const r = fat * (isFront ? 0.36 : 0.5);
    // The top station belongs to the trunk and is pulled inwards, so the leg stays rooted there
    // when it swings. The knee is shared half and half between the bones above and below, which
    // lets it bend without a break.
    const path: Omit<Station, 'colour'>[] = [
      { at: add(hip, [-side * r * 0.3, r * 0.2, 0]), r: r * 0.9, joint: isFront ? 'chest' : 'hips' },
      { at: vmix(hip, knee, 0.4), r: [r, r * 1.15], joint: leg },
      { at: knee, r: r * 0.85, joint: { [leg]: 0.5, [shin]: 0.5 } },
      { at: ankle, r: r * 0.7, joint: foot },
      { at: [ankle[0], 0.04, ankle[2]], r: r * 0.7, joint: foot },
    ];
    // Only the top two stations of the panda's hind legs keep the body's white; from the knee down
    // they are dark. The front legs are dark all over, to join the band on the chest.
    mesh.tube(
      path.map((station, i): Station => ({ ...station, colour: isPanda && !isFront && i < 2 ? fur : limb })),
      { sides: 8, side: [1, 0, 0], line: 0.006 },
    );
    // A front paw goes under its own hip joint. For a hind one `abs` makes the depth negative
    // whatever the joint's sign, so it is set behind the middle.
    const ground = (isFront ? hip[2] : -abs(hip[2]) - 0.02) + r * 0.45;
    // The middle is at 0.38 of `r` and the half height is 0.45, so the paw dips slightly below
    // zero and leaves no gap to the ground.
    mesh.ball([ankle[0], r * 0.38, ground], [r * 0.85, r * 0.45, r * (isFront || isPanda ? 1.1 : 1.5)], limb, foot, { sides: 8, rows: 5 });
  }

  /** A rabbit has a white tail and a jade on a ring, a panda some bamboo. */
  extras(): void {
    // The toad matches neither case and gets nothing here.
    const { mesh, tools, atHead, placeOf, name } = this;
    if (name === 'rabbit') {
      const chest = placeOf('chest');
      mesh.ball(add(placeOf('hips'), [0, 0.05, -0.09]), [0.065, 0.065, 0.065], '#ffffff', 'hips', { sides: 8, rows: 5 });
      // The ring is tilted so that its lower edge comes forward, and the jade is set just below
      // and in front of that edge.
      tools.ring(add(chest, [0, 0.02, 0.06]), 0.1, 0.014, '#3fb8a2', 'chest', { b: norm([0, 1, -0.6]) });
      tools.orb(add(chest, [0, -0.085, 0.15]), 0.024, '#a5f0de', 'chest');
    }
    if (name === 'panda') {
      tools.horn([[...atHead(-0.5, -0.42, 1.35), 0.012], [...atHead(0.9, -0.3, 1.5), 0.011]], 'head', '#6fae5a', { up: [0, 1, 0] });
      for (const low of [0, 1]) tools.leaf(atHead(0.8, -0.3, 1.48), norm([1, 0.5 - low, 0.2]), 0.11, 0.02, 'head', '#6fae5a', '#d8f0a0');
    }
  }
}

/**
 * Each call makes its own `Body`, so no two animals share a mesh.
 */
function critter(name: CritterName): Made {
  const body = new Body(name);
  body.trunk();
  body.face();
  for (const [letter, side] of letteredSides) body.half(letter, side);
  body.extras();
  return { mesh: body.mesh, motion: body.motion, scale: body.colours.scale };
}

function chick(): Made {
  const motion = birdMotion('chick');
  const mesh = meshFor(motion);
  const tools = kit(mesh);
  const [fur, light, red, beak] = ['#ff9a3c', '#ffe9a0', '#d8402a', '#e0a040'];
  // The chick has only one size, so these offsets are plain lengths, not head sizes. The point is
  // the same as the middle of the head's ball below; move both together.
  const atHead = around([0, 1.5, 0.2]);
  mesh.ball(
    [0, 1.1, 0.04],
    [0.3, 0.3, 0.32],
    (height) => tint(light, fur, smooth(-0.6, 0.3, height)),
    { hips: 0.6, chest: 0.4 },
    { sides: 12, rows: 8, line: 0.01 },
  );
  mesh.ball([0, 1.5, 0.2], [0.27, 0.25, 0.25], (height) => tint(light, fur, smooth(-0.7, 0.1, height)), 'head', { sides: 12, rows: 8, line: 0.01, glow: 0.15 });
  for (const [letter, side] of letteredSides) {
    tools.eye(atHead(side * 0.125, 0.02, 0.21), [side * 0.5, 0.05, 1], 0.042, '#7a3a1c', 'head', true);
    tools.disc(atHead(side * 0.19, -0.06, 0.165), [side * 0.8, 0, 0.8], 0.04, 0.026, '#ff8a80', 'head', 0.008);
    // Five feathers to a wing, each rooted lower and further back than the last, shorter, from
    // 0.42 down to 0.28, and pointing more downwards. Red and orange take turns, starting with
    // red.
    for (let i = 0; i < 5; i++) {
      const root: Vector = [side * 0.25, 1.2 - i * 0.035, 0.06 - i * 0.04];
      tools.leaf(root, norm([side, 0.15 - i * 0.12, -0.5 - i * 0.12]), 0.42 - i * 0.035, 0.075, `f${letter}_wing1`, i % 2 ? fur : red, light);
    }
    tools.horn([[side * 0.1, 0.84, 0.02, 0.03], [side * 0.11, 0.72, 0.04, 0.026]], `b${letter}_leg`, beak);
    for (const turn of [-0.6, 0, 0.6]) {
      // Each toe starts where the leg ends, with the same thickness, so no seam shows. At `turn` 0
      // it points straight ahead.
      const toe: Bead[] = [[side * 0.11, 0.72, 0.04, 0.026], [side * 0.11 + sin(turn) * 0.09, 0.7, 0.04 + cos(turn) * 0.11, 0.01]];
      tools.horn(toe, `b${letter}_leg`, beak, { up: [0, 1, 0] });
    }
  }
  tools.horn([[...atHead(0, -0.03, 0.23), 0.05], [...atHead(0, -0.05, 0.35), 0.001]], 'head', '#ffc040', { up: [0, 1, 0] });
  // The lower beak follows the jaw and the upper one the head, so the beak can open.
  tools.horn([[...atHead(0, -0.075, 0.22), 0.034], [...atHead(0, -0.09, 0.3), 0.001]], 'jaw', '#e0902c', { up: [0, 1, 0] });
  for (const u of [-1, 0, 1]) tools.leaf(atHead(u * 0.04, 0.22, 0), norm([u * 0.5, 1, -0.25]), u ? 0.2 : 0.3, 0.05, 'head', red, '#ffe27a');
  // These feathers start on the first tail joint and name the second as their end, so they take in
  // both parts of the tail.
  for (const u of [-1, 0, 1]) tools.leaf([u * 0.07, 1.12, -0.24], norm([u * 0.6, 0.55, -1]), 0.5, 0.08, 'tail1', red, '#ffe27a', { end: 'tail2' });
  return { mesh, motion, scale: 0.5 };
}

/**
 * The three that share `critter` are wrapped so that every entry can be called without arguments,
 * and nothing is built until then.
 */
export const PETS = { snake: littleSnake, rabbit: () => critter('rabbit'), panda: () => critter('panda'), toad: () => critter('toad'), chick };

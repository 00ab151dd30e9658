// Snakes: the neck stands, the body lies or arches.
import { bodyMotion, type BodyMotion, type Clip, once } from './bake';
import { add, max, mix, PI, qeuler, qinv, qmul, sin, type Vector } from './math';
import type { JointRow, Rig } from './rig';
import { clipsOf, type Deed } from './track';

interface Snake {
  links: number;
  /** The length of one, and half its thickness. */
  link: number;
  r: number;
  /** Pitch and yaw of each while it stands, from the neck on. */
  pitches: readonly number[];
  /**
   * Both lists hold turns as seen from the root, not from the link before; `strike` makes them
   * relative. A link beyond the end of a list gets 0: the snake has 13 links but five pitches.
   */
  yaws: readonly number[];
  /** This one stays where it is; neck and tail move round it. */
  hold: number;
}
export const SNAKES = {
  snake: {
    links: 13, link: 0.15, r: 0.09, hold: 5,
    pitches: [-0.85, -1.2, -1.35, -0.95, -0.3],
    yaws: [0, 0, 0.1, 0.3, 0.7, 1.25, 1.8, 2.4, 3, 3.6, 4.15, 4.6, 4.9],
  },
  serpent: {
    links: 20, link: 0.27, r: 0.25, hold: 6,
    pitches: [-0.7, -1.05, -1.35, -1.5, -1.4, -1, -0.2, 0.75, 0.95, 0.3, -0.4, -1, -0.75, 0.2, 0.85, 0.55, -0.35, -0.8, -0.1, 0.8],
    yaws: [0, 0, 0.05, 0.15, 0.3, 0.5, 0.7, 0.75, 0.75, 0.6, 0.3, -0.1, -0.5, -0.8, -1, -1, -0.8, -0.5, -0.2, 0],
  },
} satisfies Record<string, Snake>;
export type SnakeName = keyof typeof SNAKES;

interface SnakePose {
  at: Vector;
  head: Vector;
  jaw: readonly [number];
  /** How high waves run through it, how far it is stretched out, how far the neck leans, and whether it is dead. */
  wave: readonly [number];
  flat: readonly [number];
  rear: readonly [number];
  dead: readonly [number];
}
const STAND: SnakePose = { at: [0, 0, 0], head: [0.05, 0, 0], jaw: [0], wave: [0.06], flat: [0], rear: [0], dead: [0] };

/** What snakes do once; it is so thick. */
const deeds = (r: number): readonly Deed<SnakePose>[] => [
  {
    name: 'hurt', dur: 0.6,
    keys: {
      rear: [[0.12, [-0.4]], [0.35, [0.1]]],
      head: [[0.12, [-0.5, 0.3, 0.1]], [0.35, [0.2, 0, 0]]],
      jaw: [[0.1, [0.6]], [0.35, [0.1]]],
    },
  },
  {
    name: 'die', dur: 1.6, home: false,
    keys: {
      rear: [[0.3, [-0.4]], [0.6, [0]]],
      flat: [[0.3, [0]], [1, [0.97]], [1.6, [1]]],
      dead: [[0.3, [0]], [1, [1]], [1.6, [1]]],
      wave: [[0.5, [0.04]], [1.1, [0]], [1.6, [0]]],
      head: [[0.3, [-0.6, 0, 0]], [1, [0.05, 0.3, 0.5]], [1.6, [0.02, 0.35, 0.8]]],
      jaw: [[0.3, [0.8]], [1.6, [0.25]]],
    },
  },
  {
    name: 'magic0', dur: 0.95, fps: 22,
    keys: {
      rear: [[0.3, [-0.5]], [0.48, [0.75]], [0.64, [0.65]]],
      head: [[0.3, [-0.25, 0, 0]], [0.48, [0.15, 0, 0]], [0.66, [0.1, 0, 0]]],
      jaw: [[0.26, [0.2]], [0.42, [0.95]], [0.56, [0.8]], [0.66, [0]]],
    },
  },
  {
    name: 'appear', dur: 1.6, from: false,
    keys: {
      flat: [[0, [1]], [0.3, [1]], [0.95, [0]]],
      rear: [[0.9, [-0.25]], [1.25, [-0.2]]],
      at: [[0, [0, -r * 3, 0]], [0.5, [0, 0, 0]]],
      jaw: [[0.8, [0]], [1, [0.9]], [1.3, [0.8]], [1.45, [0]]],
      head: [[0.9, [-0.35, 0, 0]], [1.25, [-0.3, 0, 0]]],
    },
  },
];

function strike(rig: Rig, { links, r, pitches, yaws, hold }: Snake, pose: SnakePose, share: number): void {
  const angle = 2 * PI * share;
  const [[flat], [rear], [dead]] = [pose.flat, pose.rear, pose.dead];
  for (let i = 0; i < links; i++) {
    const wave = pose.wave[0] * sin(angle - i * 0.7);
    // Weight of the neck: 1 at the first link, 0 from `hold` on, so leaning and nodding fade out
    // before the part that rests.
    const neck = max(0, 1 - i / hold);
    const pitch = (pitches[i] ?? 0) + (i < hold ? rear * neck : 0) + 0.35 * wave * neck;
    // The phase moves on by 0.8 a link for 13 links and by about 0.67 for 20, so a longer snake
    // shows more bends in all, but gentler ones. Death halves the swing, from 0.62 to 0.31.
    const crawling = 0.62 * sin(i * 0.8 * (13 / links) ** 0.4 - angle) * (1 - 0.5 * dead);
    // Index 0 is the root, hence i + 1. `flat` goes from the standing pose to the crawling one; a
    // live snake keeps its first three links raised by -0.35 even then, a dead one lays them down.
    rig.turns[i + 1] = qeuler(mix(pitch, i < 3 ? -0.35 * (1 - dead) : 0, flat), mix((yaws[i] ?? 0) + wave, crawling, flat), 0);
  }
  // Until here the turns are those seen from the root, but a joint wants its turn relative to its
  // parent. Going from the tail to the neck, the parent is still unconverted when it is read; the
  // other way round the results would be wrong.
  for (let i = links; i > 1; i--) rig.turns[i] = qmul(qinv(rig.turns[i - 1]), rig.turns[i]);
  rig.settle();
  // It lies on the ground, the middle of its body below its bearer's own point.
  const body = rig.places.slice(1 + hold, 1 + links);
  const low = Math.min(...body.map(([, y]) => y));
  const [held] = body;
  const middle = body.reduce(add, [0, 0, 0]).map((x) => x / (links - hold));
  // Shifts the first link and with it the whole chain. Upwards, r - low puts the lowest centre
  // half a thickness above the ground, so the belly touches it. Sideways, a standing snake is
  // centred 60 % of the way from the held link to the middle, a lying one on the held link.
  rig.moves[1] = add(pose.at, [-mix(mix(held[0], middle[0], 0.6), held[0], flat), r - low, -mix(held[2], middle[2], 0.6)]);
  rig.settle();
  rig.face('head', qeuler(...pose.head));
  rig.turn('jaw', qeuler(pose.jaw[0], 0, 0));
}

export const snakeMotion = (name: SnakeName): BodyMotion =>
  once(name, () => {
    const snake: Snake = SNAKES[name];
    const { links, link, r, hold } = snake;
    // Half the length, so the resting snake lies round the origin: 13 * 0.15 * 0.5 = 0.975 is the
    // place of body0, and body12 comes to -0.825.
    const z = links * link * 0.5;
    // The order matters: `strike` writes turns and moves by index and takes root as 0 and body0 as
    // 1.
    const joints: JointRow[] = [
      ['root', null, [0, 0, 0]],
      ...Array.from({ length: links }, (_, i): JointRow => [`body${i}`, i ? `body${i - 1}` : 'root', [0, r, z - i * link]]),
      ['head', 'body0', [0, r, z + 0.01]],
      ['jaw', 'head', [0, r * 0.7, z + 0.4 * r]],
    ];
    const loop = (clip: string, dur: number, fps: number, poseAt: (angle: number) => Partial<SnakePose>, speed?: number): Clip => ({
      name: clip, dur, fps, loop: true, speed, pose: (rig, share) => strike(rig, snake, { ...STAND, ...poseAt(2 * PI * share) }, share),
    });
    // The bends of crawling come from `strike` itself, so the standing wave is turned off here.
    const crawl = (): Partial<SnakePose> => ({ flat: [1], wave: [0], head: [0, 0, 0] });
    // Loops pass their share on to `strike`. Deeds pass 0, so the waves hold one phase and the
    // motion comes from the keys alone.
    const clips = [
      loop('stand', 3, 7, (angle) => ({ head: [0.05 + 0.05 * sin(angle), 0.12 * sin(angle + 0.6), 0] })),
      loop('run', 0.9, 14, crawl, links * link * 0.9),
      loop('rrun', 1.1, 12, crawl, links * link * 0.7),
      ...clipsOf(STAND, deeds(r), (rig, pose) => strike(rig, snake, pose, 0)),
    ];
    return bodyMotion(joints, [], [['hurt', 'body2', [0, r, z - 2 * link]], ['back_ride', `body${hold}`, [0, r * 2, z - hold * link]]], clips);
  });

// The river dragon's skeleton and clips: a chain that follows a curve through the air.
import { bodyMotion, type BodyMotion, type Clip, once } from './bake';
import { add, mix, PI, qeuler, qinv, qmul, sin, sub, type Vector } from './math';
import type { JointRow, Rig } from './rig';
import { letteredSides } from './sides';
import { dragonDeeds } from './tables/beastDeeds';
import { clipsOf } from './track';

export const LINKS = 15;
/** The length of one. */
export const LINK = 0.27;
/** Where the neck is, link 0; the tail trails behind. */
export const NECK: Vector = [0, 1.15, 1.3];
const [, Y, Z] = NECK;

/** Pitch and yaw of each link while it stands: the head raised, the neck falling into a coil that floats above the ground. */
const pitches = [-1, -1.15, -1.1, -0.75, -0.2, 0.2, 0.25, 0.1, -0.05, -0.1, -0.05, 0.1, 0.25, 0.35, 0.4];
const yaws = [0, 0.05, 0.2, 0.5, 0.95, 1.2, 0.9, 0.2, -0.6, -1.25, -1.5, -1.3, -0.8, -0.3, 0.1];

export interface DragonPose {
  /** How far the neck is from its place. */
  at: Vector;
  head: Vector;
  jaw: readonly [number];
  /** How much of pitch and yaw is left, and how far the body is stretched out instead. */
  up: readonly [number];
  bend: readonly [number];
  flat: readonly [number];
  /** How high waves run through the body. */
  wave: readonly [number];
}
const STAND: DragonPose = { at: [0, 0, 0], head: [0, 0, 0], jaw: [0], up: [1], bend: [1], flat: [0], wave: [0.1] };

const joints: readonly JointRow[] = [
  ['root', null, [0, 0, 0]],
  ...Array.from({ length: LINKS }, (_, i): JointRow => [`body${i}`, i ? `body${i - 1}` : 'root', [0, Y, Z - i * LINK]]),
  ['head', 'body0', [0, Y, Z + 0.02]],
  ['jaw', 'head', [0, Y - 0.05, Z + 0.12]],
  ...([['f', 4], ['b', 9]] as const).flatMap(([end, i]) =>
    letteredSides.flatMap(([letter, side]): JointRow[] => [
      [`${end}${letter}_leg`, `body${i}`, [0.1 * side, Y - 0.06, Z - i * LINK]],
      [`${end}${letter}_shin`, `${end}${letter}_leg`, [0.2 * side, Y - 0.2, Z - i * LINK - 0.06]],
    ]),
  ),
];

function strike(rig: Rig, pose: DragonPose, share: number): void {
  const angle = 2 * PI * share;
  const [[flat], [wave]] = [pose.flat, pose.wave];
  const { at } = pose;
  const neck: Vector = [at[0] + 0.03 * sin(angle), 1.62 + at[1] + 0.04 * sin(angle + 0.5), 0.62 + at[2]];
  rig.moves[1] = sub(neck, NECK);
  for (let i = 0; i < LINKS; i++) {
    const pitch = mix(pitches[i] * pose.up[0], 0.14 * sin(i * 0.75 - angle), flat) + wave * 0.6 * sin(angle - i * 0.55);
    const yaw = mix(yaws[i] * pose.bend[0], 0.42 * sin(i * 0.62 - angle), flat) + wave * sin(angle - i * 0.5 + 1);
    rig.turns[i + 1] = qeuler(pitch, yaw, 0);
  }
  // Directions are given for the whole figure: take the parent's turn out again.
  for (let i = LINKS; i > 1; i--) rig.turns[i] = qmul(qinv(rig.turns[i - 1]), rig.turns[i]);
  rig.settle();
  rig.face('head', qeuler(...add([0.06 * sin(angle - 0.4), 0.08 * sin(angle), 0], pose.head)));
  rig.turn('jaw', qeuler(pose.jaw[0], 0, 0));
  for (const [end, late] of [['f', 0], ['b', 1.4]] as const) {
    for (const [letter, side] of letteredSides) {
      const a = sin(angle + late + side * 0.6);
      rig.turn(`${end}${letter}_leg`, qeuler(0.2 + 0.22 * a, 0, side * 0.1 * a));
      rig.turn(`${end}${letter}_shin`, qeuler(0.25 + 0.25 * a, 0, 0));
    }
  }
}

const loop = (name: string, dur: number, fps: number, pose: Partial<DragonPose>): Clip => ({
  name, dur, fps, loop: true, pose: (rig, share) => strike(rig, { ...STAND, ...pose }, share),
});

export const dragonMotion = (): BodyMotion =>
  once('dragon', () => {
    const clips = [
      loop('stand', 3.2, 6, {}),
      loop('run', 1.3, 12, { flat: [1], wave: [0.06], at: [0, -0.45, 0.75], head: [0.05, 0, 0] }),
      loop('rrun', 1.6, 10, { flat: [0.95], wave: [0.03], at: [0, -0.45, 0.75] }),
      ...dragonDeeds.flatMap((deed) => {
        // Who dies hardly moves by himself.
        const liveliness = deed.home === false ? 0.3 : 1;
        return clipsOf(STAND, [deed], (rig, pose, share) => strike(rig, pose, share * liveliness), 15);
      }),
    ];
    return bodyMotion(joints, [], [['hurt', 'body3', [0, Y, Z - 3 * LINK]], ['back_ride', 'body5', [0, Y + 0.2, Z - 5.4 * LINK]]], clips);
  });

// The crane's skeleton and clips: two legs, and two wings that fold over the back.
import { bodyMotion, type BodyMotion, type Clip, once } from './bake';
import { add, mul, PI, qeuler, qrot, sin, type Vector, vmix } from './math';
import type { JointRow, Rig } from './rig';
import { letteredSides } from './sides';
import { craneDeeds } from './tables/beastDeeds';
import { clipsOf } from './track';

/**
 * An offset from the foot's standing place, [0.07 * side, 0.05, 0], and not from the hips: with
 * zeros the foot stays planted while the body sinks or sways.
 */
type Foot = readonly [x: number, y: number, z: number, pitch: number];
export interface CranePose {
  hips: Vector;
  hipsTurn: Vector;
  neck: Vector;
  head: Vector;
  jaw: readonly [number];
  /** From 0, spread, to 1, closed. */
  fold: readonly [number];
  /** How high arms and hands of the wings are. */
  lift: readonly [number, number];
  bl: Foot;
  br: Foot;
  /** With 1 legs trail behind the body. */
  loose: readonly [number];
}
/**
 * Partial poses are laid over this one, so a field they leave out comes from here: wings closed,
 * feet planted, beak shut.
 */
const STAND: CranePose = {
  hips: [0, 0, 0], hipsTurn: [0, 0, 0], neck: [0, 0, 0], head: [0, 0, 0], jaw: [0], fold: [1], lift: [0, 0], bl: [0, 0, 0, 0], br: [0, 0, 0, 0], loose: [0],
};

/**
 * Places are measured in the space of the whole body at rest, not from the parent, and a parent
 * stands before its children.
 */
const joints: readonly JointRow[] = [
  ['root', null, [0, 0, 0]],
  ['hips', 'root', [0, 0.86, 0]],
  ['chest', 'hips', [0, 0.9, 0.16]],
  ['neck', 'chest', [0, 0.98, 0.3]],
  ['neck2', 'neck', [0, 1.2, 0.4]],
  ['neck3', 'neck2', [0, 1.42, 0.4]],
  ['head', 'neck3', [0, 1.6, 0.43]],
  ['jaw', 'head', [0, 1.59, 0.47]],
  ['tail1', 'hips', [0, 0.86, -0.28]],
  ...letteredSides.flatMap(([letter, side]): JointRow[] => [
    [`f${letter}_leg`, 'chest', [0.11 * side, 0.98, 0.14]],
    [`f${letter}_shin`, `f${letter}_leg`, [0.5 * side, 1, 0.16]],
    [`f${letter}_foot`, `f${letter}_shin`, [0.92 * side, 1, 0.1]],
    [`b${letter}_leg`, 'hips', [0.07 * side, 0.76, -0.02]],
    [`b${letter}_shin`, `b${letter}_leg`, [0.07 * side, 0.46, -0.1]],
    [`b${letter}_foot`, `b${letter}_shin`, [0.07 * side, 0.05, 0]],
  ]),
];

function strike(rig: Rig, pose: CranePose): void {
  rig.moves[rig.numberOf('hips')] = pose.hips;
  rig.turn('hips', qeuler(...pose.hipsTurn));
  rig.turn('neck', qeuler(...pose.neck));
  // The bends add up along the neck and make an S. A pitch of 0.75 gives 0.75, 0.375 and -0.3, so
  // the head starts from 0.825 before its own turn.
  rig.turn('neck2', qeuler(...mul(pose.neck, 0.5)));
  rig.turn('neck3', qeuler(...mul(pose.neck, -0.4)));
  rig.turn('head', qeuler(...pose.head));
  rig.turn('jaw', qeuler(pose.jaw[0], 0, 0));
  // The code below reads world turns and places, which depend on the hips' move and turn, so those
  // must be set before this call.
  rig.settle();
  const [fold] = pose.fold;
  const [arm, hand] = pose.lift;
  const [loose] = pose.loose;
  const body = rig.worldTurns[rig.numberOf('hips')];
  for (const [letter, side] of letteredSides) {
    // Lift counts only by `1 - fold`, so a closed wing ignores it, and `side` mirrors the turns
    // for the other wing.
    rig.turn(`f${letter}_leg`, qeuler(-0.12 * fold, side * 1.42 * fold, side * (arm * (1 - fold) - 0.32 * fold)));
    rig.turn(`f${letter}_shin`, qeuler(0, side * 0.16 * fold, side * (hand * (1 - fold))));
    rig.turn(`f${letter}_foot`, qeuler(0, side * 0.06 * fold, side * (hand * 0.8 * (1 - fold))));
    const [x, y, z, pitch] = letter === 'l' ? pose.bl : pose.br;
    // Where a trailing foot goes, 0.63 from the top of the leg. Thigh and shin together measure
    // about 0.73, so the target stays within reach.
    const behind = add(rig.places[rig.numberOf(`b${letter}_leg`)], qrot(body, [0, -0.28, -0.56]));
    const at = vmix(add([0.07 * side, 0.05, 0], [x, y, z]), behind, loose);
    rig.reach(`b${letter}_leg`, `b${letter}_shin`, `b${letter}_foot`, at, qrot(body, [0, 0, -1]), [0, 0, -1]);
    rig.face(`b${letter}_foot`, qeuler(pitch + 1.9 * loose, 0, 0));
  }
}

/**
 * The waves run through one full turn as `share` goes from 0 to 1, so the clip ends where it
 * began. Fold moves between 0.97 and 1 and never passes closed.
 */
function breathe(share: number): Partial<CranePose> {
  const angle = 2 * PI * share;
  const a = sin(angle);
  const b = sin(angle - 0.9);
  return { hips: [0, 0.004 * a, 0], neck: [0.05 * b, 0.05 * sin(angle + 1), 0], head: [-0.04 * b, 0.12 * sin(angle + 0.5), 0], fold: [1 - 0.015 * (1 + a)] };
}
/**
 * `strong` scales the beat: the arm's lift swings 0.5 either way of 0.12 at 1, but 0.35 at 0.7.
 * The hand follows 0.9 later in phase, and the hips move against the wings.
 */
const fly = (strong: number) => (share: number): Partial<CranePose> => {
  const angle = 2 * PI * share;
  return {
    hips: [0, 0.42 - 0.06 * strong * sin(angle - 0.5), 0],
    hipsTurn: [0.12 + 0.04 * strong * sin(angle), 0, 0],
    neck: [0.75 + 0.06 * sin(angle), 0, 0],
    head: [-0.35, 0, 0],
    fold: [0],
    lift: [0.12 + 0.5 * strong * sin(angle), 0.42 * strong * sin(angle - 0.9)],
    loose: [1],
  };
};
const loop = (name: string, dur: number, fps: number, poseAt: (share: number) => Partial<CranePose>): Clip => ({
  name, dur, fps, loop: true, pose: (rig, share) => strike(rig, { ...STAND, ...poseAt(share) }),
});

export const craneMotion = (): BodyMotion =>
  once('crane', () => {
    // Both running clips are flight; `rrun` beats more slowly and weakly.
    const clips = [loop('stand', 3, 7, breathe), loop('run', 0.95, 16, fly(1)), loop('rrun', 1.15, 14, fly(0.7)), ...clipsOf(STAND, craneDeeds, strike, 18)];
    // The rider's point hangs on `hips`, as the saddle does, so the two move together.
    return bodyMotion(joints, [], [['hurt', 'chest', [0, 0.92, 0.1]], ['back_ride', 'hips', [0, 1.04, -0.02]]], clips);
  });

// Skeletons and clips of beasts on four legs; both follow from their measures.
import { bodyMotion, type BodyMotion, type Clip, once } from './bake';
import { add, cos, max, mix, mul, norm, PI, qeuler, qmul, qrot, ROUND, sin, smooth, sub, type Vector } from './math';
import type { JointRow, Rig, Spring } from './rig';
import { letteredSides } from './sides';
import { beastDeeds } from './tables/beastDeeds';
import { clipsOf } from './track';

export interface Shape {
  /** How high the back is, how far it is from the front to the hind legs, and half of that between left and right ones. */
  high: number;
  long: number;
  half: number;
  /**
   * Measured from the root of the neck to the head; `neck2` is put halfway.
   */
  neck: readonly [up: number, ahead: number];
  /**
   * The length is shared by four joints. A negative rise lets the tail sink towards its tip.
   */
  tail: readonly [long: number, rise: number];
  /** Half the width and half the height of the trunk. */
  girth: readonly [wide: number, high: number];
  /** How far a bound goes. */
  bound: number;
  /** Heavy beasts move with less than all their vigour. */
  vigour?: number;
  /** How much higher than the back a rider sits. */
  lift?: number;
}
/**
 * Lengths are in the units of the skeleton, with the ground at y = 0. A vigour below 0.5, which
 * only the turtle has, also changes the gait from a gallop to a trot and fixes the length of a run
 * at one second.
 */
export const SHAPES = {
  wolf: { high: 0.68, long: 0.62, half: 0.11, neck: [0.2, 0.22], tail: [0.6, -0.18], girth: [0.135, 0.17], bound: 1.5 },
  fox: { high: 0.54, long: 0.5, half: 0.085, neck: [0.17, 0.17], tail: [0.7, 0.2], girth: [0.11, 0.135], bound: 1.3 },
  tiger: { high: 0.74, long: 0.8, half: 0.15, neck: [0.13, 0.24], tail: [0.85, -0.05], girth: [0.185, 0.215], bound: 1.6, vigour: 0.8 },
  deer: { high: 0.92, long: 0.68, half: 0.1, neck: [0.46, 0.26], tail: [0.16, 0], girth: [0.14, 0.18], bound: 1.7 },
  qilin: { high: 0.94, long: 0.78, half: 0.14, neck: [0.42, 0.3], tail: [0.75, 0.1], girth: [0.175, 0.215], bound: 1.7 },
  buffalo: { high: 0.88, long: 0.9, half: 0.18, neck: [0.05, 0.3], tail: [0.6, -0.45], girth: [0.25, 0.28], bound: 1.3, vigour: 0.6 },
  rabbit: { high: 0.4, long: 0.34, half: 0.085, neck: [0.13, 0.12], tail: [0.06, 0.03], girth: [0.135, 0.15], bound: 2.2 },
  panda: { high: 0.5, long: 0.5, half: 0.13, neck: [0.1, 0.15], tail: [0.06, 0], girth: [0.21, 0.21], bound: 1.2, vigour: 0.6 },
  toad: { high: 0.3, long: 0.38, half: 0.21, neck: [0.05, 0.13], tail: [0.04, 0], girth: [0.23, 0.17], bound: 1.6, vigour: 0.6 },
  turtle: { high: 0.36, long: 0.72, half: 0.33, neck: [0.16, 0.32], tail: [0.3, -0.08], girth: [0.36, 0.2], bound: 0.7, vigour: 0.35, lift: 0.17 },
} satisfies Record<string, Shape>;
export type ShapeName = keyof typeof SHAPES;

/** The legs: front and back, left and right. */
export const LEGS = ['fl', 'fr', 'bl', 'br'] as const;
/** Where a foot is from its place, and how far its toes point down. */
type Foot = readonly [x: number, y: number, z: number, pitch: number];

/**
 * Turns are angles about x, y and z in radians. Loops name only what differs from `stand` in
 * `motionFor`, and the rest is filled in from there.
 */
export interface BeastPose {
  /** How far the hips are from their place, and how they are turned. */
  hips: Vector;
  hipsTurn: Vector;
  spine: Vector;
  chest: Vector;
  neck: Vector;
  head: Vector;
  jaw: readonly [number];
  /**
   * Turns `tail1` alone; the joints behind it hang from it and have springs of their own.
   */
  tail: readonly [pitch: number, yaw: number];
  fl: Foot;
  fr: Foot;
  bl: Foot;
  br: Foot;
  /** With 1 legs belong to the body, with 0 to the ground. */
  loose: readonly [number];
}

/**
 * Places are those at rest, in the space of the whole beast and not relative to the parent. Knees
 * are set off the straight line, front ones back by 0.09 of the height and hind ones ahead by
 * 0.13, which agrees with the way `strike` bends them.
 */
function jointsOf({ high, long, half, neck: [up, ahead], tail: [tailLong, tailRise] }: Shape): JointRow[] {
  const z = long / 2;
  const joints: JointRow[] = [
    ['root', null, [0, 0, 0]],
    ['hips', 'root', [0, high, -z * 0.7]],
    ['spine', 'hips', [0, high, 0]],
    ['chest', 'spine', [0, high, z * 0.6]],
    ['neck', 'chest', [0, high + 0.02, z + 0.04]],
    ['neck2', 'neck', [0, high + 0.02 + up * 0.5, z + 0.04 + ahead * 0.5]],
    ['head', 'neck2', [0, high + 0.02 + up, z + 0.04 + ahead]],
    ['jaw', 'head', [0, high + up - 0.03, z + 0.07 + ahead]],
  ];
  // For a wolf the tail joints lie at z = -0.41, -0.56, -0.71 and -0.86, each 0.045 lower than the
  // one before.
  for (let i = 0; i < 4; i++) joints.push([`tail${i + 1}`, i ? `tail${i}` : 'hips', [0, high + 0.02 + (tailRise * i) / 4, -z - 0.1 - (tailLong * i) / 4]]);
  for (const [letter, side] of letteredSides) {
    const x = half * side;
    joints.push(
      [`f${letter}_leg`, 'chest', [x, high * 0.84, z]],
      [`f${letter}_shin`, `f${letter}_leg`, [x, high * 0.5, z - 0.09 * high]],
      [`f${letter}_foot`, `f${letter}_shin`, [x, high * 0.14, z + 0.01]],
      [`b${letter}_leg`, 'hips', [x, high * 0.84, -z]],
      [`b${letter}_shin`, `b${letter}_leg`, [x, high * 0.5, -z + 0.13 * high]],
      [`b${letter}_foot`, `b${letter}_shin`, [x, high * 0.27, -z - 0.12 * high]],
    );
  }
  return joints;
}

/** The share of a bound that a hind foot stands. */
const GROUND = 0.36;

/**
 * Two beasts with the same shape name ask for the same motion, as nothing but the name goes in.
 */
export const beastMotion = (name: ShapeName): BodyMotion => once(name, () => motionFor(SHAPES[name]));

function motionFor(shape: Shape): BodyMotion {
  const { high, long, half, girth, tail, vigour = 1, bound } = shape;
  const z = long / 2;
  // Short tails get at least 0.08 for each part: a toad's would be 0.04 / 4 = 0.01, hardly a
  // length for a spring to swing.
  const tailLong = max(0.08, tail[0] / 4);
  const tailWay = mul(norm([0, tail[1] / 4, -tail[0] / 4]), tailLong);
  // Stiffness falls from 51 at the root to 24 at the last joint, so the end swings more freely.
  const springs = [1, 2, 3, 4].map((i): Spring => ({ joint: `tail${i}`, tip: tailWay, stiff: 60 - i * 9, weight: 2, drag: 5, bend: 0.5 }));
  const hind = -z - 0.1 * high;
  // Where each foot touches the ground at rest. `strike` adds the pose to these points and also
  // measures the ankles from them, so both must use the same ones.
  const feet = { fl: [half, 0, z], fr: [-half, 0, z], bl: [half, 0, hind], br: [-half, 0, hind] } as const;
  const still: Foot = [0, 0, 0, 0];
  const stand: BeastPose = {
    hips: [0, -0.02 * high, 0], hipsTurn: [0, 0, 0], spine: [0, 0, 0], chest: [0, 0, 0], neck: [0, 0, 0], head: [0, 0, 0], jaw: [0], tail: [0, 0],
    fl: still, fr: still, bl: still, br: still, loose: [0],
  };
  const put = (rig: Rig, pose: BeastPose): void => strike(rig, pose, feet);
  // `share` is how much of the clip has passed, from 0 to 1. The pose comes after `more`, so
  // `more` can change the other values but not the pose.
  const loop = (name: string, dur: number, fps: number, poseAt: (share: number) => Partial<BeastPose>, more: Partial<Clip> = {}): Clip => ({
    name, dur, fps, loop: true, ...more, pose: (rig, share) => put(rig, { ...stand, ...poseAt(share) }),
  });
  const run = (name: string, dur: number, soft: number): Clip => {
    const seconds = vigour < 0.5 ? 1 : dur + high * 0.06;
    // A standing foot slides back by bound × long × 0.62 in the time it is down, and the body must
    // advance at just that speed or the feet skate. For a wolf that is 0.577 in 0.36 × 0.601
    // seconds, about 2.67 a second. If the stride in `gallop` changes, this must change with it.
    return loop(name, seconds, 20, gallop(shape, soft), { wind: [0, 0, -4], speed: (bound * long * 0.62) / (GROUND * seconds) });
  };
  const clips = [loop('stand', 2.8, 7, breathe(high)), run('run', 0.56, 1), run('rrun', 0.6, 0.55), ...clipsOf(stand, beastDeeds(high, girth[0], vigour), put)];
  // The seat is near the top of the trunk: for a turtle 0.36 + 0.2 × 0.92 + 0.17 = 0.714, where
  // the last part is its lift.
  const hung: JointRow[] = [['hurt', 'chest', [0, high, z * 0.4]], ['back_ride', 'spine', [0, high + girth[1] * 0.92 + (shape.lift ?? 0), 0]]];
  return bodyMotion(jointsOf(shape), springs, hung, clips);
}

/**
 * Sets the trunk first and then solves the legs, since the feet are given in the world and the
 * legs have to reach them from wherever the hips and chest have gone.
 */
function strike(rig: Rig, pose: BeastPose, feet: Readonly<Record<(typeof LEGS)[number], Vector>>): void {
  const hips = rig.numberOf('hips');
  rig.moves[hips] = pose.hips;
  rig.turn('hips', qeuler(...pose.hipsTurn));
  rig.turn('spine', qeuler(...pose.spine));
  rig.turn('chest', qeuler(...pose.chest));
  // The turn is split 0.6 and 0.4 over two joints, which bends the neck in a curve instead of at
  // one point.
  rig.turn('neck', qeuler(...mul(pose.neck, 0.6)));
  rig.turn('neck2', qeuler(...mul(pose.neck, 0.4)));
  rig.turn('head', qeuler(...pose.head));
  rig.turn('jaw', qeuler(pose.jaw[0], 0, 0));
  rig.turn('tail1', qeuler(pose.tail[0], pose.tail[1], 0));
  // Must come after the turns above and before the legs, which read the places and world turns of
  // the hips.
  rig.settle();
  const body = rig.worldTurns[hips];
  const [loose] = pose.loose;
  for (const leg of LEGS) {
    const [x, y, z, pitch] = pose[leg];
    const toes = qeuler(pitch, 0, 0);
    // From the point on the ground up to the ankle, at rest. Turning this by the toes tips the
    // foot about its contact point, so the ankle rises while the toes stay where they are.
    const ankle = sub(rig.rests[rig.numberOf(`${leg}_foot`)], feet[leg]);
    let at = add(add(feet[leg], [x, y, z]), qrot(toes, ankle));
    if (loose) {
      // Where the ankle would be if it were fixed to the hips and moved and turned with them.
      const free = add(rig.places[hips], qrot(body, sub(at, rig.rests[hips])));
      // Goes from ground to body by the share `loose`; the ankle is kept at 0.05 or higher, so a
      // fallen body does not push it under the ground.
      at = [mix(at[0], free[0], loose), max(0.05, mix(at[1], free[1], loose)), mix(at[2], free[2], loose)];
    }
    // Front knees point back and hind ones ahead.
    const bend: Vector = [0, 0, leg === 'fl' || leg === 'fr' ? -1 : 1];
    rig.reach(`${leg}_leg`, `${leg}_shin`, `${leg}_foot`, at, qrot(body, bend), bend);
    // The foot's own turn switches at one half, while its place is blended.
    rig.face(`${leg}_foot`, loose > 0.5 ? qmul(body, toes) : toes);
  }
}

const breathe = (high: number) => (share: number): Partial<BeastPose> => {
  const angle = ROUND * share;
  // Every wave here has a whole number of turns in the clip, so its end meets its start. `b` lags
  // by 0.8 so that the neck follows the chest.
  const a = sin(angle);
  const b = sin(angle - 0.8);
  return {
    hips: [0, -0.02 * high - 0.006 * a, 0],
    chest: [0.012 * a, 0, 0],
    neck: [0.03 * b, 0.05 * sin(angle + 1), 0],
    head: [-0.02 * b, 0.05 * sin(angle + 0.4), 0.02 * b],
    tail: [0.04 * b, 0.28 * sin(angle)],
  };
};

/** Heavy beasts trot; others leap, softer where they carry a rider. */
const gallop = ({ high, long, bound, vigour = 1 }: Shape, soft: number) => (share: number): Partial<BeastPose> => {
  /** Front legs reach less far and stay down for less time. */
  const step = (late: number, part = 1): Foot => {
    const phase = (late + share) % 1;
    const ground = GROUND * part;
    // `part` shortens both the stride and the time on the ground, so front and hind feet slide
    // back at the same speed, the one `run` reckons with.
    const far = bound * long * 0.62 * part;
    // On the ground the foot goes back evenly, as the body passes over it. The heel lifts in the
    // second half, up to a pitch of 0.7.
    if (phase < ground) return [0, 0, mix(far / 2, -far / 2, phase / ground), smooth(0.5, 1, phase / ground) * 0.7];
    const t = (phase - ground) / (1 - ground);
    const up = (0.05 + 0.3 * high * sin(PI * t)) * (vigour * 0.4 + 0.6);
    // In the air it eases from the rear end of the stride to the front one. Pitch begins at the
    // 0.7 where the ground part ended and comes back to 0 for landing.
    return [0, up, mix(-far / 2, far / 2, t * t * (3 - 2 * t)), mix(0.7, 0, smooth(0, 0.85, t)) + sin(PI * t) * 0.6];
  };
  const angle = ROUND * share;
  if (vigour < 0.5) {
    // Feet go in diagonal pairs, front left with hind right and the others half a turn later, so
    // the body is always held by some foot.
    return {
      fl: step(0, 0.65), br: step(0.05), fr: step(0.5, 0.65), bl: step(0.55),
      hips: [0, -0.02 * high + 0.012 * cos(2 * angle), 0],
      hipsTurn: [0, 0.05 * sin(angle), 0.03 * sin(angle)],
      neck: [0.06 * sin(2 * angle), 0, 0],
      tail: [0, 0.2 * sin(angle)],
    };
  }
  // Hind feet land close together and the front ones about half a turn later. A foot lands at
  // share 1 - late: the hind left stands from 0 to 0.36 and the front right from 0.44, and between
  // them all four are in the air.
  return {
    bl: step(0), br: step(0.08), fl: step(0.46, 0.65), fr: step(0.56, 0.65),
    hips: [0, -0.1 * high + 0.18 * high * soft * sin(angle - 0.6) * 0.5, 0],
    hipsTurn: [0.13 * soft * vigour * sin(angle + 0.9), 0, 0],
    spine: [-0.12 * soft * vigour * sin(angle + 0.4), 0, 0],
    chest: [-0.1 * soft * vigour * sin(angle + 0.2), 0, 0],
    neck: [0.16 + 0.14 * soft * sin(angle - 0.2), 0, 0],
    head: [-0.14 - 0.1 * soft * sin(angle - 0.5), 0, 0],
    tail: [0.25 * sin(angle), 0],
  };
};

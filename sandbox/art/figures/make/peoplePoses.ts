// How people stand, and how a pose is put on their joints.
import { add, max, mul, qeuler, qframe, qinv, qmul, qrot, sin, smooth, sqrt, sub, type Vector } from './math';
import { dropOf, type Sex } from './peopleSkeleton';
import type { Rig } from './rig';
import type { Side, SideLetter } from './sides';

/** Where a foot is, and how far its toes point down and out. */
export type Foot = readonly [x: number, y: number, z: number, pitch: number, yaw: number];

/** How somebody carries himself in every clip: at ease, broad and braced, bent over a staff, or with one hand raised before the chest. */
export type Bearing = '' | 'firm' | 'old' | 'fan' | 'pray';

export interface Pose {
  /** How far the hips are from their place, and how they are turned. */
  hips: Vector;
  hipsTurn: Vector;
  spine: Vector;
  chest: Vector;
  neck: Vector;
  /** Where hands are, and where elbows point, as if the chest were at rest. */
  leftHand: Vector;
  rightHand: Vector;
  leftElbow: Vector;
  rightElbow: Vector;
  leftFoot: Foot;
  rightFoot: Foot;
  /** How far apart the knees of who sits are; standing they point where the feet do. */
  knees: readonly [number];
  /** Where the things in the hands point, as if the chest were at rest. */
  leftThing: Vector;
  rightThing: Vector;
}

const common = { knees: [0], leftThing: [0.05, 0.98, 0.2], rightThing: [-0.05, 0.98, 0.2] } as const;
/** The face turns up to a camera above. */
const UP: Vector = [-0.12, 0, 0];
const man: Pose = {
  hips: [0, -0.014, 0],
  hipsTurn: [0, -0.05, 0],
  spine: [0, 0.02, 0],
  chest: [-0.05, 0.03, 0],
  neck: UP,
  leftHand: [0.1, 1.05, -0.19],
  rightHand: [-0.33, 0.96, 0.13],
  leftElbow: [1, 0, -0.5],
  rightElbow: [-0.6, -0.2, -1],
  leftFoot: [0.135, 0, 0.04, 0, 0.38],
  rightFoot: [-0.135, 0, -0.03, 0, -0.42],
  ...common,
};
const woman: Pose = {
  hips: [0.016, -0.014, 0],
  hipsTurn: [0, 0.06, 0.035],
  spine: [0, -0.03, -0.03],
  chest: [-0.03, -0.03, -0.02],
  neck: UP,
  leftHand: [0.09, 1.08, 0.25],
  rightHand: [-0.25, 1, 0.18],
  leftElbow: [1, -0.35, -0.5],
  rightElbow: [-0.6, -0.2, -1],
  leftFoot: [0.075, 0, 0.05, 0, 0.25],
  rightFoot: [-0.085, 0, -0.03, 0, -0.2],
  ...common,
};
const bearings: Readonly<Record<Bearing, Partial<Pose>>> = {
  '': {},
  firm: {
    hips: [0, -0.035, 0],
    chest: [-0.09, 0.04, 0],
    leftHand: [0.37, 0.98, 0.1],
    rightHand: [-0.39, 1, 0.14],
    leftElbow: [1, 0, -0.7],
    rightElbow: [-1, 0, -0.7],
    leftFoot: [0.18, 0, 0.05, 0, 0.45],
    rightFoot: [-0.18, 0, -0.05, 0, -0.5],
  },
  fan: { rightHand: [-0.17, 1.13, 0.29], rightElbow: [-1, -0.5, -0.3] },
  pray: { leftHand: [0.05, 1.23, 0.25], leftElbow: [1, -0.6, -0.2], rightHand: [-0.34, 1.05, 0.2] },
  old: {
    hips: [0, -0.04, -0.05],
    hipsTurn: [0.08, 0, 0],
    spine: [0.14, 0, 0],
    chest: [0.2, 0, 0],
    neck: [-0.46, 0, 0],
    leftHand: [0.2, 1.06, 0.2],
    rightHand: [-0.25, 1.12, 0.27],
    leftElbow: [1, -0.3, -0.6],
    rightElbow: [-1, -0.4, -0.4],
    leftFoot: [0.1, 0, 0.03, 0, 0.3],
    rightFoot: [-0.1, 0, -0.02, 0, -0.3],
  },
};
const oldWoman: Partial<Pose> = { leftHand: [0.1, 1.1, 0.24] };

export function standing(sex: Sex, bearing: Bearing): Pose {
  return { ...(sex ? woman : man), ...bearings[bearing], ...(sex && bearing === 'old' && oldWoman) };
}

/** Puts a pose on the joints. */
export function strike(rig: Rig, pose: Pose): void {
  rig.moves[rig.numberOf('hips')] = pose.hips;
  rig.turn('hips', qeuler(...pose.hipsTurn));
  rig.turn('spine', qeuler(...pose.spine));
  rig.turn('chest', qeuler(...pose.chest));
  rig.turn('neck', qeuler(...mul(pose.neck, 0.4)));
  rig.turn('head', qeuler(...mul(pose.neck, 0.6)));
  rig.settle();
  reachOut(rig, 'l', 1, pose.leftHand, pose.leftElbow);
  reachOut(rig, 'r', -1, pose.rightHand, pose.rightElbow);
  const [apart] = pose.knees;
  step(rig, 'l', 1, pose.leftFoot, apart);
  step(rig, 'r', -1, pose.rightFoot, apart);
  rig.settle();
  point(rig, 'right_arms1', 'r_hand', -1, pose.rightThing);
  point(rig, 'left_arms1', 'l_hand', 1, pose.leftThing);
}

/** Where these are at rest. */
const CHEST: Vector = [0, 1.17, 0];
const ANKLE: Vector = [0, 0.085, 0];

/** Brings a hand where it shall be; `pole`: where the elbow points. Both move with the chest. */
function reachOut(rig: Rig, letter: SideLetter, side: Side, hand: Vector, pole: Vector): void {
  const number = rig.numberOf('chest');
  const chest = rig.worldTurns[number];
  const target = add(rig.places[number], qrot(chest, sub(roundBody(hand, side), CHEST)));
  const drop = dropOf(side);
  rig.reach(`${letter}_arm`, `${letter}_fore`, `${letter}_hand`, target, qrot(chest, pole), drop, qrot(chest, drop));
}

/** A hand on its way from behind the back to the front goes round the body. */
function roundBody([x, y, z]: Vector, side: Side): Vector {
  const body = 0.29 * sqrt(max(0, 1 - (z / 0.2) ** 2)) * smooth(1.5, 1.38, y);
  return [side * max(side * x, body), y, z];
}

/** Sets a foot on its place; `apart`: how far from the middle the knee of who sits is. */
function step(rig: Rig, letter: SideLetter, side: Side, [x, y, z, pitch, yaw]: Foot, apart: number): void {
  const hips = rig.worldTurns[rig.numberOf('hips')];
  const toes = qeuler(pitch, yaw, 0);
  // It rolls over the ball or the heel.
  const roll: Vector = [0, 0, pitch > 0 ? 0.08 : -0.05];
  const ankle = add(add([x, y, z], qrot(qeuler(0, yaw, 0), roll)), qrot(toes, sub(ANKLE, roll)));
  const knee = apart ? qrot(hips, [side * apart, 0.3, 1]) : add(qrot(hips, [0, 0, 0.6]), [sin(yaw) * 0.5, 0, 0.5]);
  rig.reach(`${letter}_leg`, `${letter}_shin`, `${letter}_foot`, ankle, knee, [0, 0, 1]);
  rig.face(`${letter}_foot`, toes);
}

/** Turns what a hand holds, so that it points somewhere as seen from the chest. */
function point(rig: Rig, thing: string, hand: string, side: Side, direction: Vector): void {
  const chest = rig.worldTurns[rig.numberOf('chest')];
  const turn = qmul(chest, qframe([0, 1, 0], [1, 0, 0], direction, [side * -0.2, 0.3, 1]));
  rig.turn(thing, qmul(qinv(rig.worldTurns[rig.numberOf(hand)]), turn));
}

// The people's skeleton. At rest arms hang 40 degrees from the body, legs are straight, all joints unturned.
import { add, atan2, clamp, cos, max, mul, norm, qinv, qrot, sin, sqrt, sub, type Vector } from './math';
import type { JointRow, Rig, Spring } from './rig';
import { letteredSides, type Side, type SideLetter } from './sides';

/** Men are 0, women 1, wherever their measures differ. */
export type Sex = 0 | 1;

const mirrored = (v: Vector, side: Side): Vector => [v[0] * side, v[1], v[2]];
/** Where the left arm points at rest. */
const ARM = norm([0.64, -0.77, 0]);
export const armOf = (side: Side): Vector => mirrored(ARM, side);
const UPPER_ARM = 0.245;
const FOREARM = 0.235;
export const ARM_LENGTH = UPPER_ARM + FOREARM;
/** Where sleeves hang. */
const DROP = norm([0.42, -1, -0.36]);
export const dropOf = (side: Side): Vector => mirrored(DROP, side);
/** Half the width of the shoulders. */
const SHOULDERS = [0.182, 0.147];
export const shoulder = (sex: Sex, side: Side): Vector => [SHOULDERS[sex] * side, 1.345, -0.01];

const TRUNK: readonly JointRow[] = [
  ['root', null, [0, 0, 0]],
  ['hips', 'root', [0, 0.93, 0]],
  ['spine', 'hips', [0, 1.03, 0]],
  ['chest', 'spine', [0, 1.17, 0]],
  ['neck', 'chest', [0, 1.4, -0.01]],
  ['head', 'neck', [0, 1.47, 0]],
  ['hair1', 'head', [0, 1.56, -0.1]],
  ['hair2', 'hair1', [0, 1.36, -0.135]],
  ['hair3', 'hair2', [0, 1.16, -0.15]],
];

/** Hair stays behind the back. */
function behind(direction: Vector, rig: Rig): Vector {
  const chest = rig.worldTurns[rig.numberOf('chest')];
  const [x, y, z] = qrot(qinv(chest), direction);
  return z > -0.04 ? qrot(chest, [x, y, -0.04]) : direction;
}
const HAIR: readonly Spring[] = [
  { joint: 'hair1', tip: [0, -0.2, -0.035], stiff: 90, weight: 8, drag: 8, bend: 0.3, hold: behind },
  { joint: 'hair2', tip: [0, -0.2, -0.015], stiff: 50, weight: 9, drag: 7, bend: 0.42, hold: behind },
  { joint: 'hair3', tip: [0, -0.2, 0], stiff: 36, weight: 9, drag: 7, bend: 0.45, hold: behind },
];

/** Arm, sleeve and leg of one side. */
function limbs(sex: Sex, letter: SideLetter, side: Side): { joints: JointRow[]; sleeve: Spring } {
  const arm = armOf(side);
  const start = shoulder(sex, side);
  const elbow = add(start, mul(arm, UPPER_ARM));
  const across = norm(sub(dropOf(side), mul(arm, DROP[0] * ARM[0] + DROP[1] * ARM[1])));
  return {
    joints: [
      [`${letter}_arm`, 'chest', start],
      [`${letter}_fore`, `${letter}_arm`, elbow],
      [`${letter}_hand`, `${letter}_fore`, add(elbow, mul(arm, FOREARM))],
      [`${letter}_sleeve`, `${letter}_fore`, add(elbow, mul(arm, 0.16))],
      [`${letter}_leg`, 'hips', [0.085 * side, 0.88, 0]],
      [`${letter}_shin`, `${letter}_leg`, [0.088 * side, 0.48, 0.012]],
      [`${letter}_foot`, `${letter}_shin`, [0.09 * side, 0.085, -0.01]],
    ],
    sleeve: { joint: `${letter}_sleeve`, tip: mul(norm(add(across, mul(arm, 0.55))), 0.22), stiff: 26, weight: 13, drag: 5 },
  };
}

/** A quarter of the skirt, in two parts: the leg below pushes it, and never crosses it. `front` is 1, the back -1. */
function quarter(letter: SideLetter, side: Side, front: Side): { joints: JointRow[]; springs: Spring[] } {
  const name = `s_${front > 0 ? 'f' : 'b'}${letter}`;
  const push = (bone: 'leg' | 'shin', room: number) => (direction: Vector, rig: Rig, { tip }: Spring): Vector => {
    const hips = rig.worldTurns[rig.numberOf('hips')];
    // Behind the saddle it lies spread.
    if (rig.isSeated && front < 0) return qrot(hips, norm([side * 0.5, -0.85, -0.45]));
    const own = qrot(qinv(hips), direction);
    const leg = qrot(qinv(hips), qrot(rig.worldTurns[rig.numberOf(`${letter}_${bone}`)], [0, -1, 0]));
    const rest = atan2(tip[2], -tip[1]);
    const pushed = atan2(leg[2], -leg[1]) + front * (0.12 - room);
    // It swings this far by itself.
    let angle = front * clamp(front * atan2(own[2], -own[1]), front * rest - 0.45, front * rest + 0.35);
    if (front > 0 ? angle < pushed : angle > pushed) angle = pushed;
    const x = side * clamp(side * own[0], max(0.02, side * leg[0] * 0.9), max(0.2, side * leg[0] + 0.1));
    const y = sqrt(max(0.02, 1 - x * x));
    return qrot(hips, [x, -cos(angle) * y, sin(angle) * y]);
  };
  return {
    joints: [
      [`${name}1`, 'hips', [0.075 * side, 0.93, 0.07 * front]],
      [`${name}2`, `${name}1`, [0.115 * side, 0.5, 0.125 * front]],
    ],
    springs: [
      { joint: `${name}1`, tip: [0.04 * side, -0.43, 0.055 * front], stiff: 40, weight: 10, drag: 6, wind: 0.7, hold: push('leg', 0.1) },
      { joint: `${name}2`, tip: [0.035 * side, -0.44, 0.05 * front], stiff: 26, weight: 10, drag: 5, wind: 1, hold: push('shin', 0.27) },
    ],
  };
}

interface Skeleton {
  joints: readonly JointRow[];
  springs: readonly Spring[];
  /** So many joints, from the first on, carry the body; others are places where things hang. */
  skinned: number;
}
function skeleton(sex: Sex): Skeleton {
  const halves = letteredSides.map(([letter, side]) => limbs(sex, letter, side));
  const quarters = letteredSides.flatMap(([letter, side]) => [quarter(letter, side, 1), quarter(letter, side, -1)]);
  const body = [...TRUNK, ...halves.flatMap(({ joints }) => joints), ...quarters.flatMap(({ joints }) => joints)];
  const hung: JointRow[] = [
    ['hurt', 'chest', [0, 1.22, 0]],
    ['chest_effect', 'chest', [0, 1.25, 0.16]],
    ['back_wings', 'chest', [0, 1.27, -0.13]],
    ['back_ride', 'hips', [0, 0.84, 0]],
    ['right_arms1', 'r_hand', add(shoulder(sex, -1), mul(armOf(-1), ARM_LENGTH + 0.045))],
    ['left_arms1', 'l_hand', add(shoulder(sex, 1), mul(armOf(1), ARM_LENGTH + 0.045))],
  ];
  return {
    joints: [...body, ...hung],
    springs: [...HAIR, ...halves.map(({ sleeve }) => sleeve), ...quarters.flatMap(({ springs }) => springs)],
    skinned: body.length,
  };
}

/** Both have the same names in the same order. */
export const skeletons = [skeleton(0), skeleton(1)] as const;
export const SKINNED = skeletons[0].skinned;
export const jointsOf = (sex: Sex): readonly JointRow[] => skeletons[sex].joints;

// All that people do: breathe, walk, run, look round, ride, and the deeds of their table.
import { type Clip, type Motion, motionOf } from './bake';
import { abs, add, cos, max, min, mix, PI, ROUND, sin, smooth, type Vector } from './math';
import { type Bearing, type Foot, type Pose, standing, strike } from './peoplePoses';
import { type Sex, skeletons } from './peopleSkeleton';
import { Rig } from './rig';
import { peopleDeeds } from './tables/peopleDeeds';
import { clipsOf, track } from './track';

const breeze = (share: number): Vector => [0.5 * sin(ROUND * share), 0, -0.4 + 0.5 * cos(ROUND * share)];

interface Gait {
  /** How far a foot comes forward and back, for what share of a step it stands, how high it is lifted. */
  front: number;
  back: number;
  ground: number;
  lift: number;
  /** How far feet are from the middle. */
  x: number;
  heel: number;
  sway: number;
  low: number;
  /** The body rises and falls so much, so much later than the feet. */
  bob: number;
  when: number;
  lean: number;
  twist: number;
  tilt: number;
  /** Where hands are, how far they rise and swing; the right one may swing less. */
  arm: Vector;
  up: number;
  swing: number;
  right?: number;
}
const walks: readonly Gait[] = [
  {
    front: 0.27, back: 0.34, ground: 0.58, lift: 0.07, x: 0.08, heel: 0.6, sway: 0.018, low: -0.035, bob: 0.012, when: 0.6,
    lean: 0.05, twist: 0.12, tilt: 0.03, arm: [0.3, 0.98, 0.06], up: 0.02, swing: 0.14,
  },
  {
    front: 0.24, back: 0.3, ground: 0.58, lift: 0.07, x: 0.05, heel: 0.6, sway: 0.018, low: -0.035, bob: 0.012, when: 0.6,
    lean: 0.05, twist: 0.1, tilt: 0.05, arm: [0.3, 0.98, 0.06], up: 0.02, swing: 0.14,
  },
];
const run: Gait = {
  front: 0.26, back: 0.44, ground: 0.34, lift: 0.2, x: 0.05, heel: 0.85, sway: 0.012, low: -0.085, bob: 0.03, when: 2.2,
  lean: 0.34, twist: 0.16, tilt: 0.04, arm: [0.33, 1.05, 0.02], up: 0.04, swing: 0.2, right: 0.55,
};

/** One foot of a walk: on the ground it moves back evenly, so it never slides under a figure that moves at the clip's speed. */
function step(rounds: number, x: number, { front, back, lift, ground, heel }: Gait): Foot {
  const phase = rounds - Math.floor(rounds);
  if (phase < ground) {
    const t = phase / ground;
    return [x, 0, mix(front, -back, t), t < 0.2 ? (t - 0.2) * 1.2 : smooth(0.4, 1, t) * heel, x * 0.8];
  }
  const t = (phase - ground) / (1 - ground);
  const pitch = mix(heel, -0.24, smooth(0.1, 0.9, t)) + 0.5 * sin(PI * min(1, t * 1.6)) * Number(t < 0.625);
  return [x * 0.9, lift * sin(PI * t) ** 1.2, mix(-back, front, t * t * (3 - 2 * t)) + 0.1 * sin(PI * t) * (t - 0.3), pitch, x * 0.8];
}

/** The ground speed at which the feet do not slide. */
const speedOf = ({ front, back, ground }: Gait, seconds: number): number => Number(((front + back) / (ground * seconds)).toFixed(2));

/** A walk or run. Who has a bearing keeps his right hand where it is. */
const gait = (stand: Pose, bearing: Bearing, how: Gait) => (share: number): Partial<Pose> => {
  const { lean, twist, tilt, arm } = how;
  const angle = share * ROUND;
  const swing = cos(angle - 0.25);
  const hands = how.up * abs(swing);
  return {
    leftFoot: step(share, how.x, how),
    rightFoot: step(share + 0.5, -how.x, how),
    hips: [how.sway * sin(angle - 0.5), how.low + how.bob * cos(2 * angle - how.when), 0.01],
    hipsTurn: [lean * 0.4, -twist * cos(angle), tilt * sin(angle)],
    spine: [lean * 0.3 + stand.spine[0], twist * 0.9 * cos(angle), -tilt * 0.6 * sin(angle)],
    chest: [lean * 0.3 + max(0, stand.chest[0]) + 0.02 * cos(2 * angle), twist * 0.9 * cos(angle), -tilt * 0.5 * sin(angle)],
    neck: [-lean * 0.75 + min(0, stand.neck[0] + 0.12) - 0.02 * cos(2 * angle), -twist * 0.9 * cos(angle), 0],
    leftHand: [arm[0], arm[1] + hands, arm[2] - how.swing * swing],
    rightHand: bearing
      ? add(stand.rightHand, [0, hands, 0.25 * how.swing * swing])
      : [-arm[0], arm[1] + hands, arm[2] + how.swing * swing * (how.right ?? 1)],
    rightThing: [-0.35, -0.5, -0.75],
  };
};

const breathe = (stand: Pose) => (share: number): Partial<Pose> => {
  const a = sin(ROUND * share);
  const b = sin(ROUND * share - 0.7);
  return {
    hips: add(stand.hips, [0.006 * a, -0.004 * a, 0]),
    chest: add(stand.chest, [-0.022 * a, 0, 0]),
    spine: add(stand.spine, [0.01 * a, 0.01 * b, 0]),
    neck: add(stand.neck, [0.012 * b, 0.02 * b, 0]),
    rightHand: add(stand.rightHand, [-0.004 * b, 0.006 * b, 0.004 * a]),
    leftHand: add(stand.leftHand, [0.004 * b, 0.006 * b, 0.004 * a]),
  };
};

/** Somebody in the saddle: the seat comes to the figure's own zero point, so that it can be set on a mount. `moved`: how much the ride shakes him. */
const seat = (bob: number, lean: number, moved: number) => (share: number): Partial<Pose> => {
  const a = sin(ROUND * share);
  const b = sin(ROUND * share - 0.9);
  const y = bob * a;
  return {
    hips: [0, -0.845 + y, -0.02],
    hipsTurn: [lean - 0.02 * a * moved, 0, 0],
    spine: [0.04 + 0.02 * b * moved, 0, 0],
    chest: [0.02 * b * moved, 0, 0],
    neck: [-lean - 0.03 * b * moved, 0, 0],
    leftFoot: [0.3, -0.52 + y * 0.3, 0.12, 0.1, 0.35],
    knees: [0.9],
    rightFoot: [-0.3, -0.52 + y * 0.3, 0.12, 0.1, -0.35],
    leftHand: [0.12, 1.06 + 0.01 * b * moved, 0.33],
    rightHand: [-0.12, 1.05 + 0.01 * b * moved, 0.32],
    leftElbow: [1, -0.5, -0.4],
    rightElbow: [-1, -0.5, -0.4],
    rightThing: [-0.5, 0.35, 0.75],
  };
};
/** In the saddle the skirt is tucked up, so that the mount stays visible. */
const TUCKED = { s_fl1: 0.98, s_fl2: 0.5, s_fr1: 0.98, s_fr2: 0.5, s_bl1: 0.66, s_bl2: 0.5, s_br1: 0.66, s_br2: 0.5 };
const seated = { floor: -9, seated: true, size: TUCKED };

/** Looks round, strokes the sleeve, shifts the weight. */
const idle = (stand: Pose): ((seconds: number) => Pose) =>
  track(stand, 4, {
    hips: [[0.9, [0.035, -0.02, 0]], [2.6, [0.035, -0.022, 0]]],
    hipsTurn: [[0.9, [0, 0.06, 0.03]], [2.6, [0, 0.06, 0.03]]],
    neck: [[0.8, [0.02, 0.5, 0.05]], [1.7, [0.04, 0.45, 0.05]], [2.6, [-0.06, -0.4, -0.03]], [3.2, [-0.04, -0.32, -0.02]]],
    chest: [[1, [0, 0.1, -0.03]], [2.6, [0, -0.08, -0.02]]],
    leftHand: [[1.2, [0.13, 1.2, 0.27]], [2, [0.02, 1.16, 0.3]], [2.8, [0.1, 1.12, 0.28]]],
    leftElbow: [[1.2, [1, -0.5, -0.2]], [2.8, [1, -0.5, -0.3]]],
    rightHand: [[1.3, [-0.27, 1, 0.16]], [2.7, [-0.3, 0.98, 0.12]]],
  });

function allClips(sex: Sex, bearing: Bearing): Clip[] {
  const stand = standing(sex, bearing);
  const looks = idle(stand);
  const loop = (name: string, dur: number, fps: number, poseAt: (share: number) => Partial<Pose>, wind: Clip['wind'], more: Partial<Clip> = {}): Clip => ({
    name, dur, fps, wind, loop: true, ...more, pose: (rig, share) => strike(rig, { ...stand, ...poseAt(share) }),
  });
  return [
    loop('stand', 3, 6, breathe(stand), breeze),
    loop('walk', 1, 14, gait(stand, bearing, walks[sex]), [0, 0, -2.2], { speed: speedOf(walks[sex], 1) }),
    loop('run', 0.62, 24, gait(stand, bearing, run), [0, 0.5, -6], { speed: speedOf(run, 0.62) }),
    { name: 'idle', dur: 4, loop: true, fps: 8, wind: (share) => [0.5 * sin(ROUND * share), 0, -0.4], pose: (rig, _, seconds) => strike(rig, looks(seconds)) },
    loop('ride', 2.4, 6, seat(0.004, 0, 0.5), [0, 0, -0.5], seated),
    loop('rrun', 0.6, 16, seat(0.022, 0.22, 2), [0, 0.5, -6], seated),
    ...clipsOf(stand, peopleDeeds(stand), strike),
  ];
}

const made = new Map<string, Motion>();
/** Clips of men or women, baked once. */
export function peopleMotion(sex: Sex, bearing: Bearing = ''): Motion {
  const name = `${sex}${bearing}`;
  let motion = made.get(name);
  if (!motion) made.set(name, (motion = motionOf(new Rig(skeletons[sex].joints, skeletons[sex].springs), allClips(sex, bearing))));
  return motion;
}

// The whale that swims through the air.
import type { BodyMotion } from './bake';
import { PI, sin } from './math';
import type { JointRow } from './rig';
import { letteredSides } from './sides';
import { type TurnKeys, turned, type Turns } from './turned';

/** How high it swims. */
export const HEIGHT = 1.35;
/**
 * Each row holds a name, a parent and a pivot in the coordinates of the whole model, not relative
 * to the parent. The mesh binds its skin to these names, so renaming a joint or moving a pivot
 * also concerns the weights there.
 */
const joints: readonly JointRow[] = [
  ['root', null, [0, 0, 0]],
  ['body', 'root', [0, HEIGHT, 0]],
  ['head', 'body', [0, HEIGHT, 0.55]],
  ['jaw', 'head', [0, HEIGHT - 0.2, 0.75]],
  ['tail1', 'body', [0, HEIGHT, -0.6]],
  ['tail2', 'tail1', [0, HEIGHT, -1.15]],
  ['tail3', 'tail2', [0, HEIGHT, -1.65]],
  ...letteredSides.flatMap(([letter, side]): JointRow[] => [
    [`f${letter}_fin1`, 'body', [0.46 * side, HEIGHT - 0.18, 0.42]],
    [`f${letter}_fin2`, `f${letter}_fin1`, [1.02 * side, HEIGHT - 0.22, 0.2]],
  ]),
];

/**
 * Every wave has the period of one share, so the end of a clip meets its start. Each further tail
 * or fin joint lags by 0.9, which sends the beat outwards. With strong 1 a tail joint turns
 * between -0.04 and 0.36. The 'body+' swing of 0.09 leaves out strong, so all three swimming clips
 * share it.
 */
function swim(share: number, strong: number): Turns {
  const angle = 2 * PI * share;
  const tails = [1, 2, 3].map((i) => [`tail${i}`, [0.16 + 0.2 * strong * sin(angle - i * 0.9), 0, 0] as const]);
  const flippers = letteredSides.flatMap(([letter, side]) =>
    [1, 2].map((i) => [`f${letter}_fin${i}`, [0, 0, side * (0.12 + 0.26 * strong * sin(angle - i * 0.9))] as const]),
  );
  return {
    'body+': [0, 0.09 * sin(angle), 0],
    body: [-0.1 + 0.05 * strong * sin(angle + 1), 0, 0.03 * sin(angle)],
    head: [0.05 * strong * sin(angle), 0, 0],
    ...Object.fromEntries([...tails, ...flippers]),
  };
}

/**
 * One angle over time, which fins and tail spread over several joints. The key [0.4, 0.7] gives
 * the two fins 0.7 and -0.7 as third angle, because they mirror each other.
 */
type Line = readonly (readonly [seconds: number, angle: number])[];
/** Both fins rise and fall, and all parts of the tail bend alike. */
const fins = (line: Line): TurnKeys => ({
  fl_fin1: line.map(([seconds, angle]) => [seconds, [0, 0, angle]]),
  fr_fin1: line.map(([seconds, angle]) => [seconds, [0, 0, -angle]]),
});
/**
 * Each tail joint is the child of the one before, so equal turns add up: 0.35 in hurt leaves tail3
 * turned by 1.05 against the body.
 */
const tail = (line: Line): TurnKeys =>
  Object.fromEntries([1, 2, 3].map((i) => [`tail${i}`, line.map(([seconds, angle]) => [seconds, [angle, 0, 0]] as const)]));

/**
 * The swimming clips compute their pose from the share, the others list keys in seconds. No key
 * lies past the first number of its clip. In die every track has a key at 2, its very end, since
 * it finishes away from the rest pose.
 */
export const whaleMotion = (): BodyMotion =>
  turned('whale', joints, [['hurt', 'body', [0, HEIGHT, 0.3]], ['back_ride', 'body', [0, HEIGHT + 0.5, 0.2]]], {
    stand: [4, 6, (share) => swim(share, 1)],
    run: [1.8, 9, (share) => swim(share, 1.5), { speed: 3 }],
    rrun: [2.2, 8, (share) => swim(share, 1.2), { speed: 2.4 }],
    hurt: [0.7, 13, {
      'body+': [[0.15, [0, 0.05, -0.2]], [0.4, [0, 0, -0.08]]],
      body: [[0.15, [-0.3, 0.15, 0.15]], [0.4, [0.05, 0, 0]]],
      jaw: [[0.12, [0.4, 0, 0]], [0.4, [0, 0, 0]]],
      ...tail([[0.15, 0.35], [0.4, 0.1]]),
    }],
    die: [2, 12, {
      'body+': [[0.4, [0, 0.25, 0]], [1.3, [0, -0.86, 0.1]], [1.45, [0, -0.82, 0.1]], [2, [0, -0.85, 0.1]]],
      body: [[0.4, [-0.45, 0, 0]], [1.3, [0, 0.2, 0.3]], [2, [0, 0.2, 0.34]]],
      jaw: [[0.4, [0.5, 0, 0]], [2, [0.15, 0, 0]]],
      ...tail([[0.5, 0.4], [1.4, 0], [2, 0]]),
      ...fins([[0.4, 0.7], [1.4, -0.1], [2, -0.15]]),
    }, { home: false }],
    magic0: [1.3, 16, {
      'body+': [[0.45, [0, 0.5, -0.3]], [0.72, [0, -0.25, 0.5]], [0.95, [0, -0.15, 0.4]]],
      body: [[0.45, [-0.65, 0, 0]], [0.7, [0.3, 0, 0]], [0.95, [0.15, 0, 0]]],
      jaw: [[0.35, [0.1, 0, 0]], [0.55, [0.6, 0, 0]], [0.85, [0.5, 0, 0]], [1, [0, 0, 0]]],
      ...tail([[0.45, 0.5], [0.72, -0.3], [0.95, -0.1]]),
      ...fins([[0.45, 0.9], [0.72, -0.5], [1, 0]]),
    }],
    appear: [2, 12, {
      'body+': [[0, [0, 3, -2]], [1.2, [0, -0.1, 0.1]], [1.6, [0, 0.08, 0]]],
      body: [[0, [0.6, 0, 0.3]], [1.1, [-0.25, 0, 0]]],
      jaw: [[1, [0, 0, 0]], [1.25, [0.5, 0, 0]], [1.7, [0, 0, 0]]],
      ...tail([[0, -0.2], [0.6, 0.4], [1.2, 0]]),
    }, { from: false }],
  });

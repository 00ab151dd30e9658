// Great birds and a chick: always on the wing, talons ready.
import type { BodyMotion } from './bake';
import { PI, sin, type Vector } from './math';
import type { JointRow } from './rig';
import { letteredSides } from './sides';
import { type TurnKeys, turned, type Turns } from './turned';

/**
 * Places at rest, with the hips 1.1 above the ground. Clips raise or lower the bird by 'hips+', so
 * heights there are differences from 1.1.
 */
const joints: readonly JointRow[] = [
  ['root', null, [0, 0, 0]],
  ['hips', 'root', [0, 1.1, -0.1]],
  ['chest', 'hips', [0, 1.14, 0.14]],
  ['neck', 'chest', [0, 1.24, 0.34]],
  ['neck2', 'neck', [0, 1.4, 0.47]],
  ['head', 'neck2', [0, 1.56, 0.54]],
  ['jaw', 'head', [0, 1.54, 0.6]],
  ...[0, 1, 2, 3].map((i): JointRow => [`tail${i + 1}`, i ? `tail${i}` : 'hips', [0, 1.06, -0.38 - i * 0.42]]),
  ...letteredSides.flatMap(([letter, side]): JointRow[] => [
    [`f${letter}_wing1`, 'chest', [0.13 * side, 1.2, 0.12]],
    [`f${letter}_wing2`, `f${letter}_wing1`, [0.62 * side, 1.22, 0.16]],
    [`f${letter}_wing3`, `f${letter}_wing2`, [1.16 * side, 1.22, 0.08]],
    [`b${letter}_leg`, 'hips', [0.11 * side, 0.94, -0.06]],
    [`b${letter}_foot`, `b${letter}_leg`, [0.12 * side, 0.66, -0.12]],
  ]),
];

/** A beat of both wings, whose outer parts follow later; `up`: how high they are held, `fold`: how far drawn back. */
function beat(angle: number, size: number, up: number, fold = 0): Turns {
  const turns: Record<string, Vector> = {};
  for (const [letter, side] of letteredSides) {
    // Each row is a part, its delay and its share of the beat. With the delays of 0.8 and 1.5 a
    // wave runs out to the wing tip.
    for (const [part, late, much] of [[1, 0, 1], [2, 0.8, 0.7], [3, 1.5, 0.7]]) {
      const isFirst = part === 1;
      // `side` mirrors the turns, so both wings rise together. In `stand`, with 0.28 held and a
      // beat of 0.24, the inner part goes between 0.04 and 0.52, while the second goes between
      // about -0.07 and 0.27.
      turns[`f${letter}_wing${part}`] = [0, side * fold * (isFirst ? 1 : 0.5), side * (up * (isFirst ? 1 : 0.35) + size * much * sin(angle - late))];
    }
  }
  return turns;
}
/**
 * Each joint lags behind the one before, which sends a wave down the tail; the sideways sway is
 * 0.4 of that up and down.
 */
const tail = (angle: number, size: number, lift: number): Turns =>
  Object.fromEntries([1, 2, 3, 4].map((i) => [`tail${i}`, [lift + size * sin(angle - i * 0.8), 0.4 * size * sin(angle - i * 0.7 + 1), 0] as const]));
/**
 * The legs get slightly different shares, so that they do not hang as exact copies of each other.
 */
const legs = (back: number): Turns => ({ bl_leg: [back, 0, 0], br_leg: [back * 0.8, 0, 0], bl_foot: [back * 0.6, 0, 0], br_foot: [back * 0.7, 0, 0] });

/** Keys for a part of both wings: how high it is, and how far it is drawn back. */
const wings = (part: number, keys: readonly (readonly [seconds: number, up: number, back?: number])[]): TurnKeys => ({
  [`fl_wing${part}`]: keys.map(([seconds, up, back = 0]) => [seconds, [0, back, up]]),
  [`fr_wing${part}`]: keys.map(([seconds, up, back = 0]) => [seconds, [0, -back, -up]]),
});
/**
 * Shared by all four tail joints in `die`: the tail bends first, then straightens and lies a
 * little to one side.
 */
const lying: readonly (readonly [seconds: number, turn: Vector])[] = [[0.5, [0.2, 0, 0]], [1.1, [0, 0.1, 0]], [1.7, [0, 0.12, 0]]];

export function birdMotion(kind: 'phoenix' | 'roc' | 'chick'): BodyMotion {
  const isLittle = kind === 'chick';
  const lean = -0.25;
  // Added to the resting height: a chick hovers around 1.1 - 0.52 = 0.58, great birds around 1.42.
  const low = isLittle ? -0.52 : 0.32;
  // 'hips+' moves the hips and 'hips' turns them; both are needed. The rise lags the wing beat by
  // 1.5, nearly a quarter turn, so the body answers the wings instead of moving with them.
  const stand = (share: number): Turns => {
    const angle = 2 * PI * share;
    return {
      'hips+': [0, low + 0.07 * sin(angle - 1.5), 0],
      hips: [lean + 0.03 * sin(angle), 0, 0],
      neck: [(isLittle ? 0.1 : -0.1) + 0.04 * sin(angle), 0.05 * sin(angle), 0],
      head: [(isLittle ? 0.1 : 0.2) + 0.04 * sin(angle + 1), 0.06 * sin(angle), 0],
      ...beat(angle, 0.24, 0.28, 0.1),
      ...tail(angle, 0.07, isLittle ? 0.1 : kind === 'roc' ? 0.08 : 0.4),
      ...legs(isLittle ? 0.2 : 0.1),
    };
  };
  // Serves both `run` and `rrun`, which differ only in duration, frame rate and speed. The neck
  // and head turns nearly cancel (0.35 + 0.2 - 0.4), so the neck stretches ahead while the head
  // stays about level.
  const fly = (share: number): Turns => {
    const angle = 2 * PI * share;
    return {
      'hips+': [0, low + 0.1 + 0.07 * sin(angle - 1.5), 0],
      hips: [0.05, 0, 0],
      neck: [0.35, 0, 0],
      neck2: [0.2, 0, 0],
      head: [-0.4, 0, 0],
      ...beat(angle, 0.48, 0.16),
      ...tail(angle, 0.1, 0.02),
      ...legs(1.1),
    };
  };
  // Each clip has its seconds, its frame rate, then a function of the share or keys by time, then
  // options. Keys lean on `lean` and `low` where they must join the standing pose. In `die` the
  // hips end at -0.86 without `low`, so every kind comes to lie 0.24 above the ground, after a
  // small bounce at 1.15. That clip ends away from the standing pose and `appear` starts away from
  // it, 2.6 higher, hence `home` and `from` are false there.
  return turned(kind, joints, [['hurt', 'chest', [0, 1.14, 0.1]], ['back_ride', 'hips', [0, 1.36, -0.02]]], {
    stand: [2, 9, stand],
    run: [1, 14, fly, { speed: 4 }],
    rrun: [1.2, 12, fly, { speed: 3 }],
    hurt: [0.6, 15, {
      hips: [[0.12, [lean - 0.35, 0.15, 0.1]], [0.35, [lean + 0.1, 0, 0]]],
      'hips+': [[0.12, [0, low, -0.2]], [0.35, [0, low - 0.06, -0.08]]],
      head: [[0.12, [-0.3, 0.3, 0]], [0.35, [0.4, 0, 0]]],
      jaw: [[0.1, [0.5, 0, 0]], [0.35, [0, 0, 0]]],
      ...wings(1, [[0.12, 0.95], [0.35, 0.2]]),
    }],
    die: [1.7, 14, {
      hips: [[0.3, [lean - 0.3, 0.2, 0]], [1, [0.1, 0.5, 0.18]], [1.7, [0.06, 0.55, 0.14]]],
      'hips+': [[0.3, [0, low + 0.25, 0]], [1, [0, -0.86, 0.1]], [1.15, [0, -0.83, 0.1]], [1.7, [0, -0.86, 0.1]]],
      neck: [[0.4, [-0.3, 0, 0]], [1.1, [0.85, 0.3, 0]], [1.7, [0.95, 0.4, 0]]],
      head: [[0.4, [-0.2, 0, 0]], [1.2, [0.1, 0.2, 0.2]], [1.7, [0.05, 0.2, 0.25]]],
      jaw: [[0.3, [0.6, 0, 0]], [1.7, [0.2, 0, 0]]],
      ...wings(1, [[0.3, 0.9], [0.9, 0.3], [1.2, -0.1], [1.7, -0.14]]),
      ...wings(2, [[0.3, 0.5], [1.1, 0.02], [1.7, -0.02]]),
      ...wings(3, [[0.4, 0.4], [1.2, 0.05], [1.7, 0.02]]),
      ...Object.fromEntries([1, 2, 3, 4].map((i) => [`tail${i}`, lying])),
    }, { home: false }],
    magic0: [1.05, 20, {
      'hips+': [[0.32, [0, low + 0.5, -0.3]], [0.55, [0, low - 0.12, 0.6]], [0.72, [0, low, 0.5]]],
      hips: [[0.3, [lean - 0.35, 0, 0]], [0.5, [0.15, 0, 0]], [0.72, [-0.1, 0, 0]]],
      ...wings(1, [[0.3, 1.15], [0.5, -0.3], [0.74, 0.2]]),
      ...wings(2, [[0.34, 0.5], [0.54, -0.35], [0.76, 0.1]]),
      head: [[0.3, [0.4, 0, 0]], [0.52, [-0.1, 0, 0]], [0.74, [0.1, 0, 0]]],
      jaw: [[0.3, [0.1, 0, 0]], [0.44, [0.6, 0, 0]], [0.74, [0.5, 0, 0]], [0.85, [0, 0, 0]]],
      bl_leg: [[0.34, [0.3, 0, 0]], [0.52, [-1.1, 0, 0]], [0.74, [-0.7, 0, 0]]],
      br_leg: [[0.34, [0.3, 0, 0]], [0.54, [-1, 0, 0]], [0.74, [-0.7, 0, 0]]],
    }],
    appear: [1.7, 14, {
      'hips+': [[0, [0, low + 2.6, -0.8]], [0.9, [0, low - 0.1, 0]], [1.3, [0, low + 0.08, 0]]],
      hips: [[0, [0.5, 0, 0]], [0.7, [lean - 0.3, 0, 0]], [1.2, [lean, 0, 0]]],
      ...wings(1, [[0, 1.2, -0.5], [0.5, 1, -0.2], [0.85, -0.3, 0], [1.2, 0.9, 0]]),
      jaw: [[0.8, [0, 0, 0]], [1, [0.6, 0, 0]], [1.3, [0.5, 0, 0]], [1.5, [0, 0, 0]]],
    }, { from: false }],
  });
}

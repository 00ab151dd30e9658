// Bodies whose joints are turned directly, and joints that are added to a finished motion.
import { type BodyMotion, bodyMotion, type Clip, once, type PackedClip, packTurn } from './bake';
import { add, mul, PI, Q0, qeuler, qmul, ROUND, sin, smooth, sub, type Turn, type Vector } from './math';
import type { JointRow, Rig } from './rig';
import { type Keys, track } from './track';

/** A pose: "joint" turns one, by pitch, yaw and roll; "joint+" moves it. */
export type Turns = Readonly<Record<string, Vector>>;
export type TurnKeys = Keys;
/** What goes on and on tells its pose by the share of the clip; what is played once tells its keys. */
type TurnedClip = readonly [seconds: number, fps: number, how: ((share: number) => Turns) | TurnKeys, options?: Pick<Clip, 'speed' | 'from' | 'home'>];

/** A motion whose joints are told one by one, made once under its name; its surface hangs on `joints`, things on those of `hung`. */
export function turned(
  name: string,
  joints: readonly JointRow[],
  hung: readonly JointRow[],
  clips: Readonly<Record<string, TurnedClip>> & { stand: readonly [seconds: number, fps: number, how: (share: number) => Turns] },
): BodyMotion {
  return once(name, () => {
    const rest: Record<string, Vector> = {};
    for (const [joint] of joints) rest[joint] = rest[`${joint}+`] = [0, 0, 0];
    const stand = { ...rest, ...clips.stand[2](0) };
    const baked = Object.entries(clips).map(([clip, [dur, fps, how, options = {}]]: [string, TurnedClip]): Clip => {
      if (typeof how === 'function') return { name: clip, dur, fps, loop: true, ...options, pose: (rig, share) => strike(rig, how(share)) };
      const poseAt = track<Record<string, Vector>>(stand, dur, how, options.home === false);
      return { name: clip, dur, fps, ...options, pose: (rig, _, seconds) => strike(rig, poseAt(seconds)) };
    });
    return bodyMotion(joints, [], hung, baked);
  });
}

/** Puts a pose on the joints. */
function strike(rig: Rig, pose: Turns): void {
  for (const [name, value] of Object.entries(pose)) {
    if (name.endsWith('+')) rig.moves[rig.numberOf(name.slice(0, -1))] = value;
    else rig.turn(name, qeuler(...value));
  }
}

/** A joint that sways by itself. */
export interface Extra {
  name: string;
  parent: string;
  at: Vector;
  /** How far it sways, and how much later than others. */
  sway?: Vector;
  phase?: number;
  /** Its turn in the middle of a blow, and when its bearer is dead. */
  strike?: Vector;
  droop?: Vector;
  /** How far it sinks then. */
  drop?: number;
  /** Its turn about y in one round of a loop. */
  spin?: number;
}

/** Adds joints to a finished motion, after those that carry its surface. */
export function extend(motion: BodyMotion, extras: readonly Extra[]): BodyMotion {
  const { skinned, rest } = motion;
  const insert = <T>(list: readonly T[], more: readonly T[]): T[] => [...list.slice(0, skinned), ...more, ...list.slice(skinned)];
  const shifted = <T>(map: ReadonlyMap<number, T>): [number, T][] => [...map].map(([joint, value]) => [joint < skinned ? joint : joint + extras.length, value]);
  const joints = insert<JointRow>(motion.joints, extras.map(({ name, parent, at }) => [name, parent, at]));
  const numberOf = (name: string): number => joints.findIndex(([joint]) => joint === name);
  const stand = motion.clips.find(({ name }) => name === 'stand')!;
  const stood = extras.map((extra) => turnOf(extra, stand, 0));
  // As seen from the whole figure, for the light that is painted on it.
  const turns = motion.turns.slice(0, skinned);
  extras.forEach(({ parent }, i) => turns.push(qmul(turns[numberOf(parent)] ?? Q0, stood[i])));
  const clips = motion.clips.map((clip): PackedClip => {
    const { times } = clip;
    const end = times[times.length - 1];
    const ownTurns = new Map(shifted(clip.turns));
    const moves = new Map(shifted(clip.moves));
    extras.forEach((extra, i) => {
      ownTurns.set(skinned + i, Int16Array.from([...times].flatMap((seconds) => packTurn(turnOf(extra, clip, seconds / end)))));
      if (clip.name === 'die' && extra.drop) moves.set(skinned + i, sinking(sub(extra.at, joints[numberOf(extra.parent)][2]), extra.drop, times));
    });
    return { ...clip, turns: ownTurns, moves, sizes: new Map(shifted(clip.sizes)) };
  });
  const still = extras.map((): Vector => [0, 0, 0]);
  return { rest: { turns: insert(rest.turns, stood), moves: insert(rest.moves, still) }, turns, joints, skinned: skinned + extras.length, clips };
}

/** The turn of an added joint at a share of a clip. */
function turnOf({ sway = [0, 0, 0], phase = 0, strike: blow = [0, 0, 0], droop = blow, spin = 0 }: Extra, clip: PackedClip, share: number): Turn {
  if (clip.loop) return qeuler(...add(mul(sway, sin(ROUND * share + phase)), [0, spin * share, 0]));
  const still = mul(sway, sin(phase));
  if (clip.name === 'die') return qeuler(...add(mul(still, 1 - smooth(0, 0.6, share)), mul(droop, smooth(0.1, 0.7, share))));
  return qeuler(...add(still, mul(blow, sin(PI * smooth(0, 1, share)) ** 1.5)));
}

/** The way of a joint that sinks while its bearer dies. */
export const sinking = (at: Vector, drop: number, times: Float32Array): Float32Array => {
  const end = times[times.length - 1];
  return Float32Array.from([...times].flatMap((seconds) => add(at, [0, -drop * smooth(0.12, 0.5, seconds / end), 0])));
};

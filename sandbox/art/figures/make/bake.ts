// Turns poses into clips: for each frame the turns and moves of all joints.
import { add, qmul, qrot, Q0, type Turn, type Vector } from './math';
import { type JointRow, Rig, type Spring } from './rig';

export interface Clip {
  name: string;
  /** In seconds. */
  dur: number;
  loop?: boolean;
  fps?: number;
  /** All the time the same, or by the share of the clip. */
  wind?: Vector | ((share: number) => Vector);
  /** How high the ground is, and whether somebody sits. */
  floor?: number;
  seated?: boolean;
  /** How large some joints are meanwhile. */
  size?: Readonly<Record<string, number>>;
  /** Ground speed at which feet do not slide. */
  speed?: number;
  /** What plays once comes from the standing pose and goes home to it, unless told otherwise. */
  from?: boolean;
  home?: boolean;
  pose(rig: Rig, share: number, seconds: number): void;
}

export interface Frame {
  turns: Turn[];
  moves: Vector[];
}

interface Baked extends Pick<Clip, 'name' | 'speed' | 'size'> {
  loop: boolean;
  times: Float32Array;
  frames: Frame[];
}

/** A clip as files have it: joints that stay at rest are left out. */
export interface PackedClip {
  name: string;
  loop: boolean;
  speed?: number;
  times: Float32Array;
  turns: Map<number, Int16Array>;
  moves: Map<number, Float32Array>;
  sizes: Map<number, Float32Array>;
}

export interface Motion {
  rig: Rig;
  /** How the figure stands, and what follows from it for the turns and places of its joints in the whole figure. */
  rest: Frame;
  turns: Turn[];
  places: Vector[];
  clips: PackedClip[];
}

/** What moves a figure: all joints, of which the first `skinned` carry its surface; things hang on the others. */
export interface BodyMotion extends Pick<Motion, 'rest' | 'turns' | 'clips'> {
  joints: readonly JointRow[];
  skinned: number;
}

/** Where a joint is at rest. */
export const placeIn = (joints: readonly JointRow[]) => (name: string): Vector => joints.find(([joint]) => joint === name)![2];

const STEP = 1 / 60;
const CALM: Vector = [0, 0, 0];
/** So many seconds a clip takes to leave the standing pose, and to come home. */
const EASE = 0.25;

/** Bakes clips; the first is how the figure stands. */
export function motionOf(rig: Rig, clips: readonly Clip[]): Motion {
  const stood = bake(rig, clips[0]);
  const rest = stood.frames[0];
  const baked = [stood, ...clips.slice(1).map((clip) => bake(rig, clip, rest))];
  const turns: Turn[] = [];
  const places: Vector[] = [];
  rig.parents.forEach((parent, i) => {
    const offset = add(rig.offsets[i], rest.moves[i]);
    turns[i] = parent < 0 ? rest.turns[i] : qmul(turns[parent], rest.turns[i]);
    places[i] = parent < 0 ? offset : add(places[parent], qrot(turns[parent], offset));
  });
  return { rig, rest, turns, places, clips: baked.map((clip) => pack(clip, rig, rest)) };
}

const made = new Map<string, BodyMotion>();
/** Clips take a while to bake: what has a name is made once. */
export function once(name: string, make: () => BodyMotion): BodyMotion {
  let motion = made.get(name);
  if (!motion) made.set(name, (motion = make()));
  return motion;
}

/** The motion of a skeleton and of what hangs on it; the first clip is how the figure stands. */
export const bodyMotion = (joints: readonly JointRow[], springs: readonly Spring[], hung: readonly JointRow[], clips: readonly Clip[]): BodyMotion => ({
  ...motionOf(new Rig(joints, springs), clips),
  joints: [...joints, ...hung],
  skinned: joints.length,
});

/** A body whose clips all go on and on, and whose light is painted as it is at rest. */
export function looping(joints: readonly JointRow[], hung: readonly JointRow[], clips: readonly Omit<Clip, 'loop'>[]): BodyMotion {
  const rig = new Rig(joints);
  const baked = clips.map((clip) => bake(rig, { ...clip, loop: true }));
  const rest = baked[0].frames[0];
  return { rest, turns: [], joints: [...joints, ...hung], skinned: joints.length, clips: baked.map((clip) => pack(clip, rig, rest)) };
}

/** `start`: the standing pose, which clips played once return to. */
export function bake(rig: Rig, clip: Clip, start?: Frame): Baked {
  const { name, dur, loop = false, fps = 15, speed, size } = clip;
  const count = Math.max(2, Math.round(dur * fps) + 1);
  const times = Float32Array.from({ length: count }, (_, i) => (i / (count - 1)) * dur);
  const frames = play(rig, clip, count);
  if (loop) ease(frames, count - 1, frames[0], 1);
  else if (start) {
    const last = Math.min(count - 1, Math.ceil(EASE * fps));
    for (let i = 0; i <= last; i++) {
      const share = 1 - i / last;
      if (clip.from ?? true) ease(frames, i, start, share * share);
      if (clip.home ?? true) ease(frames, count - 1 - i, start, share * share);
    }
  }
  return { name, loop, speed, size, times, frames };
}

function play(rig: Rig, { dur, loop = false, wind = CALM, floor = 0, seated = false, pose }: Clip, count: number): Frame[] {
  const strike = (seconds: number): void => {
    rig.moves.fill(CALM);
    rig.turns.fill(Q0);
    rig.settle();
    pose(rig, seconds / dur, seconds);
    rig.settle();
  };
  rig.calm();
  rig.floor = floor;
  rig.isSeated = seated;
  const frames: Frame[] = [];
  // What is loose needs a while until it swings as it will at the end of each round.
  const rounds = loop ? Math.max(2, Math.ceil(2.5 / dur)) : 1;
  for (let i = 0; i < 90 && !loop; i++) {
    strike(0);
    rig.swing(STEP, CALM);
  }
  for (let round = 0; round < rounds; round++) {
    let seconds = 0;
    for (let i = 0; i < count; i++) {
      const goal = (i / (count - 1)) * dur;
      while (seconds < goal - 1e-6) {
        const step = Math.min(STEP, goal - seconds);
        seconds += step;
        strike(seconds);
        rig.swing(step, typeof wind === 'function' ? wind(seconds / dur) : wind);
      }
      if (i === 0) {
        strike(0);
        rig.swing(1e-4, CALM);
      }
      if (round === rounds - 1) frames.push({ turns: [...rig.turns], moves: [...rig.moves] });
    }
  }
  return frames;
}

/** Brings a frame nearer to another pose. */
function ease(frames: Frame[], i: number, to: Frame, share: number): void {
  const { turns, moves } = frames[i];
  frames[i] = {
    turns: turns.map((turn, joint) => {
      const goal = to.turns[joint];
      const sign = turnsApart(turn, goal) ? -1 : 1;
      const mixed = turn.map((x, axis) => x + (goal[axis] * sign - x) * share);
      const size = Math.hypot(...mixed);
      return mixed.map((x) => x / size) as unknown as Turn;
    }),
    moves: moves.map((move, joint) => move.map((x, axis) => x + (to.moves[joint][axis] - x) * share) as unknown as Vector),
  };
}

/** Each turn has two quaternions: whether these two are the far ones. */
const turnsApart = (a: Turn, b: Turn): boolean => a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3] < 0;

export function pack({ name, loop, speed, size = {}, times, frames }: Baked, rig: Rig, rest: Frame): PackedClip {
  const turns = new Map<number, Int16Array>();
  const moves = new Map<number, Float32Array>();
  for (let joint = 0; joint < rig.names.length; joint++) {
    const packed = packTurns(frames.map((frame) => frame.turns[joint]), rest.turns[joint]);
    if (packed) turns.set(joint, packed);
    const isMoved = frames.some((frame) => frame.moves[joint].some((x, axis) => Math.abs(x - rest.moves[joint][axis]) > 5e-4));
    if (isMoved) moves.set(joint, Float32Array.from(frames.flatMap((frame) => add(rig.offsets[joint], frame.moves[joint]))));
  }
  const sizes = Object.entries(size).map(([joint, x]) => [rig.numberOf(joint), new Float32Array(frames.length * 3).fill(x)] as const);
  return { name, loop, speed, times, turns, moves, sizes: new Map(sizes) };
}

/** A turn in whole numbers, as files have it. */
export const packTurn = (turn: Turn): number[] => turn.map((x) => Math.round(x * 32767));
/** A joint's turns in whole numbers, each the near one to that before; nothing where it stays as it rests. */
function packTurns(turns: readonly Turn[], rest: Turn): Int16Array | undefined {
  const packed = new Int16Array(turns.length * 4);
  let before = rest;
  let far = 0;
  turns.forEach((turn, i) => {
    const near = turnsApart(turn, before) ? ([-turn[0], -turn[1], -turn[2], -turn[3]] as const) : turn;
    for (let axis = 0; axis < 4; axis++) far = Math.max(far, Math.abs(near[axis] - rest[axis]));
    packed.set(packTurn(near), i * 4);
    before = near;
  });
  return far > 0.002 ? packed : undefined;
}

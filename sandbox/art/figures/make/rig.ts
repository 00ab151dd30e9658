// A skeleton in a pose: legs and arms reach for targets, hair and cloth swing by themselves.
import { add, clamp, cross, dot, len, mul, norm, Q0, qaxis, qfromto, qframe, qinv, qmul, qrot, sqrt, sub, type Turn, type Vector } from './math';

/** A joint at rest, all of them unturned. */
export type JointRow = readonly [name: string, parent: string | null, at: Vector];

/** A loose joint: its tip is drawn back to where it rests, by weight and by wind. */
export interface Spring {
  joint: string;
  /** Where it points at rest, as long as it is. */
  tip: Vector;
  stiff?: number;
  weight?: number;
  drag?: number;
  wind?: number;
  /** So far it turns from its rest at most. */
  bend?: number;
  /** Corrects its direction. */
  hold?(direction: Vector, rig: Rig, spring: Spring): Vector;
}
type Loose = Spring & {
  stiff: number;
  weight: number;
  drag: number;
  wind: number;
  index: number;
  speed: Vector;
  at: Vector | undefined;
};

/** Cloth and hair lie so high on the ground. */
const LYING = 0.02;
const FASTEST = 6;

export class Rig {
  readonly names: readonly string[];
  readonly parents: readonly number[];
  /** Where joints are at rest, in the figure and from their parents. */
  readonly rests: readonly Vector[];
  readonly offsets: readonly Vector[];
  /** The pose: for each joint its turn and how far it is moved, both seen from its parent. */
  turns: Turn[] = [];
  moves: Vector[] = [];
  /** What follows from it for the whole figure. */
  worldTurns: Turn[] = [];
  places: Vector[] = [];
  floor = 0;
  isSeated = false;
  private readonly numbers: ReadonlyMap<string, number>;
  private readonly springs: Loose[];

  constructor(joints: readonly JointRow[], springs: readonly Spring[] = []) {
    this.names = joints.map(([name]) => name);
    this.numbers = new Map(this.names.map((name, i) => [name, i]));
    this.parents = joints.map(([, parent]) => (parent ? this.numberOf(parent) : -1));
    this.rests = joints.map(([, , at]) => at);
    this.offsets = this.rests.map((at, i) => (this.parents[i] < 0 ? at : sub(at, this.rests[this.parents[i]])));
    this.springs = springs.map((spring) => ({
      stiff: 30,
      weight: 9,
      drag: 5,
      wind: 1,
      ...spring,
      index: this.numberOf(spring.joint),
      speed: [0, 0, 0],
      at: undefined,
    }));
    this.reset();
  }

  numberOf(name: string): number {
    return this.numbers.get(name)!;
  }

  /** Back to rest. */
  reset(): void {
    this.turns = this.names.map(() => Q0);
    this.moves = this.names.map(() => [0, 0, 0]);
    this.settle();
  }

  /** Loose joints begin where they rest. */
  calm(): void {
    for (const spring of this.springs) spring.at = undefined;
  }

  /** Works out where all joints are, each after its parent. */
  settle(): void {
    for (let i = 0; i < this.names.length; i++) {
      const parent = this.parents[i];
      const offset = add(this.offsets[i], this.moves[i]);
      this.worldTurns[i] = parent < 0 ? this.turns[i] : qmul(this.worldTurns[parent], this.turns[i]);
      this.places[i] = parent < 0 ? offset : add(this.places[parent], qrot(this.worldTurns[parent], offset));
    }
  }

  turn(name: string, turn: Turn): void {
    this.turns[this.numberOf(name)] = turn;
  }

  /** Sets a joint's turn in the space of the whole figure. */
  face(name: string, turn: Turn): void {
    const i = this.numberOf(name);
    const parent = this.parents[i];
    this.worldTurns[i] = turn;
    this.turns[i] = parent < 0 ? turn : qmul(qinv(this.worldTurns[parent]), turn);
  }

  /**
   * Bends two joints so that the third arrives at a target; `pole` says where the bend points.
   * A limb rolls with its bend (`restSide`: where the bend points at rest), or so that `restSide` comes to `side` if that is given.
   */
  reach(upper: string, lower: string, end: string, target: Vector, pole: Vector, restSide: Vector, side?: Vector): void {
    const [a, b, c] = [this.numberOf(upper), this.numberOf(lower), this.numberOf(end)];
    const start = this.places[a];
    const [upperLong, lowerLong] = [len(this.offsets[b]), len(this.offsets[c])];
    const way = sub(target, start);
    const far = clamp(len(way), Math.abs(upperLong - lowerLong) + 0.01, (upperLong + lowerLong) * 0.9985);
    const along = norm(way);
    const out = norm(sub(pole, mul(along, dot(pole, along))));
    // The bend lies on the way at `foot`, and so far beside it.
    const foot = (upperLong * upperLong - lowerLong * lowerLong + far * far) / (2 * far);
    const beside = sqrt(Math.max(0, upperLong * upperLong - foot * foot));
    const bend = add(start, add(mul(along, foot), mul(out, beside)));
    const hand = add(start, mul(along, far));
    const [upperRest, lowerRest] = [norm(this.offsets[b]), norm(this.offsets[c])];
    const from = side ? restSide : cross(norm(add(upperRest, lowerRest)), restSide);
    const to = side ?? cross(along, out);
    this.face(upper, qframe(upperRest, from, sub(bend, start), to));
    this.places[b] = bend;
    this.face(lower, qframe(lowerRest, from, sub(hand, bend), to));
    this.places[c] = hand;
    this.turns[c] = Q0;
    this.worldTurns[c] = this.worldTurns[b];
  }

  /** Lets everything loose swing for some seconds. */
  swing(seconds: number, wind: Vector): void {
    for (const spring of this.springs) this.swingOne(spring, seconds, wind);
  }

  private swingOne(spring: Loose, seconds: number, wind: Vector): void {
    const parent = this.parents[spring.index];
    const long = len(spring.tip);
    const start = add(this.places[parent], qrot(this.worldTurns[parent], this.offsets[spring.index]));
    this.places[spring.index] = start;
    const rest = qrot(this.worldTurns[parent], mul(spring.tip, 1 / long));
    const goal = add(start, mul(rest, long));
    if (!spring.at) {
      spring.at = goal;
      spring.speed = [0, 0, 0];
    }
    const old = spring.at;
    const force = add(add(mul(sub(goal, old), spring.stiff), [0, -spring.weight, 0]), mul(wind, spring.wind));
    const speed = mul(add(spring.speed, mul(force, seconds)), Math.exp(-spring.drag * seconds));
    const direction = this.held(spring, norm(sub(add(old, mul(speed, seconds)), start)), rest, start[1], long);
    spring.at = add(start, mul(direction, long));
    spring.speed = mul(sub(spring.at, old), 1 / seconds);
    const fast = len(spring.speed);
    if (fast > FASTEST) spring.speed = mul(spring.speed, FASTEST / fast);
    this.face(spring.joint, qmul(qfromto(rest, direction), this.worldTurns[parent]));
  }

  /** A direction that neither bends too far nor goes through body and ground. */
  private held(spring: Loose, wanted: Vector, rest: Vector, height: number, long: number): Vector {
    let direction = wanted;
    if (spring.bend) {
      const angle = Math.acos(clamp(dot(direction, rest), -1, 1));
      if (angle > spring.bend) direction = norm(qrot(qaxis(norm(cross(rest, direction)), spring.bend), rest));
    }
    if (spring.hold) direction = norm(spring.hold(direction, this, spring));
    const low = (this.floor + LYING - height) / long;
    if (direction[1] >= low || low >= 0.9) return direction;
    const flat = sqrt(1 - low * low) / (Math.hypot(direction[0], direction[2]) || 1e-3);
    return [direction[0] * flat, low, direction[2] * flat];
  }
}

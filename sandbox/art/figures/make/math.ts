/** Vectors, turns, dice and colours for all that figures are made of. Figures look along +z, y is up. */
export type Vector = readonly [x: number, y: number, z: number];
/** A quaternion. The functions for turns begin with q. */
export type Turn = readonly [x: number, y: number, z: number, w: number];
/** '#rrggbb', or linear light as [red, green, blue]. */
export type Colour = string | Vector;

export const { PI, sin, cos, abs, sqrt, max, min, floor, atan2 } = Math;
/** Once round. */
export const ROUND = 2 * PI;

export const add = (a: Vector, b: Vector): Vector => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const sub = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const mul = (a: Vector, size: number): Vector => [a[0] * size, a[1] * size, a[2] * size];
export const dot = (a: Vector, b: Vector): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const cross = (a: Vector, b: Vector): Vector => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]];
export const len = (a: Vector): number => Math.hypot(a[0], a[1], a[2]);
export function norm(a: Vector): Vector {
  const size = len(a) || 1;
  return [a[0] / size, a[1] / size, a[2] / size];
}

export const mix = (a: number, b: number, share: number): number => a + (b - a) * share;
/** Between two lists of numbers, each with its counterpart. */
export const vmix = <T extends readonly number[]>(a: T, b: T, share: number): T => a.map((x, i) => x + (b[i] - x) * share) as unknown as T;
export const clamp = (x: number, low = 0, high = 1): number => Math.min(high, Math.max(low, x));
/** From 0 at `from` to 1 at `to`, without an edge at either; `from` may be the larger one. */
export function smooth(from: number, to: number, x: number): number {
  const share = clamp((x - from) / (to - from));
  return share * share * (3 - 2 * share);
}

export const Q0: Turn = [0, 0, 0, 1];
/** Turns by b, then by a. */
export const qmul = (a: Turn, b: Turn): Turn => [
  a[3] * b[0] + a[0] * b[3] + a[1] * b[2] - a[2] * b[1],
  a[3] * b[1] - a[0] * b[2] + a[1] * b[3] + a[2] * b[0],
  a[3] * b[2] + a[0] * b[1] - a[1] * b[0] + a[2] * b[3],
  a[3] * b[3] - a[0] * b[0] - a[1] * b[1] - a[2] * b[2],
];
export const qinv = (turn: Turn): Turn => [-turn[0], -turn[1], -turn[2], turn[3]];
export function qrot([x, y, z, w]: Turn, v: Vector): Vector {
  const tx = 2 * (y * v[2] - z * v[1]);
  const ty = 2 * (z * v[0] - x * v[2]);
  const tz = 2 * (x * v[1] - y * v[0]);
  return [v[0] + w * tx + y * tz - z * ty, v[1] + w * ty + z * tx - x * tz, v[2] + w * tz + x * ty - y * tx];
}
export function qaxis(axis: Vector, angle: number): Turn {
  const s = sin(angle / 2);
  return [axis[0] * s, axis[1] * s, axis[2] * s, cos(angle / 2)];
}
/** Pitch about x, yaw about y, roll about z; yaw is applied last. */
export const qeuler = (x = 0, y = 0, z = 0): Turn => qmul(qaxis([0, 1, 0], y), qmul(qaxis([1, 0, 0], x), qaxis([0, 0, 1], z)));
/** The shortest turn from one direction to another. */
export function qfromto(from: Vector, to: Vector): Turn {
  const d = dot(from, to);
  // Opposite ones leave the axis open.
  if (d < -0.9999) return qaxis(norm(cross(abs(from[0]) > 0.8 ? [0, 1, 0] : [1, 0, 0], from)), PI);
  const [x, y, z] = cross(from, to);
  const size = Math.hypot(x, y, z, 1 + d);
  return [x / size, y / size, z / size, (1 + d) / size];
}

type Matrix = readonly [Vector, Vector, Vector];
function basis(direction: Vector, side: Vector): Matrix {
  const x = norm(direction);
  const z = norm(cross(x, side));
  return [x, cross(z, x), z];
}
/** The turn that a matrix of three rows does; it divides by its largest part. */
function qmatrix([[a, b, c], [d, e, f], [g, h, i]]: Matrix): Turn {
  if (a + e + i > 0) {
    const s = sqrt(a + e + i + 1) * 2;
    return [(h - f) / s, (c - g) / s, (d - b) / s, s / 4];
  }
  if (a > e && a > i) {
    const s = sqrt(1 + a - e - i) * 2;
    return [s / 4, (b + d) / s, (c + g) / s, (h - f) / s];
  }
  if (e > i) {
    const s = sqrt(1 + e - a - i) * 2;
    return [(b + d) / s, s / 4, (f + h) / s, (c - g) / s];
  }
  const s = sqrt(1 + i - a - e) * 2;
  return [(c + g) / s, (f + h) / s, s / 4, (d - b) / s];
}
/** The turn that brings a direction with its side to another direction with its side. */
export function qframe(from: Vector, fromSide: Vector, to: Vector, toSide: Vector): Turn {
  const a = basis(from, fromSide);
  const b = basis(to, toSide);
  const row = (r: number): Vector => [0, 1, 2].map((c) => b[0][r] * a[0][c] + b[1][r] * a[1][c] + b[2][r] * a[2][c]) as unknown as Vector;
  return qmatrix([row(0), row(1), row(2)]);
}

export interface Dice {
  /** From 0 up to 1. */
  next(): number;
  range(from: number, to: number): number;
  /** Whether something happens that happens so often. */
  chance(share: number): boolean;
  pick<T>(list: readonly T[]): T;
}
/** A stream of numbers that depends on the text only. */
export function dice(text: string | number): Dice {
  let state = 2166136261;
  for (const letter of String(text)) state = Math.imul(state ^ letter.codePointAt(0)!, 16777619);
  const next = (): number => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  next();
  return {
    next,
    range: (from, to) => from + (to - from) * next(),
    chance: (share) => next() < share,
    pick: (list) => list[Math.floor(next() * list.length)],
  };
}

const linear = (x: number): number => (x <= 0.04045 ? x / 12.92 : ((x + 0.055) / 1.055) ** 2.4);
const read = new Map<string, Vector>();
/** A colour as linear light. */
export function rgb(colour: Colour): Vector {
  if (typeof colour !== 'string') return colour;
  let light = read.get(colour);
  if (!light) {
    light = [1, 3, 5].map((i) => linear(parseInt(colour.slice(i, i + 2), 16) / 255)) as unknown as Vector;
    read.set(colour, light);
  }
  return light;
}
export const tint = (a: Colour, b: Colour, share: number): Vector => vmix(rgb(a), rgb(b), share);
export const dark = (colour: Colour, light: number): Vector => mul(rgb(colour), light);
/** Turns the hue a little and changes lightness, so that one palette gives many neighbours. */
export function vary(colour: Colour, turn: number, light = 1): Vector {
  const [r, g, b] = rgb(colour);
  const angle = turn * 2 * PI;
  const k = cos(angle);
  const s = sin(angle) / sqrt(3);
  const o = (1 - k) / 3;
  const turned = [r * (k + o) + g * (o - s) + b * (o + s), r * (o + s) + g * (k + o) + b * (o - s), r * (o - s) + g * (o + s) + b * (k + o)];
  return turned.map((x) => clamp(x * light, 0.002, 1)) as unknown as Vector;
}

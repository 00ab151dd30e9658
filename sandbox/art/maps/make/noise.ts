import { chance } from './chance';

const SIZE = 256;
const MASK = SIZE - 1;
const random = chance('lattice');
const lattice = Float32Array.from({ length: SIZE * SIZE }, () => random());

/** Smooth noise from 0 to 1; repeats every 256 steps. */
export function noise(x: number, y: number): number {
  const column = Math.floor(x);
  const row = Math.floor(y);
  let u = x - column;
  let v = y - row;
  u = u * u * (3 - 2 * u);
  v = v * v * (3 - 2 * v);
  const left = column & MASK;
  const right = (column + 1) & MASK;
  const upper = (row & MASK) << 8;
  const lower = ((row + 1) & MASK) << 8;
  const a = lattice[upper + left];
  const b = lattice[upper + right];
  const c = lattice[lower + left];
  const d = lattice[lower + right];
  const top = a + (b - a) * u;
  return top + (c + (d - c) * u - top) * v;
}

/** Several layers of noise, each half as strong and half as wide as the one before; from 0 to 1. */
export function clouds(x: number, y: number, layers: number): number {
  let sum = 0;
  let weight = 0.5;
  let total = 0;
  for (let i = 0; i < layers; i++) {
    sum += noise(x + i * 37.3, y + i * 91.7) * weight;
    total += weight;
    x *= 2.03;
    y *= 2.03;
    weight *= 0.5;
  }
  return sum / total;
}

export const clamp = (x: number, low = 0, high = 1): number => (x < low ? low : x > high ? high : x);

/** From 0 at `from` to 1 at `to`, without an edge at either; `from` may be the larger one. */
export function smooth(from: number, to: number, x: number): number {
  const share = clamp((x - from) / (to - from));
  return share * share * (3 - 2 * share);
}

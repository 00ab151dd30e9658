/*
 * Builds a fire from six tapering beams in three rows, red at the back, yellow nearer and white in
 * front, all scaled by one size.
 */
import type { Vector } from './camera';
import type { Solid } from './solid';
import { shine } from './surfaces';

/** How far right each tongue stands, how high it is and how wide, for a fire of size 1. */
const BEHIND = [[-0.36, 0.8, 0.26], [0.36, 0.92, 0.26], [0, 1.5, 0.36]];
const BEFORE = [[-0.2, 0.66, 0.2], [0.16, 1, 0.23]];
const [RED, YELLOW, WHITE] = ['#ff8a3a', '#ffd06a', '#fff4cc'];

export function flames(solid: Solid, x: number, y: number, z: number, size: number): void {
  const tongue = (right: number, near: number, high: number, r: number, colour: string): void => {
    const line = [0, 0.3, 0.6, 0.85, 1].map((t): Vector => [x + right * (1 - t * 0.5) + Math.sin(t * 5 + right) * size * 0.07, y + near, z + high * t]);
    // The sine is widest at t = 0.25 and closes towards the tip, where 0.5 is left. Without the
    // inner min it would turn negative past PI, and its power of 0.8 would be NaN.
    solid.beam(line, (t) => Math.max(0.5, r * Math.sin(Math.min(1, t * 0.8 + 0.3) * Math.PI) ** 0.8), shine(colour, 0.97), 9);
  };
  for (const [right, high, r] of BEHIND) tongue(right * size, 0, high * size, r * size, RED);
  for (const [right, high, r] of BEFORE) tongue(right * size, size * 0.3, high * size, r * size, YELLOW);
  tongue(0, size * 0.5, size * 0.6, size * 0.15, WHITE);
}

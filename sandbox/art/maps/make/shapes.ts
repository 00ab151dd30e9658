// Shapes on the ground: how deep a point lies in them, below 0 outside.
import { DEEP, distance, type Point } from './camera';

export type Disc = readonly [x: number, y: number, r: number];

/** In a circle; in that of several in which it lies deepest. */
export const inside = (x: number, y: number, ...discs: readonly Disc[]): number => Math.max(...discs.map(([cx, cy, r]) => r - distance(x, y, cx, cy)));

const CORNER = 160;
/** In a rectangle with round corners; `right` and `down`: how far beyond its sides a point lies. */
export function insideRound(right: number, down: number): number {
  const dx = right + CORNER;
  const dy = down + CORNER;
  return CORNER - Math.hypot(Math.max(dx, 0), Math.max(dy, 0)) - Math.min(Math.max(dx, dy), 0);
}

/** A place on a circle round a point. */
export const around = (x: number, y: number, angle: number, r: number): Point => [x + Math.cos(angle) * r, y + Math.sin(angle) * r * DEEP];

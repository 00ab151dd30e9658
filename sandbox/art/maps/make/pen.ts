// What is drawn with a pen again and again.
import type { SKRSContext2D } from '@napi-rs/canvas';
import { DEEP, type Point } from './camera';

export type Pen = SKRSContext2D;
type Fill = string | CanvasGradient;

/** More than a full turn draws all of it. */
const ROUND = 7;

/** Draws round a point of the ground, which is seen slanted. */
export function layFlat(pen: Pen, { x, y }: { x: number; y: number }): void {
  pen.translate(x, y);
  pen.scale(1, DEEP);
}

export function line(pen: Pen, [first, ...others]: readonly Point[]): void {
  pen.beginPath();
  pen.moveTo(...first);
  for (const point of others) pen.lineTo(...point);
  pen.stroke();
}

export function shape(pen: Pen, fill: Fill, points: readonly Point[]): void {
  pen.fillStyle = fill;
  pen.beginPath();
  for (const [x, y] of points) pen.lineTo(x, y);
  pen.fill();
}

export function disc(pen: Pen, fill: Fill, x: number, y: number, r: number): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.arc(x, y, r, 0, ROUND);
  pen.fill();
}

export function egg(pen: Pen, fill: Fill, x: number, y: number, wide: number, high: number, turn = 0): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.ellipse(x, y, wide, high, turn, 0, ROUND);
  pen.fill();
}

/** What lies between two circles round the middle. */
export function band(pen: Pen, fill: Fill, outer: number, inner: number): void {
  pen.fillStyle = fill;
  pen.beginPath();
  pen.arc(0, 0, outer, 0, ROUND);
  pen.arc(0, 0, inner, ROUND, 0, true);
  pen.fill();
}

/** A line round the middle, or round a point. */
export function circle(pen: Pen, stroke: string, wide: number, r: number): void {
  pen.strokeStyle = stroke;
  pen.lineWidth = wide;
  pen.beginPath();
  pen.arc(0, 0, r, 0, ROUND);
  pen.stroke();
}

/** Half a circle that is open below. */
export function arch(pen: Pen, x: number, y: number, r: number): void {
  pen.beginPath();
  pen.arc(x, y, r, Math.PI, 0);
  pen.stroke();
}

/** From `inner` out to `outer`. */
export function outward(pen: Pen, stops: readonly (readonly [at: number, colour: string])[], inner: number, outer: number): CanvasGradient {
  return withStops(pen.createRadialGradient(0, 0, inner, 0, 0, outer), stops);
}

/** From `top` down to `bottom`. */
export function downward(pen: Pen, stops: readonly (readonly [at: number, colour: string])[], top: number, bottom: number): CanvasGradient {
  return withStops(pen.createLinearGradient(0, top, 0, bottom), stops);
}

function withStops(gradient: CanvasGradient, stops: readonly (readonly [at: number, colour: string])[]): CanvasGradient {
  for (const [at, colour] of stops) gradient.addColorStop(at, colour);
  return gradient;
}

/** Draws as if the paper had been turned and moved. */
export function turned(pen: Pen, angle: number, draw: () => void, x = 0, y = 0): void {
  pen.save();
  pen.rotate(angle);
  pen.translate(x, y);
  draw();
  pen.restore();
}

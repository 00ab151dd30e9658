// How the painted world is seen: the game's camera looks at the walking figures in the same way.
const PER_DEGREE = Math.PI / 180;

/** Degrees that it looks down. */
export const PITCH = 40;
/** One pixel of depth on the picture, and one of height. */
export const DEEP = Math.sin(PITCH * PER_DEGREE);
export const TALL = Math.cos(PITCH * PER_DEGREE);

/** x to the right, y towards the viewer, z up; all lengths in pixels. */
export type Vector = readonly [x: number, y: number, z: number];
/** On the picture. */
export type Point = readonly [x: number, y: number];

export function unit([x, y, z]: Vector): Vector {
  const long = Math.hypot(x, y, z) || 1;
  return [x / long, y / long, z / long];
}

/** Towards the light. */
export const LIGHT = unit([-0.62, 0.4, 0.82]);

/** How far two points of the ground are from each other, measured on the picture. */
export const distance = (ax: number, ay: number, bx: number, by: number): number => Math.hypot(ax - bx, (ay - by) / DEEP);

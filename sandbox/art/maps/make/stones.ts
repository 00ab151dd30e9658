// Paving, walls and cliffs, point by point.
import { cover, put, shade } from './brush';
import { DEEP } from './camera';
import type { Colour } from './colours';
import type { Triad } from './liquids';
import { clamp, clouds, noise, smooth } from './noise';

export interface StoneColours {
  pave: Colour;
  /** What old slabs turn to. */
  pave2: Colour;
  joint: Colour;
  kerb: Colour;
  rock: Triad;
  turf: Colour;
}

/**
 * A slab is 81 pixels wide, and its height is scaled by DEEP because the ground is seen at a
 * slant.
 */
const SLAB = { wide: 54 * 1.5, high: 54 * DEEP };
const KERB = 26;

/** Every other row lies half a stone further. */
const shifted = (row: number): number => (row & 1) * 0.5;

/** `inside`: how far from the edge of the paving. */
export function paving(x: number, y: number, inside: number, colours: StoneColours): void {
  const row = Math.floor(y / SLAB.high);
  const along = x / SLAB.wide + shifted(row);
  const column = Math.floor(along);
  const right = (along - column) * SLAB.wide;
  const down = y - row * SLAB.high;
  // Taken from the column and row alone, so a whole slab has one age, while `worn` runs on across
  // the joints.
  const age = noise(column * 7.31 + 0.5, row * 3.77 + 0.5);
  const worn = clouds(x * 0.0024, y * 0.004, 2);
  put(colours.pave);
  cover(colours.pave2, smooth(0.3, 0.8, age) * 0.75);
  shade(0.93 + noise(x * 0.03, y * 0.05) * 0.1 + (worn - 0.5) * 0.22);
  // Joints lie on the left and upper side only, since the next slab brings the others; a lighter
  // edge follows up to 4.4 and 4 pixels.
  if (right < 2.2 || down < 2) cover(colours.joint, 0.62);
  else if (right < 4.4 || down < 4) shade(1.07);
  if (inside < KERB) kerb(x, y, inside, colours);
}

function kerb(x: number, y: number, inside: number, colours: StoneColours): void {
  put(colours.kerb, 0.93 + 0.14 * noise(Math.floor((x + y) / 58) * 3.3, 1.7));
  if (inside < 3 || inside > 22) cover(colours.joint, 0.7);
  else if (inside < 8) shade(1.12);
  // The second remainder keeps the value from 0 to 58 left of zero too: -1 becomes 57, where a
  // single one would leave -1 and count as joint.
  if ((((x + y * 0.8) % 58) + 58) % 58 < 2.4) cover(colours.joint, 0.45);
}

/** A wall that people built, `depth` below its edge. */
export function wall(x: number, depth: number, colours: StoneColours): void {
  const row = Math.floor(depth / 22);
  const along = x / 58 + shifted(row);
  const column = Math.floor(along);
  put(colours.pave, 0.62 + 0.16 * noise(column * 5.1, row * 7.7));
  if (along - column < 0.04 || depth - row * 22 < 2.5) shade(0.7);
  // Comes last, so that the top 12 pixels hide the stones and joints beneath; those deeper than 9
  // are its dark lower edge.
  if (depth < 12) put(colours.kerb, depth > 9 ? 0.6 : 1.04);
}

/** Upright slabs of rock, each with a light left side, broken by ledges; turf hangs over the edge. `slope`: how the edge slants. */
export function cliff(x: number, depth: number, slope: number, colours: StoneColours): void {
  const along = x / 41 + (noise(x * 0.012, depth * 0.01) - 0.5) * 1.7 + (noise(x * 0.05, depth * 0.03) - 0.5) * 0.35;
  const slab = Math.floor(along);
  const onSlab = along - slab;
  // Each slab starts its ledges at its own height, so they don't line up with the neighbours'; the
  // last term lifts them about 17 pixels towards the right.
  const down = depth / 104 + noise(slab * 3.7 + 0.5, 1.1) * 5 + onSlab * 0.16;
  const ledge = Math.floor(down);
  const onLedge = down - ledge;
  const own = noise(slab * 5.3 + 0.5, ledge * 2.9 + 0.5);
  const lit = clamp(0.2 + own * 0.55 + (0.5 - onSlab) * 0.42 + slope * 0.012 + (noise(x * 0.09, depth * 0.05) - 0.5) * 0.16);
  const [dark, middle, light] = colours.rock;
  put(dark);
  cover(middle, smooth(0.12, 0.6, lit));
  cover(light, smooth(0.58, 1, lit) * 0.7);
  if (onSlab < 0.055) shade(0.66);
  else if (onSlab < 0.12) shade(1.12);
  if (onLedge < 0.035) shade(0.7);
  else if (onLedge < 0.1) shade(1.2);
  // Depends on x alone, which gives the turf one ragged lower edge along the cliff; its last 4
  // pixels are darkened below.
  const hanging = 9 + 26 * noise(x * 0.05, 3) + 16 * noise(x * 0.17, 8);
  if (depth >= hanging) return;
  put(colours.turf, 0.72 + 0.3 * noise(x * 0.2, depth * 0.07));
  if (depth > hanging - 4) shade(0.6);
}

/*
 * Lays rods across a hub in the y-z plane, so the wheel's axle points along x.
 */
import type { Kit } from './kit';
import { add, type Colour, cos, mul, PI, sin, type Vector } from './math';
import type { Joint, Tube } from './mesh';

/** Each goes through the hub from rim to rim. */
export function spokes(tools: Kit, hub: Vector, r: number, count: number, thick: number, colour: Colour, joint: Joint, tube: Tube): void {
  for (let i = 0; i < count; i++) {
    // Half a turn is enough, since each rod covers two directions: count 4 gives 0, 45, 90 and 135
    // degrees, and eight arms.
    const angle = (i / count) * PI;
    const out: Vector = [0, r * cos(angle), r * sin(angle)];
    tools.rod([[...add(hub, out), thick], [...add(hub, mul(out, -1)), thick]], joint, colour, { up: [1, 0, 0], ...tube });
  }
}

import { begunBy, type Window } from './activities';
import type { World } from './World';

const dayMs = 86_400_000;

/** Sales that tell their own times: on days of the server's life, and whenever "/event" begins them. */
export const flashSales = {
  begin(world: World, fun: number, ms: number, inMs = 0): void {
    const from = world.nowMs + inMs;
    begunBy(world, 'sales')[fun] = { from, to: from + ms };
    world.changed();
  },

  /** When the sale of a function runs, today or at another time. */
  window(world: World, fun: number, [first, last]: readonly [firstDay: number, lastDay: number]): Window {
    const midnight = (day: number): number => world.midnightMs + (day - world.serverDay - 1) * dayMs;
    return begunBy(world, 'sales')[fun] ?? { from: midnight(first), to: midnight(last + 1) };
  },

  isOn: ({ nowMs }: World, { from, to }: Window): boolean => from <= nowMs && nowMs < to,
};

/*
 * Passes on to an event map what happens in it: a look every second, arrivals, departures, kills
 * and blows. In a room without an event `eventIn` gives nothing and the call ends there.
 */
import { eventIn, eventsOf } from '../server/events';
import type { Feature } from '../server/Feature';
import type { World } from '../server/World';

const looksEveryMs = 1000;

/** Event maps, which open by the clock. What is special about each its feature says (`events`); the rest is in `sandbox/server/events.ts`. */
export const feature: Feature = {
  start(world: World) {
    const look = (): void => {
      // The next look is booked before the events run, so one that throws does not end the
      // looking.
      world.after(looksEveryMs, look);
      for (const event of eventsOf(world).values()) event.live();
    };
    world.after(looksEveryMs, look);
  },

  entered(player, room) {
    eventIn(room)?.arrived(player);
  },

  left(player, room) {
    eventIn(room)?.left(player);
  },

  killed(killer, victim) {
    const event = eventIn(victim.room);
    event?.score(killer, event.rules.worth?.(killer, victim) ?? 0);
  },

  struck(attacker, victim, damage) {
    const event = eventIn(victim.room);
    // Without a `harm` rule blows bring no score.
    if (event?.rules.harm) event.score(attacker, event.rules.harm(attacker, victim, damage));
  },

  cheats: {
    phase: {
      about: 'mã tính năng của sự kiện, giai đoạn, số phút',
      run: ({ world }, [fun, state = 2, minutes = 10]) => eventsOf(world).get(fun)?.force(state, minutes),
    },
  },
};

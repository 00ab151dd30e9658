import type { Fighter } from './Fighter';
import { isPlayer } from './fighting';
import type { Player } from './Player';

/** So many blows a lord of the story stands, and what each of his own takes of a player's life, by how many things that one has let lie. */
const STANDS = 60;
const TAKES = [0.04, 0.06, 0.08, 0.1] as const;
/** Whoever is so many levels above him meets him like any other boss. */
const OUTGROWN = 20;
const KNOWN_MS = 5000;

const known = new WeakMap<Player, { untilMs: number; idle: readonly string[] }>();

/** What a player has let lie, as a lord who has beaten him would say it. */
export function idleWith(player: Player): readonly string[] {
  const { world } = player;
  let found = known.get(player);
  if (!found || found.untilMs <= world.nowMs) known.set(player, (found = { untilMs: world.nowMs + KNOWN_MS, idle: [...new Set(world.features.flatMap(({ idle }) => idle?.(player) ?? []))] }));
  return found.idle;
}

const isMatch = (lord: Fighter, foe: Fighter): foe is Player => isPlayer(foe) && foe.level <= lord.level + OUTGROWN;

/** What one blow of somebody takes from a lord at most: how strong he is counts less than whether he has used what he owns. */
export const mostFrom = (lord: Fighter, by: Fighter): number => (isMatch(lord, by) ? lord.strength.life / (STANDS * (1 + idleWith(by).length)) : Infinity);

/** What a lord's own blow takes; of strangers to him as much as any boss's. */
export const takenBy = (lord: Fighter, foe: Fighter): number | undefined => (isMatch(lord, foe) ? Math.ceil(foe.strength.life * TAKES[Math.min(idleWith(foe).length, TAKES.length - 1)]) : undefined);

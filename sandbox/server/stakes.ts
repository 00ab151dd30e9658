import type { Reward } from '#game/items/rewards';
import type { Days, SavedPlayer } from '../players/PlayerFile';
import type { MapRoom } from './MapRoom';
import type { Player } from './Player';
import type { World } from './World';

/** What a fight has cost somebody: what was taken from him, and by how much his counts of the day have grown. */
interface Stake {
  day: number;
  taken: Reward[];
  counts: [path: string[], by: number][];
}

/** By the copy of the map in which the fight goes on, and by the player. Saved with the players: it outlasts a host that ends suddenly. */
const stakes = (world: World) => world.memory('stakes', () => ({ byRoom: {} as Record<string, Record<number, Stake> | undefined> })).byRoom;
/** What is being taken at this moment. */
const takings = (world: World) => world.shared('stakes', () => ({ now: undefined as Reward[] | undefined }));

/**
 * Runs what takes the price of a fight, in a copy of a map. Until the fight is decided, or the player leaves it, the price is his:
 * if the host ends before, he has it back when it starts again.
 */
export function stake<T>(player: Player, map: number, copy: number | string, pay: () => T): T {
  const { id, saved, world } = player;
  const before = new Map(countsOf(saved, world.today).map(([path, count]) => [path.join(), count]));
  const taken: Reward[] = [];
  takings(world).now = taken;
  try {
    return pay();
  } finally {
    takings(world).now = undefined;
    const counts = countsOf(saved, world.today)
      .map(([path, count]): [string[], number] => [path, count - (before.get(path.join()) ?? 0)])
      .filter(([, by]) => by > 0);
    (stakes(world)[`${map}/${copy}`] ??= {})[id] = { day: world.today, taken, counts };
    player.changed();
  }
}

export function taken(world: World, item: number, num: number): void {
  takings(world).now?.push({ item, num });
}

/** A fight is decided, for all or for one of those who have paid for it. */
export function settle({ world, id, copy }: Pick<MapRoom, 'world' | 'id' | 'copy'>, player?: number): void {
  const room = `${id}/${copy}`;
  const paid = stakes(world)[room];
  if (!paid) return;
  if (player) delete paid[player];
  if (!player || !Object.keys(paid).length) delete stakes(world)[room];
  world.changed();
}

/** The host has ended in the middle of fights: their counts are as before, and what was taken is told to `give`. */
export function repay(world: World, give: (player: SavedPlayer, rewards: readonly Reward[]) => void): void {
  const all = stakes(world);
  for (const [room, paid = {}] of Object.entries(all)) {
    delete all[room];
    for (const [id, { day, taken: price, counts }] of Object.entries(paid)) {
      const player = world.file.withId(Number(id));
      if (!player) continue;
      if (day === world.today) for (const [path, by] of counts) lower(player, path, by);
      if (price.length) give(player, price);
      world.file.changed(player);
    }
  }
  world.changed();
}

const daysOf = ({ features }: SavedPlayer): Days | undefined => features.daily as Days | undefined;

/** All that is counted of a player's day, wherever a feature keeps it. */
function countsOf(player: SavedPlayer, today: number): [path: string[], count: number][] {
  const days = daysOf(player);
  return days?.day === today ? numbersIn(days.features) : [];
}

function numbersIn(value: unknown, path: string[] = []): [path: string[], count: number][] {
  if (typeof value === 'number') return [[path, value]];
  return value && typeof value === 'object' ? Object.entries(value).flatMap(([name, part]) => numbersIn(part, [...path, name])) : [];
}

function lower(player: SavedPlayer, path: readonly string[], by: number): void {
  let at = daysOf(player)?.features as Record<string, unknown> | undefined;
  for (const name of path.slice(0, -1)) at = at?.[name] as typeof at;
  const last = path.at(-1)!;
  if (at && typeof at[last] === 'number') at[last] = Math.max(0, at[last] - by);
}

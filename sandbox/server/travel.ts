import { doorRefusal, entryRefusal } from '#game/map/entryRefusal';
import { hasTrait } from '#game/map/mapKindTable';
import type { MapRoom } from './MapRoom';
import type { Player } from './Player';

const staysHere = 'Hãy rời khỏi nơi này trước';
export const noSuchMap = 'Bản đồ này chưa có trên máy chủ';

/** Whether only copies of a map exist: a player's, a team's, an event's. */
export const isCopyMap = (map: number): boolean => hasTrait('isCopyMap', map);

/** Why a player cannot go away now: whoever is in a fight that ends without him leaves it by its own way out, or when it is over. */
export const stayRefusal = ({ room }: Player): string | undefined => (room?.goesOn() ? staysHere : undefined);

/** Why nobody can go into a room: the map that all would share does not exist, only copies of it. */
export const roomRefusal = ({ copy, id }: MapRoom): string | undefined => (copy ? undefined : doorRefusal(id));

/** Why a player cannot go to a map by a way that is open to all: a flight, a link, a gate. */
export function travelRefusal(player: Player, map: number): string | undefined {
  const { level, room, world } = player;
  if (room?.id === map) return undefined;
  if (!world.hasMap(map)) return noSuchMap;
  return stayRefusal(player) ?? entryRefusal(map, level) ?? world.features.map((feature) => feature.bars?.(player, map)).find(Boolean);
}

import type { Layer, Part } from '#game/looks/SkinLogic';
import { StatusType } from '#game/status/StatusType';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { Player } from './Player';

/** Where a player's record has the look of each part, and what he wears when he has chosen none. */
const seenAs = { weapon: ['godarmsType', 0], wing: ['wingType', 0], fashion: ['clothesTypeId', 400] } as const;
const layers: readonly Layer[] = ['map', 'look', 'second', 'line'];

/** Puts a look of `skinunreal` on a player, in a layer; 0 takes it off. Everybody sees the uppermost. */
export function dress(player: Player, layer: Layer, part: Part, look: number): void {
  const worn = player.memory('worn', (): Record<string, number> => ({}));
  worn[`${layer} ${part}`] = look;
  const [column, plain] = seenAs[part];
  player.looks[column] = layers.map((one) => worn[`${one} ${part}`]).find(Boolean) ?? plain;
  player.showLooks();
}

/** `map`: the one that carries him on this map alone. */
const mountsOf = (player: SavedPlayer): { look: number; map: number } => memoryOf(player, 'mount', () => ({ look: 0, map: 0 }));
/** The mount that a player has chosen, in whichever window. */
export const chosenMount = ({ saved }: Pick<Player, 'saved'>): number => mountsOf(saved).look;
/** The one that comes when he mounts. */
export const mountHere = ({ saved }: Player): number => mountsOf(saved).map || chosenMount({ saved });
/** The one that carries him now, 0 on foot. */
export const carrierOf = (player: Player): number => Math.floor(player.statusValue(StatusType.mounted) / 100);

/** Whoever rides changes over, where it is this one that carries him. */
export function chooseMount(player: Player, look: number, layer: 'look' | 'map' = 'look'): void {
  mountsOf(player.saved)[layer] = look;
  player.changed();
  const mount = mountHere(player);
  if (player.hasStatus(StatusType.mounted) && carrierOf(player) !== mount) player.setStatus(StatusType.mounted, mount ? { value: 100 * mount } : undefined);
}

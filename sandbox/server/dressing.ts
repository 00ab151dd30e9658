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

const mountOf = (player: SavedPlayer): { look: number } => memoryOf(player, 'mount', () => ({ look: 0 }));
/** The mount that a player rides when he mounts, whichever window he chose it in. */
export const chosenMount = ({ saved }: Pick<Player, 'saved'>): number => mountOf(saved).look;

export function chooseMount(player: Player, look: number): void {
  mountOf(player.saved).look = look;
  player.changed();
  if (player.hasStatus(StatusType.mounted)) player.setStatus(StatusType.mounted, { value: 100 * look });
}

import { Commands } from '#game/net/Commands';
import { gemChange } from '#game/net/ItemRecords';
import { int64 } from '#game/net/record';
import { GemAct } from '#modules/forge/GemRecords';
import { type GemState, gemTypes, PLACES, type SetGem } from '#modules/forge/gems';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { Player } from './Player';

interface Gems extends GemState {
  set: Record<number, SetGem | undefined>;
  pack: Record<number, number>;
  masks: number[];
}

export const gemsOf = (player: SavedPlayer): Gems =>
  memoryOf(player, 'gemstones', () => ({ set: {}, pack: {}, masks: Array.from({ length: PLACES }, () => 0) }));

/** Changes how many loose gems there are; the player is told. */
export function changeGems(player: Player, id: number, by: number): void {
  const { pack } = gemsOf(player.saved);
  pack[id] = (pack[id] ?? 0) + by;
  player.changed();
  if (pack[id] > 0) return player.send(Commands.MSG_GEMSTONE, gemChange, { id, amount: pack[id], source: 0 }, by > 0 ? GemAct.add : GemAct.update);
  delete pack[id];
  player.send(Commands.MSG_GEMSTONE, int64, id, GemAct.drop);
}

/** Gems that come as items. */
export function addGems(player: Player, item: number, amount: number): void {
  const row = gemTypes.rows().find(({ showid }) => showid === item);
  if (row) changeGems(player, row.id, amount);
}

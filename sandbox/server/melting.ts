import { type MeltingRow, meltings, yieldOf } from '#modules/resolveequip/melting';
import type { Entry } from './Bag';
import { closedReason } from './functions';
import type { Player } from './Player';

/** What an item melts into; nothing for one that cannot be melted. */
export function meltedOf(player: Player, type: number, amount = 1): Entry[] {
  return yieldOf(player.world.rows<MeltingRow>(meltings.name)[player.bag.row(type)?.resolveid ?? 0], (id) => closedReason(player, id) === undefined).map(
    ({ item, num }) => [item, num * amount],
  );
}

import { type MeltingRow, meltings, yieldOf } from '#modules/resolveequip/melting';
import type { FunctionRow } from '../tables/distribute';
import type { Entry } from './Bag';
import type { Player } from './Player';

const BY_LEVEL = 1;

/** What an item melts into; nothing for one that cannot be melted. */
export function meltedOf(player: Player, type: number, amount = 1): Entry[] {
  const functions = player.world.rows<FunctionRow>('distribute');
  const isOpen = (id: number): boolean => functions[id]?.opentype !== BY_LEVEL || player.level >= functions[id].openparam;
  return yieldOf(player.world.rows<MeltingRow>(meltings.name)[player.bag.row(type)?.resolveid ?? 0], isOpen).map(({ item, num }) => [item, num * amount]);
}

import type { Entry } from './Bag';
import { closedReason } from './functions';
import type { Player } from './Player';
import { meltsInto } from './yields';

/** What an item melts into; nothing for one that cannot be melted. */
export const meltedOf = (player: Player, type: number, amount = 1): Entry[] =>
  meltsInto(player.world, player.bag.row(type)?.resolveid ?? 0, (id) => closedReason(player, id) === undefined).map(({ item, num }) => [item, num * amount]);

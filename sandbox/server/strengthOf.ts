import { ItemPosition } from '#game/items/ItemPosition';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { ItemRow } from '../tables/itemtype';
import type { LevelRow } from '../tables/levupexp';
import type { HeldItem } from './Bag';
import type { Strength } from './Fighter';
import type { World } from './World';

/** Attack, defence and life of a player, connected or not: from his level, from what he wears and from what features add. */
export function strengthOf(player: SavedPlayer, world: World): Strength {
  const level = world.rows<LevelRow>('levupexp')[player.attributes[PlayerAttrib.ATTRIB_LEV]];
  const sum = { atk: level?.atk ?? 1, def: level?.def ?? 0, life: level?.life ?? 1000 };
  const add = (more: Partial<Strength> | undefined): void => {
    sum.atk += more?.atk ?? 0;
    sum.def += more?.def ?? 0;
    sum.life += more?.life ?? 0;
  };
  const types = world.rows<ItemRow>('itemtype');
  const { items = [] } = (player.features.bag ?? {}) as { items?: HeldItem[] };
  for (const { type, position } of items) if (position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE) add(types[type]);
  for (const { strengthens } of world.features) add(strengthens?.(player, world));
  return sum;
}

import { gemTypes } from '#game/items/gemPlaces';
import { Commands } from '#game/net/Commands';
import { gemChange } from '#game/net/ItemRecords';
import { int64 } from '#game/net/record';
import { GemAct } from '#modules/forge/GemRecords';
import { type GemState, PLACES, type SetGem } from '#modules/forge/gems';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { Player } from './Player';
import type { World } from './World';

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

/** Gems of a page begin here: each rises with one like itself. */
const FIRST_OF_PAGES = 1_040_001;

/** The loose gems that raise a set one, none better than itself; none at all where they are not enough. Rows tell what each is worth. */
export function raisedWith(world: World, pack: Readonly<Record<number, number>>, gem: number): [id: number, amount: number][] {
  if (gem >= FIRST_OF_PAGES) return pack[gem] ? [[gem, 1]] : [];
  const rows = world.rows<{ synthesis: number }>('gemstonetype');
  if (!rows[gem + 1]) return [];
  const ofKind = Object.keys(pack).map(Number).filter((id) => id <= gem && Math.floor(id / 10_000) === Math.floor(gem / 10_000));
  let missing = rows[gem + 1].synthesis - rows[gem].synthesis;
  const price = ofKind.sort((a, b) => b - a).map((id): [number, number] => {
    const amount = Math.min(pack[id], Math.floor(missing / rows[id].synthesis));
    missing -= amount * rows[id].synthesis;
    return [id, amount];
  });
  // Where they do not come out even, one more of the least that is left pays for the rest, and for all that is lesser.
  if (missing > 0) {
    const last = price.findLastIndex(([id, amount]) => amount < pack[id]);
    if (last < 0) return [];
    price.length = last + 1;
    price[last][1] += 1;
  }
  return price.filter(([, amount]) => amount);
}

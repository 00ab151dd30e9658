import { EProperty } from '#game/data/attributes';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { LevelRow } from '../tables/levupexp';
import type { Strength } from './Fighter';
import type { World } from './World';

/** Attack, defence and life of a player, connected or not: from his level and from what features give him. */
export function strengthOf(player: SavedPlayer, world: World): Strength {
  const { today, players, file } = world;
  if (players.has(player.id)) return reckon(player, world);
  const known = file.derived(player, 'strength', () => ({ day: today, strength: reckon(player, world) }));
  // Some of it ends with its time.
  if (known.day !== today) Object.assign(known, { day: today, strength: reckon(player, world) });
  return known.strength;
}

function reckon(player: SavedPlayer, world: World): Strength {
  const level = world.rows<LevelRow>('levupexp')[player.attributes[PlayerAttrib.ATTRIB_LEV]];
  const sum = { atk: level?.atk ?? 1, def: level?.def ?? 0, life: level?.life ?? 1000 };
  const names = Object.keys(sum) as (keyof Strength)[];
  for (const { strengthens } of world.features) {
    for (const [type, value] of strengthens?.(player, world) ?? []) {
      const name = names.find((one) => one === EProperty[type]);
      if (name) sum[name] += value;
    }
  }
  for (const name of names) sum[name] = Math.floor(sum[name]);
  return sum;
}

import { EProperty } from '#game/data/attributes';
import type { Gain } from '#game/data/gains';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { LevelRow } from '../tables/levupexp';
import type { Strength } from './Fighter';
import type { Player } from './Player';
import type { World } from './World';

/** Some of what a player has ends with its time: who is here has lost it so soon, who is away by the next day. */
const endsWithinMs = 5000;

/** Attack, defence and life of a player, connected or not: from his level and from what features give him. In a crowd each blow asks for it. */
export function strengthOf(player: SavedPlayer, world: World): Strength {
  const { nowMs, players, file } = world;
  const reckoned = (): { atMs: number; strength: Strength } => ({ atMs: nowMs, strength: reckon(player, world) });
  const known = file.derived(player, 'strength', reckoned);
  const isOver = players.has(player.id) ? nowMs - known.atMs >= endsWithinMs : world.dayAt(known.atMs) !== world.today;
  if (isOver) Object.assign(known, reckoned());
  return known.strength;
}

/** The same for a player who is here, with what counts only where he stands. */
export function strengthHere(player: Player): Strength {
  const strength = { ...strengthOf(player.saved, player.world) };
  for (const { strengthensHere } of player.world.features) if (strengthensHere) add(strength, strengthensHere(player));
  return strength;
}

const isPart = (strength: Strength, name: string | undefined): name is keyof Strength => name !== undefined && name in strength;

function add(strength: Strength, gains: readonly Gain[]): void {
  for (const [type, value] of gains) {
    const name = EProperty[type];
    if (isPart(strength, name)) strength[name] += value;
  }
}

function reckon(player: SavedPlayer, world: World): Strength {
  const level = world.rows<LevelRow>('levupexp')[player.attributes[PlayerAttrib.ATTRIB_LEV]];
  const sum = { atk: level?.atk ?? 1, def: level?.def ?? 0, life: level?.life ?? 1000 };
  for (const { strengthens } of world.features) add(sum, strengthens?.(player, world) ?? []);
  const raised = world.features.flatMap(({ raises }) => raises?.(player) ?? []);
  for (const name of Object.keys(sum) as (keyof Strength)[]) sum[name] = Math.floor(sum[name] * (1 + raised.reduce((share, more) => share + (more[name] ?? 0), 0) / 100));
  return sum;
}

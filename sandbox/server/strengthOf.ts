import { EProperty } from '#game/data/attributes';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { LevelRow } from '../tables/levupexp';
import type { Strength } from './Fighter';
import type { Player } from './Player';
import type { World } from './World';

/** What a player is worth: what he fights with, and the combat power that his client shows him. */
interface Worth {
  strength: Strength;
  power: number;
}

/** Raised by hundredths of a percent, each by a type of its own. */
const raisedBy = [[P.PROPERTY_ATK, P.PROPERTY_ATK_PER], [P.PROPERTY_PHYDEF, P.PROPERTY_PHYDEF_PER], [P.PROPERTY_LIFE, P.PROPERTY_LIFE_PER]] as const;
/**
 * Some of what a player has ends with its time: who is here has lost it so soon, who is away by the next day. Nobody's turn is
 * with all the others'. What made-up players have lasts.
 */
const endsWithinMs = 5000;
const turnOf = ({ id }: SavedPlayer): number => (endsWithinMs * (1 + ((id * 0.618) % 1))) / 2;

/** Attack, defence and life of a player, connected or not: from his level and from what features give him. */
export const strengthOf = (player: SavedPlayer, world: World): Strength => worthOf(player, world).strength;

/** Combat power as his own client counts it. */
export const powerOf = (player: SavedPlayer, world: World): number => worthOf(player, world).power;

/** In a crowd each blow asks for it. */
function worthOf(player: SavedPlayer, world: World): Worth {
  const { nowMs, players, file } = world;
  const reckoned = (): Worth & { atMs: number } => ({ atMs: nowMs, ...reckon(player, world) });
  const known = file.derived(player, 'strength', reckoned);
  const isOver = players.has(player.id) ? nowMs - known.atMs >= turnOf(player) : player.account && world.dayAt(known.atMs) !== world.today;
  if (isOver) Object.assign(known, reckoned());
  return known;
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

function reckon(player: SavedPlayer, world: World): Worth {
  const level: Partial<LevelRow> | undefined = world.rows<LevelRow>('levupexp')[player.attributes[PlayerAttrib.ATTRIB_LEV]];
  const sums = new Map<number, number>();
  const sum = (type: number): number => sums.get(type) ?? 0;
  const gains = [gainsOf(level ?? { atk: 1, life: 1000 }), ...world.features.map(({ strengthens }) => strengthens?.(player, world) ?? [])];
  for (const [type, value] of gains.flat()) sums.set(type, sum(type) + value);
  for (const [type, percent] of raisedBy) {
    const base = sum(type);
    // What each feature adds is rounded alone, as his own client does it.
    for (const list of gains) sums.set(type, sum(type) + Math.floor(base * list.reduce((share, [kind, value]) => (kind === percent ? share + value : share), 0) * 0.0001));
  }

  let power = sum(P.PROPERTY_FIGHTPOWER) + sum(P.PROPERTY_FIGHTPOWER_ONLY);
  for (const [type, value] of sums) power += (value * FightPowerConst.getFactor(type)) / 10_000;

  const strength = { atk: sum(P.PROPERTY_ATK), def: sum(P.PROPERTY_PHYDEF), life: sum(P.PROPERTY_LIFE) };
  const raised = world.features.flatMap(({ raises }) => raises?.(player) ?? []);
  for (const name of Object.keys(strength) as (keyof Strength)[]) strength[name] = Math.floor(strength[name] * (1 + raised.reduce((share, more) => share + (more[name] ?? 0), 0) / 100));
  return { strength, power: Math.floor(power) };
}

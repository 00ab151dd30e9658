import { assign } from '#engine/assign';
import { FightPowerConst } from '#game/data/FightPowerConst';
import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { isKind } from '#game/map/mapKindTable';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { LevelRow } from '../tables/levupexp';
import type { Strength } from './Fighter';
import type { World } from './World';

/** What a player is worth: what he fights with, and the combat power that his client shows him. */
interface Worth {
  strength: Strength;
  power: number;
}

/** The same before anything raises all that he has; and on the mountain-sea maps, once somebody asks for it. */
interface Known extends Worth {
  atMs: number;
  own: Strength;
  /** All that features give him, by their types. */
  sums: ReadonlyMap<number, number>;
  inMountainSea?: Worth | undefined;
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

/** One who is made up as a match for somebody keeps his own way of fighting, but is as strong: few are made up, and the nearest may be thrice as strong. */
export function strengthLike(model: SavedPlayer, one: SavedPlayer, world: World): Strength {
  const times = powerOf(model, world) / powerOf(one, world);
  const { atk, def, life } = strengthOf(one, world);
  return { atk: Math.round(atk * times), def: Math.round(def * times), life: Math.round(life * times) };
}

/** Combat power as his own client counts it. */
export const powerOf = (player: SavedPlayer, world: World): number => worthOf(player, world).power;

/** All that features give him, by the types of attributes: blows ask for those beside attack, defence and life. */
export const attributesOf = (player: SavedPlayer, world: World): ReadonlyMap<number, number> => worthOf(player, world).sums;

/** In a crowd each blow asks for it. */
function worthOf(player: SavedPlayer, world: World): Known {
  const { nowMs, players, file } = world;
  const reckoned = (): Known => ({ atMs: nowMs, inMountainSea: undefined, ...reckon(player, world) });
  const known = file.derived(player, 'strength', reckoned);
  const isOver = players.has(player.id) ? nowMs - known.atMs >= turnOf(player) : player.account && world.dayAt(known.atMs) !== world.today;
  if (isOver) assign(known, reckoned());
  return known;
}

/** The same on a map: in the mountain sea little of his own strength counts. */
export const strengthOn = (map: number, player: SavedPlayer, world: World): Strength =>
  (isKind('isInshanhai', map) ? worthInMountainSea(player, world) : worthOf(player, world)).strength;

export const powerInMountainSea = (player: SavedPlayer, world: World): number => worthInMountainSea(player, world).power;

/** What he is worth on a map. */
export const powerOn = (map: number, player: SavedPlayer, world: World): number =>
  (isKind('isInshanhai', map) ? powerInMountainSea(player, world) : powerOf(player, world));

function worthInMountainSea(player: SavedPlayer, world: World): Worth {
  const known = worthOf(player, world);
  return (known.inMountainSea ??= reckonThere(player, world, known));
}

/** A thousandth of his own strength counts there, and all that is of the mountain sea, both raised by shares of their own. */
function reckonThere(player: SavedPlayer, world: World, { own, power }: Known): Worth {
  const there = world.features.flatMap(({ strengthensInMountainSea }) => strengthensInMountainSea?.(player, world) ?? []);
  const sums = sumOf(there.flatMap(({ gains }) => gains));
  const share = (of: 'own' | 'there'): number => 1 + there.reduce((sum, { raises }) => sum + (raises?.[of] ?? 0), 0) / 10_000;
  const [mine, its] = [share('own'), share('there')];
  const counted = (value: number, gained: number): number => Math.floor((value * mine) / 1000 + gained * its);
  const sum = (type: number): number => sums.get(type) ?? 0;
  const strength = { atk: counted(own.atk, sum(P.PROPERTY_ATK)), def: counted(own.def, sum(P.PROPERTY_PHYDEF)), life: counted(own.life, sum(P.PROPERTY_LIFE)) };
  return { strength: raised(player, world, strength), power: counted(power, weighed(sums)) };
}

function reckon(player: SavedPlayer, world: World): Pick<Known, 'strength' | 'power' | 'own' | 'sums'> {
  const level: Partial<LevelRow> | undefined = world.rows<LevelRow>('levupexp')[player.attributes[PlayerAttrib.ATTRIB_LEV]];
  const gains = [gainsOf(level ?? { atk: 1, life: 1000 })];
  for (const { strengthens } of world.features) {
    const given = strengthens?.(player, world);
    if (given?.length) gains.push(given);
  }
  const sums = sumOf(gains.flat());
  const sum = (type: number): number => sums.get(type) ?? 0;
  for (const [type, percent] of raisedBy) {
    const base = sum(type);
    // What each feature adds is rounded alone, as his own client does it.
    for (const list of gains)
      sums.set(type, sum(type) + Math.floor(base * list.reduce((share, [kind, value]) => (kind === percent ? share + value : share), 0) * 0.0001));
  }
  const own = { atk: sum(P.PROPERTY_ATK), def: sum(P.PROPERTY_PHYDEF), life: sum(P.PROPERTY_LIFE) };
  return { own, sums, strength: raised(player, world, own), power: Math.floor(weighed(sums)) };
}

function sumOf(gains: readonly Gain[]): Map<number, number> {
  const sums = new Map<number, number>();
  for (const [type, value] of gains) sums.set(type, (sums.get(type) ?? 0) + value);
  return sums;
}

function weighed(sums: ReadonlyMap<number, number>): number {
  let power = (sums.get(P.PROPERTY_FIGHTPOWER) ?? 0) + (sums.get(P.PROPERTY_FIGHTPOWER_ONLY) ?? 0);
  for (const [type, value] of sums) power += (value * FightPowerConst.getFactor(type)) / 10_000;
  return power;
}

/** With what raises all that a player has. */
function raised(player: SavedPlayer, world: World, strength: Strength): Strength {
  const all = { ...strength };
  const shares = world.features.flatMap(({ raises }) => raises?.(player) ?? []);
  for (const name of Object.keys(all) as (keyof Strength)[])
    all[name] = Math.floor(all[name] * (1 + shares.reduce((share, more) => share + (more[name] ?? 0), 0) / 100));
  return all;
}

import { campAt } from '#game/map/mapKindTable';
import { ActionId } from '#game/net/ActionId';
import { ActorKind } from '#game/net/WorldRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { mainCity } from '../maps';
import { chance } from './chance';
import type { Fighter } from './Fighter';
import type { Player } from './Player';

/** An investiture hero walks beside the player: its value is his number. What he strikes with is seen as a blow of his own, numbered behind it. */
export const heroStatus = 793;
export const heroBlow = 6050;

/** The status of whoever can neither walk nor strike for a moment. */
export const stunned = 3;
export const frozen = 4;
/** Has attacked somebody innocent a moment ago. */
export const guilty = 12;

/**
 * Whom a blow may hurt. Players fight monsters; of one kind fight those whom a team or a master sets apart, and players whom
 * the attacker's PK mode gives him.
 */
export function mayHurt(attacker: Fighter, victim: Fighter): boolean {
  const { master } = attacker;
  if (
    !victim.isAlive ||
    isSheltered(victim) ||
    attacker.room?.spares?.(master, victim.master) ||
    master === victim.master ||
    (attacker.team && attacker.team === victim.team)
  )
    return false;
  if (master.kind !== victim.master.kind || attacker.team !== victim.team) return true;
  return isPlayer(master) && isPlayer(victim.master) && mayDuel(master, victim.master);
}

/** What the walk grid says of ground that is safe for everybody. A camp's own is safe for those of it. */
const HAVEN = 9;

function isSheltered({ column, room, row, team }: Fighter): boolean {
  if (!room) return false;
  const ground = room.region(column, row);
  return ground === HAVEN || (team > 0 && campAt(room.id, ground) === team);
}

export const isPlayer = (fighter: Fighter): fighter is Player => fighter.kind === ActorKind.player && 'peer' in fighter;

/** 1 peace, 2 sinners, 3 not the own guild, 4 camps, 5 everybody. `own`: the one that he has chosen, while a map gives him another. */
export const pkMode = (player: Player): { mode: number; own?: number } => player.memory('pk', () => ({ mode: 1 }));

export const isAtPeace = (player: Player): boolean => pkMode(player).mode === 1;

export function setPkMode(player: Player, mode: number): void {
  pkMode(player).mode = mode;
  player.changed();
  player.answer(ActionId.changePkMode, [mode]);
}

/** He fights by a map's rules until he leaves it. */
export function lendPkMode(player: Player, mode: number): void {
  const kept = pkMode(player);
  kept.own ??= kept.mode;
  setPkMode(player, mode);
}

/** Where a map has given him another mode, he has his own one back. */
export function returnPkMode(player: Player): void {
  const kept = pkMode(player);
  const { own } = kept;
  if (own === undefined) return;
  delete kept.own;
  setPkMode(player, own);
}

export const isSinner = (player: Player): boolean => player.hasStatus(guilty) || player.attribute(PlayerAttrib.ATTRIB_PK_VALUE) > 0;

function mayDuel(attacker: Player, victim: Player): boolean {
  const { looks: own } = attacker;
  const { looks: his } = victim;
  if (attacker.room?.facts.id === mainCity || (own.teamID && own.teamID === his.teamID)) return false;
  switch (pkMode(attacker).mode) {
    case 1: return false;
    case 2: return isSinner(victim);
    case 3: return !own.idgang || own.idgang !== his.idgang;
    default: return true;
  }
}

/** What a blow takes from a victim; `percent` tells how hard the attacker strikes, `more` what no armour stops. */
export function damageOf(attacker: Fighter, victim: Fighter, percent = 100, more = 0): number {
  const ascends = chance((attacker.passive('ascends') - victim.passive('grounds')) / 100) ? 2 : 1;
  const strike = (ascends * attacker.strength.atk * percent * (100 + attacker.passive('strikes'))) / 10_000;
  const isPierced = happens(attacker, 'pierces');
  const armour = isPierced ? 0 : (victim.strength.def * (100 + victim.passive('armour'))) / 100;
  // Whatever armour it meets, a third of a blow gets through.
  const plain = happens(victim, 'dodges') ? 1 : Math.max(strike / 3, strike - armour / 2) + (strike * attacker.passive('sears')) / 100 + more;
  const taken =
    (plain * (0.9 + Math.random() * 0.2) * Math.max(MOST_GUARDED, 100 - victim.passive('guards') - (isPierced ? victim.passive('plates') : 0))) / 100 -
    victim.passive('softens');
  const isDuel = attacker.master.kind === victim.master.kind && victim.master.kind === ActorKind.player;
  return Math.max(1, Math.round(Math.min(isDuel ? taken / DUEL : taken, victim.mostFrom(attacker.master))));
}

/** Between players a blow takes so many times less: equals have time to decide something. */
const DUEL = 5;

/** Skills leave at least so many percent of a blow. */
const MOST_GUARDED = 20;

const happens = (fighter: Fighter, name: 'pierces' | 'dodges'): boolean => {
  const share = fighter.passive(name);
  return share > 0 && chance(share / 100);
};

export const isWithin = (a: Place, b: Place, nodes: number): boolean => Math.hypot(a.column - b.column, a.row - b.row) <= nodes;

interface Place {
  column: number;
  row: number;
}

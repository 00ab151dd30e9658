import { ActorKind } from '#game/net/WorldRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { mainCity } from '../maps';
import type { Fighter } from './Fighter';
import type { Player } from './Player';

/** The status of whoever can neither walk nor strike for a moment. */
export const stunned = 3;
/** Has attacked somebody innocent a moment ago. */
export const guilty = 12;

/** Whom a blow may hurt: players hurt monsters, monsters players, and players each other as their PK mode allows. */
export function mayHurt(attacker: Fighter, victim: Fighter): boolean {
  if (!victim.isAlive || attacker === victim) return false;
  if (attacker.kind !== victim.kind) return true;
  return attacker.kind === ActorKind.player && 'saved' in attacker && 'saved' in victim && mayDuel(attacker as Player, victim as Player);
}

/** 1 peace, 2 sinners, 3 not the own guild, 4 camps, 5 everybody. */
export const pkMode = (player: Player): { mode: number } => player.memory('pk', () => ({ mode: 1 }));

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

/** What a blow takes from a victim; `percent` tells how hard the attacker strikes. */
export function damageOf(attacker: Fighter, victim: Fighter, percent = 100): number {
  const plain = (attacker.strength.atk * percent) / 100 - victim.strength.def / 2;
  return Math.max(1, Math.round(plain * (0.9 + Math.random() * 0.2)));
}

export const isWithin = (a: Place, b: Place, nodes: number): boolean => Math.hypot(a.column - b.column, a.row - b.row) <= nodes;

interface Place {
  column: number;
  row: number;
}

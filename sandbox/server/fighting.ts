import type { Fighter } from './Fighter';

/** Whom a blow may hurt. Players fight monsters; of one kind fight only those whom a team or a master sets apart. */
export function mayHurt(attacker: Fighter, victim: Fighter): boolean {
  if (!victim.isAlive || attacker.master === victim.master || (attacker.team && attacker.team === victim.team)) return false;
  return attacker.master.kind !== victim.master.kind || attacker.team !== victim.team;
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

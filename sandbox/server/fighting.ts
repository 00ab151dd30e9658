import type { Fighter } from './Fighter';

/** Whom a blow may hurt: players hurt monsters, and monsters players. */
export function mayHurt(attacker: Fighter, victim: Fighter): boolean {
  return victim.isAlive && attacker.kind !== victim.kind;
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

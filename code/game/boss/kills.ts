import { listOf } from '#engine/counts';

/** Flags that stand in one number. */
const FLAGS = 30;

/** Whether the flag at a place, from 0, is set in a row of numbers. */
export const hasFlag = (numbers: readonly number[], place: number): boolean =>
  place >= 0 && (((numbers[Math.floor(place / FLAGS)] ?? 0) >> (place % FLAGS)) & 1) === 1;

/** The numbers for so many of such flags. */
export function flagsOf(places: readonly number[], count: number): number[] {
  const numbers = listOf(count, () => 0);
  for (const place of places) numbers[Math.floor(place / FLAGS)] |= 1 << (place % FLAGS);
  return numbers;
}

/** Who was the first to beat a boss. */
export interface Killer {
  /** 0 for nobody. */
  id: number;
  name: string;
}

/** "boss-killer-name"; names may hold any sign. */
export function killOf(text: string): { boss: number; killer: Killer } | undefined {
  const [, boss, id, name] = /^(\d+)-(\d+)-(.*)$/s.exec(text) ?? [];
  return boss === undefined ? undefined : { boss: Number(boss), killer: { id: Number(id), name } };
}

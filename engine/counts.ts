/** Nothing in the game is counted further. A packet or a table that says more would stop it, and take all memory. */
const MOST = 10_000;

/** So many things, made one by one. The number may have come from outside: this makes all such lists. */
export function listOf<T>(count: number, make: (at: number) => T): T[] {
  const list: T[] = [];
  const end = Math.min(Math.floor(count), MOST);
  for (let at = 0; at < end; at++) list.push(make(at));
  return list;
}

/** The numbers from one to another, both included; none where the last is smaller. */
export const numbersFrom = (first: number, last: number): number[] => listOf(last - first + 1, (at) => first + at);

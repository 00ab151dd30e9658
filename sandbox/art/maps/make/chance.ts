/** Numbers from 0 up to 1, the same on every machine and every visit; and what is drawn with them. */
export interface Chance {
  (): number;
  range(low: number, high: number): number;
  /** A whole number; both ends are among them. */
  int(low: number, high: number): number;
  pick<T>(list: readonly T[]): T;
  sign(): -1 | 1;
}

/** Chance that depends on a text or number only. */
export function chance(seed: string | number): Chance {
  let state = hash(String(seed));
  const next = (): number => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  const range = (low: number, high: number): number => low + (high - low) * next();
  return Object.assign(next, {
    range,
    int: (low: number, high: number) => Math.floor(range(low, high + 1)),
    pick: <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)],
    sign: () => (next() < 0.5 ? -1 : 1) as -1 | 1,
  });
}

function hash(text: string): number {
  let sum = 2166136261;
  for (let i = 0; i < text.length; i++) sum = Math.imul(sum ^ text.charCodeAt(i), 16777619);
  sum ^= sum >>> 15;
  sum = Math.imul(sum, 0x2c1b3c6d);
  sum ^= sum >>> 12;
  return sum >>> 0;
}

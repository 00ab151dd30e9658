/** True in `share` of all cases. */
export const chance = (share: number): boolean => Math.random() < share;

/** A number from 0 to below `count`. */
export const anyBelow = (count: number): number => Math.floor(Math.random() * count);

export const oneOf = <T>(list: readonly T[]): T => list[anyBelow(list.length)];

/** The same things in any order. */
export function anyOrder<T>(list: readonly T[]): T[] {
  const rest = [...list];
  return list.map(() => rest.splice(anyBelow(rest.length), 1)[0]);
}

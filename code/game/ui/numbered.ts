/** The member of a screen that goes by a name of which only the layout knows. */
export const named = <T>(page: object, name: string): T => (page as Record<string, T>)[name];

/** The members of a screen that are numbered from 1. */
export function numbered<T>(page: object, name: string): T[] {
  const members = page as Record<string, T | undefined>;
  const found: T[] = [];
  for (let n = 1; members[`${name}${n}`]; n++) found.push(members[`${name}${n}`]!);
  return found;
}

/** Characters that no role name may hold. */
const FORBIDDEN = /[;$\-_.+!*(),/?:@=&<>"#%{}|\\^~[\]']/;

/** Longest name, in UTF-16 units: what the refusal tells the player, and little enough for the 64 bytes of a name. */
export const LONGEST_NAME = 18;

export interface NameLists {
  first: { male: readonly string[]; female: readonly string[] };
  last: readonly string[];
  other: readonly string[];
}

export type NameFault = 'empty' | 'character' | 'length' | 'word';

/** What keeps a name from being used, or null. The publisher's own check comes after this one. */
export function nameFault(name: string, hasForbiddenWord: (text: string) => boolean): NameFault | null {
  // Blanks alone show as nothing over a head.
  if (name.trim() === '') return 'empty';
  if (FORBIDDEN.test(name)) return 'character';
  if (name.length > LONGEST_NAME) return 'length';
  return hasForbiddenWord(name) ? 'word' : null;
}

/** Nine times in ten a family and a given name, else a whole one. Sex 1 is the male figure. */
export function randomName(lists: NameLists, sex: number, random: () => number = Math.random): string {
  const pick = (names: readonly string[]) => names[Math.floor(random() * names.length)] ?? '';
  if (random() >= 0.9) return pick(lists.other);
  return pick(lists.last) + pick(sex === 1 ? lists.first.male : lists.first.female);
}

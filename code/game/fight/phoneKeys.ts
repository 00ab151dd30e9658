/** Key slots with a button of their own on phones, the attack's first. */
const own = [7, 8, 9, 10, 11, 13] as const;
/** The last button stands for all others: for the first of them that holds a skill. */
export const shared = [12, 0, 1, 2, 3, 4, 5, 6] as const;

/** The key slots that a phone's seven buttons cast, by the skills on all keys. */
export function buttonSlots(skills: readonly number[]): readonly number[] {
  return [...own, shared.find((slot) => skills[slot]) ?? shared[0]];
}

import type { Gain } from '#game/data/gains';
import { maybeNum, maybeText, num, table } from '#game/data/table';

/** Sets of worn pieces: up to four attributes and two skills each. */
export const suits = table('reelsuit', {
  id: num,
  /** Item type ids with "-" between them: all of its pieces, or the first and the last. */
  part: maybeText,
  attrb1_1: maybeNum, num1_1: maybeNum,
  attrb1_2: maybeNum, num1_2: maybeNum,
  attrb1_3: maybeNum, num1_3: maybeNum,
  attrb1_4: maybeNum, num1_4: maybeNum,
  /** What a whole set of mount gear adds; its last number also raises the skill that all mounts have together. */
  attrb2_1: maybeNum, num2_1: maybeNum, attrb2_2: maybeNum, num2_2: maybeNum, attrb2_3: maybeNum, num2_3: maybeNum,
  magic1_1: maybeNum, magic1_2: maybeNum,
  name: maybeText,
  /** What its grade is called. */
  uplevname: maybeText,
  magic2_1: maybeNum, magic3_1: maybeNum,
  /** The set's skill is told with its pieces. */
  showskill: maybeNum,
  /** Bit n - 1: n pieces give the next skill. */
  flag: maybeNum,
});

/**
 * What so many pieces of a set bring: as much as the weakest of the best ones. `sets` names the set of each worn piece, 0 for none.
 * A row has two bonuses, for fewer pieces and for all, of up to four attributes each: most sets count three.
 */
export function setGains(sets: readonly number[], need: number, bonus: 1 | 2 = 1, counts = 3): Gain[] {
  const row = suits.row([...sets].sort((a, b) => b - a)[need - 1] ?? 0) as Readonly<Record<string, number | undefined>> | undefined;
  if (!row) return [];
  return [1, 2, 3, 4].slice(0, counts).flatMap((n) => {
    const [type, value = 0] = [row[`attrb${bonus}_${n}`], row[`num${bonus}_${n}`]];
    return type && value > 0 ? [[type, value] as const] : [];
  });
}

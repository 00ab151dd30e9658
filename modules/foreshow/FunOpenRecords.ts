import { int32, list, uint8 } from '#game/net/record';

/** Requests and answers of `MSG_FUNOPEN`; `award` names an entry. */
export const FunOpenAct = { query: 1, award: 2 } as const;

/** Answer 1: the entries whose award was taken, thirty to a word, the first in its lowest bit. */
export const awardWords = list(uint8, int32);

const WORD = 30;
/** More than a list of them can tell. */
const TOO_MANY = 256;

/** Where an entry's bit lies; entries count from 1. */
export const bitOf = (entry: number): readonly [word: number, bit: number] => [Math.floor((entry - 1) / WORD), 1 << ((entry - 1) % WORD)];

export function isSet(words: readonly number[], entry: number): boolean {
  const [word, bit] = bitOf(entry);
  return Boolean((words[word] ?? 0) & bit);
}

export function set(words: number[], entry: number): void {
  const [word, bit] = bitOf(entry);
  if (!(word >= 0 && word < TOO_MANY)) return;
  while (words.length <= word) words.push(0);
  words[word] |= bit;
}

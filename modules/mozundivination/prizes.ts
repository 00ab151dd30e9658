import { maybeNum, maybeText, num, table } from '#game/data/table';
import { numbers } from '#game/data/numbers';

/** What the demon lord's divination brings, and in how many of a hundred draws. */
export const divinationPrizes = table('mozundivination', { id: num, item: num, num: maybeNum, rate: maybeText });
/** Pays for one draw; each that is missing costs so many KNB, and brings so much EXP. */
export const divination = { key: numbers.runes.item, knb: 50, exp: 999, period: 100, winners: 103 } as const;

import { maybeNum, maybeText, num, table } from './table';

/** What each level of the role gives, the experience to the next, the item that brings it, `itemexp` each, and what a unit of it is worth among prizes. */
export const levels = table('levupexp', { id: num, level: maybeNum, exp: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, item: maybeNum, itemexp: maybeNum, standardexp: maybeNum });

/** Each VIP level's award and attributes. */
export const vipLevels = table('vipprize', { id: num, prizeitem: maybeText });

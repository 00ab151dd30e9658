import type { Rows } from './Tables';

/** A bag of silver: what is in it goes into the purse. */
export const silverBag = 980_000_201;

/** What turns into something else when it is picked up, and needs no room. */
export const rows: Rows = { [silverBag]: { id: silverBag } };

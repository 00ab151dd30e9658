import type { Rows } from './Tables';

/** Silver as an item, where it lies on the ground and among prizes: it goes into the purse. */
export const silverItem = 980_000_201;

/** What turns into something else when it is picked up, and needs no room. */
export const rows: Rows = { [silverItem]: { id: silverItem } };

import type { Rows } from './Tables';

/** God beasts by model, and the monster whose name and figure they share. */
export const rows: Rows<{ id: number; monsterid: number }> = Object.fromEntries([20001, 20002, 20005, 20009, 20010].map((monsterid, i) => [i + 1, { id: i + 1, monsterid }]));

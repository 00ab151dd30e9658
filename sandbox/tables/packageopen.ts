import type { Rows } from './Tables';

/** Keys that open the next seven cells: of the pack (1) and of the storage (2). */
export const rows: Rows = { 1: { id: 1, neednum: 7 }, 2: { id: 2, neednum: 7 } };

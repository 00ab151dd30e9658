import type { Rows } from './Tables';

/** Levels of the realms, three to each. */
export interface RealmRow {
  id: number;
  /** The realm's picture. */
  realm: number;
}

const realms = 10;

export const rows: Rows<RealmRow> = Object.fromEntries(
  Array.from({ length: 3 * realms }, (_, i) => [i + 1, { id: i + 1, realm: Math.floor(i / 3) + 1 }]),
);

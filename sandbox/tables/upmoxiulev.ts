import type { realms } from '#game/actors/actorTables';
import type { RowFor, Rows } from './Tables';

const count = 10;

/** Levels of the realms, three to each. */
export const rows: Rows<RowFor<typeof realms> & { id: number }> = Object.fromEntries(
  Array.from({ length: 3 * count }, (_, i) => [i + 1, { id: i + 1, realm: Math.floor(i / 3) + 1 }]),
);

import { ordinaryKinds, type pellets } from '#game/looks/grades';
import type { RowFor, Rows } from './Tables';

/** What common and god pellets of the looks add, as their tips tell. */
export const rows: Rows<RowFor<typeof pellets>> = Object.fromEntries(ordinaryKinds.flatMap(({ id: kind }) => [
  { id: 10 * kind + 1, atk: 300, def: 300, life: 3000 },
  { id: 10 * kind + 2, atk: 1500, def: 1500, life: 15_000, charact: 100 },
]).map((row) => [row.id, row]));

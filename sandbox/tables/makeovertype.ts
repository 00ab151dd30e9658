import type { makeovertype } from '#game/actors/actorTables';
import { CORE_RANKS, skillsAt, turned } from '../spirits';
import type { RowFor, Rows } from './Tables';

/** What roles turn into: spirits by 10 x the place of the core + its rank. */
export const rows: Rows<RowFor<typeof makeovertype>> = Object.fromEntries(turned.flatMap(({ id: core, shape, skills }) => Array.from({ length: CORE_RANKS }, (_, i) => {
  const id = 10 * core + i + 1;
  return [id, { id, shape, scale: 1.25, ...Object.fromEntries(skills.slice(0, skillsAt(i + 1)).map((type, n) => [`magic${n + 1}`, 1000 * type + 1])) }];
})));

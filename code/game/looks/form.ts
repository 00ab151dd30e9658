import { makeovertype, monstertype } from '#game/actors/actorTables';
import type { StatusCell } from '#game/status/StatusCell';

/**
 * A figure that roles turn into for as long as they carry a status. Each stands in a file of its own in `forms/` and is found there
 * by itself:
 *
 *     export const form: Form = { statuses: [317], order: 4, model: () => 80350 };
 */
export interface Form {
  statuses: readonly number[];
  /** Of several the highest shows; when it ends, the next one comes back. */
  order: number;
  /** Its model, of people and monsters, by the status that brings it. */
  model(status: StatusCell): number | undefined;
  /** Its size; else that of a role. */
  scale?(status: StatusCell): number | undefined;
}

/** The model of a row of `makeovertype`, which names a monster. */
export const shapeOf = (id: number): number | undefined => monstertype.row(makeovertype.row(id)?.shape ?? 0)?.rid;

import type { simulator } from '#game/actors/actorTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField } from '../maps';
import type { RowFor, Rows } from './Tables';

/** Monsters of the client's own: a few tame foxes where the field begins, for the first fights. */
export function rows(maps: MapFacts[]): Rows<RowFor<typeof simulator>> {
  const field = maps.find(({ id }) => id === firstField);
  if (!field) return {};
  return { 1: { id: 1, mapid: firstField, monster: 20_001, x: field.spawn.column + 6, y: field.spawn.row, count: 5, radius: 6 } };
}

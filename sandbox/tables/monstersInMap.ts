import type { MonsterInMapRow } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField } from '../maps';
import type { Rows } from './Tables';

/** A camp of monsters, with what the server sets it up by. */
export interface Camp extends MonsterInMapRow {
  /** How far they stray, in nodes. */
  radius: number;
  count: number;
}

export function rows(maps: MapFacts[]): Rows<Camp[]> {
  const field = maps.find(({ id }) => id === firstField);
  // The further from the gate, the stronger; the last camp is the dragon's.
  const away = ({ column, row }: { column: number; row: number }): number => Math.hypot(column - field!.spawn.column, row - field!.spawn.row);
  const camps = [...(field?.camps ?? [])].sort((a, b) => away(a) - away(b));
  return {
    [firstField]: camps.map(({ column, row, radius }, i) => {
      const isLast = i === camps.length - 1;
      return { monster: isLast ? 20_010 : 20_001 + Math.min(8, i), mapid: firstField, x: column, y: row, radius: isLast ? 2 : radius, count: isLast ? 1 : 6 };
    }),
  };
}

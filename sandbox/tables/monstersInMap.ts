import type { MonsterInMapRow } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField, groundOf } from '../maps';
import type { Rows } from './Tables';

/** A camp of monsters, with what the server sets it up by. */
export interface Camp extends MonsterInMapRow {
  /** How far they stray, in nodes. */
  radius: number;
  count: number;
}

const fieldBosses = 31_001;

export function rows(maps: MapFacts[]): Rows<Camp[]> {
  // The further from the gate, the stronger; the last camp is the dragon's.
  const camps = campsOf(maps, firstField);
  // Elsewhere it lies near the entrance.
  const [lair] = campsOf(maps, groundOf(fieldBosses));
  return {
    [fieldBosses]: [{ monster: 20_010, mapid: fieldBosses, x: lair.column, y: lair.row, radius: 2, count: 1 }],
    [firstField]: camps.map(({ column, row, radius }, i) => {
      const isLast = i === camps.length - 1;
      return { monster: isLast ? 20_010 : 20_001 + Math.min(8, i), mapid: firstField, x: column, y: row, radius: isLast ? 2 : radius, count: isLast ? 1 : 6 };
    }),
  };
}

/** The nearest to the entrance first. */
function campsOf(maps: MapFacts[], ground: number): MapFacts['camps'] {
  const { camps, spawn } = maps.find(({ id }) => id === ground)!;
  const away = ({ column, row }: { column: number; row: number }): number => Math.hypot(column - spawn.column, row - spawn.row);
  return [...camps].sort((a, b) => away(a) - away(b));
}

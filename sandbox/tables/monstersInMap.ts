import type { MonsterInMapRow } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField, groundOf } from '../maps';
import { firstBosses } from './monstertype.bosses';
import type { Rows } from './Tables';

/** A camp of monsters, with what the server sets it up by. */
export interface Camp extends MonsterInMapRow {
  /** How far they stray, in nodes. */
  radius: number;
  /** None where a boss of `configboss` stands, which sees to itself. */
  count: number;
}

export function rows(maps: MapFacts[]): Rows<Camp[]> {
  // The further from the gate, the stronger; the last camp is the dragon's.
  const camps = campsOf(maps, firstField);
  return {
    [firstField]: [...camps.map(({ column, row, radius }, i) => {
      const isLast = i === camps.length - 1;
      return { monster: isLast ? 20_010 : 20_001 + Math.min(8, i), mapid: firstField, x: column, y: row, radius: isLast ? 2 : radius, count: isLast ? 0 : 6 };
    }), ...firstBosses.map((one) => ({ ...one, mapid: firstField, radius: 3, count: 1 }))],
  };
}

/** Those that can be reached on foot, the nearest to the entrance first. */
export function campsOf(maps: MapFacts[], map: number): MapFacts['camps'] {
  const { camps, spawn } = maps.find(({ id }) => id === groundOf(map))!;
  const away = ({ column, row }: { column: number; row: number }): number => Math.hypot(column - spawn.column, row - spawn.row);
  return camps.filter(({ region }) => region === spawn.region).sort((a, b) => away(a) - away(b));
}

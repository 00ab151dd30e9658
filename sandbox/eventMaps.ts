import type { MapFacts } from './art/maps/makeMap';
import { groundOf } from './maps';
import type { MonsterRow } from './tables/monstertype';
import type { Rows } from './tables/Tables';

/** A monster for the camp of an event's map: the first one is the nearest to the entrance. */
type Stand = readonly [map: number, camp: number, monster: MonsterRow];

/** Rows of monsters that stand in the camps of their maps, where players are led to them. */
export function standing(grounds: MapFacts[], all: readonly Stand[]): Rows<MonsterRow> {
  return Object.fromEntries(all.map(([map, camp, monster]) => {
    const { camps, spawn } = grounds.find(({ id }) => id === groundOf(map))!;
    const away = ({ column, row }: { column: number; row: number }): number => Math.hypot(column - spawn.column, row - spawn.row);
    const open = camps.filter(({ region }) => region === spawn.region).sort((a, b) => away(a) - away(b));
    const { column, row } = open[camp % open.length];
    return [monster.id, { ...monster, mapid: map, posx: column, posy: row }];
  }));
}

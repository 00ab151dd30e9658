import { MonsterSort } from '#game/story/MonsterSort';
import { firstField, firstMap } from '../maps';
import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/** What grows or stands on a map to be gathered: around which node, how far about, and how much of it. */
export interface PlantRow extends MonsterRow {
  mapid: number;
  posx: number;
  posy: number;
  radius: number;
  count: number;
}

export const rows: Rows<PlantRow> = {
  20101: plant(20_101, 'Giếng Sương', firstMap, [26, 72], 5, 3),
  20102: plant(20_102, 'Tử Vân Chi', firstField, [89, 67], 8, 12),
  20103: plant(20_103, 'Đất Sét Đỏ', firstField, [53, 99], 5, 8),
  20104: plant(20_104, 'Củi Khô', firstField, [238, 102], 6, 8),
};

function plant(id: number, name: string, mapid: number, [posx, posy]: readonly [number, number], radius: number, count: number): PlantRow {
  return { id, name, rid: id, sort: MonsterSort.gatherable, level: 1, scale: 1, life: 1, atk: 0, def: 0, exp: 0, mapid, posx, posy, radius, count };
}

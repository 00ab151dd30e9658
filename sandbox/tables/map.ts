import type { Jump, Transport } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField, mainCity } from '../maps';
import type { Rows } from './Tables';

export interface MapRow {
  id: number;
  name: string;
  /** Role level from which players may enter. */
  level: number;
  /** Pixels. */
  width: number;
  height: number;
  /** Resource number of its title picture. */
  maptitle: number;
  /** Music. */
  sound: string;
  /** 1: a cover with a figure at each side shows while it loads. */
  transitionui: number;
  /** Where the camera looks: 1 the middle of the map, else the player. */
  center: number;
  /** Seconds until a dead player revives by himself. */
  autorevive: number;
  transport: Transport[];
  jump: Jump[];
}

const about: Record<number, { name: string; level: number; sound: string; gates: number[] }> = {
  [mainCity]: { name: 'Côn Lôn Thành', level: 1, sound: 'town', gates: [firstField, firstField] },
  [firstField]: { name: 'Thanh Vân Dã', level: 1, sound: 'field', gates: [mainCity, mainCity] },
};

export function rows(maps: MapFacts[]): Rows<MapRow> {
  return Object.fromEntries(
    maps.map(({ id, width, height, transports, jumps }) => {
      const { name, level, sound, gates } = about[id];
      const transport = transports.map(({ column, row }, i) => ({ x: column, y: row, to: gates[i % gates.length], needshow: 1 }));
      const map: MapRow = { id, name, level, width, height, maptitle: id, sound, transitionui: id === mainCity ? 1 : 0, center: 0, autorevive: 30, transport, jump: jumps.map((jump) => ({ ...jump })) };
      return [id, map];
    }),
  );
}

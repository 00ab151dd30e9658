import type { Jump, SceneEffect, Transport } from '#game/map/mapTables';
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
  effect: SceneEffect[];
}

interface About {
  name: string;
  level: number;
  sound: string;
  gates: number[];
  transitionui?: number;
  effect?: SceneEffect[];
}

const about: Record<number, About> = {
  [mainCity]: { name: 'Côn Lôn Thành', level: 1, sound: 'town', gates: [firstField, firstField], effect: [{ name: 'w_faguang_jin', x: 149, y: 140 }] },
  [firstField]: { name: 'Thanh Vân Dã', level: 1, sound: 'field', gates: [mainCity, mainCity], transitionui: 1 },
};

export function rows(maps: MapFacts[]): Rows<MapRow> {
  return Object.fromEntries(
    maps.map(({ id, width, height, transports, jumps }) => {
      const { name, level, sound, gates, transitionui = 0, effect = [] } = about[id];
      const transport = transports.map(({ column, row }, i) => ({ x: column, y: row, to: gates[i % gates.length], needshow: 1 }));
      const map: MapRow = { id, name, level, width, height, maptitle: id, sound, transitionui, center: 0, autorevive: 30, transport, jump: jumps.map((jump) => ({ ...jump })), effect };
      return [id, map];
    }),
  );
}

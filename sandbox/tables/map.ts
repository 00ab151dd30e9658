import type { mapTable, SceneEffect } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField, mainCity } from '../maps';
import type { RowFor, Rows } from './Tables';


export type MapRow = RowFor<typeof mapTable>;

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
      return [id, { id, name, level, width, height, maptitle: id, sound, transitionui, autorevive: 30, transport, jump: jumps.map((jump) => ({ ...jump })), effect }];
    }),
  );
}

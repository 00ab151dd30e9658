import { MARKS_OWNERS } from '#game/boss/ownerMark';
import { LENDING } from '#game/fight/lentSkill';
import { hasTrait, pkModeOn } from '#game/map/mapKindTable';
import type { mapTable, SceneEffect } from '#game/map/mapTables';
import type { SceneName } from '#game/ui/scenery';
import type { MapFacts } from '../art/maps/makeMap';
import { dreamlessLand, firstField, firstMap, groundOf, mainCity, mutteringRoad } from '../maps';
import type { RowFor, Rows } from './Tables';

export type MapRow = RowFor<typeof mapTable>;

interface Place {
  name: string;
  level: number;
  sound?: string;
  /** The maps behind its gates. */
  gates?: number[];
  transitionui?: number;
  effect?: SceneEffect[];
  frontflag?: number;
  hooktype?: number;
  autofighttime?: number;
}

/** The painted places that are like the grounds. */
const scenes: Readonly<Record<string, SceneName>> = {
  town: 'market', palace: 'heavenGate', field: 'meadow', autumn: 'temple', cave: 'dragonCave', ice: 'frostLake', fire: 'volcano', desert: 'desertGate', shade: 'soulRiver', clouds: 'cloudSea',
  coast: 'harbour', terraces: 'terraces', arena: 'arena', mine: 'mine', thunder: 'thunder', hoard: 'treasury', pass: 'pilgrimRoad', volcano: 'volcano', guild: 'guildHall', isles: 'waterfall', canyon: 'cliff', sunken: 'deepSea',
  hornIsles: 'volcano', scaleIsles: 'moonPalace', woods: 'beastGrove', fen: 'lotusPond', garden: 'peachGarden',
};

export const rows = places({
  [firstMap]: { name: 'Bến Mộng', level: 1, gates: [firstField, firstField], frontflag: LENDING },
  [mainCity]: { name: 'Côn Lôn Thành', level: 1, sound: 'town', gates: [firstField, firstField], effect: [{ name: 'w_faguang_jin', x: 149, y: 140 }] },
  [firstField]: { name: 'Thanh Vân Dã', level: 1, gates: [mainCity, mainCity], transitionui: 1, frontflag: LENDING },
  31001: { name: 'Đồi Trở Mình', level: 20 },
  31002: { name: 'Bãi Gối Đá', level: 30 },
  31003: { name: 'Rừng Nói Mớ', level: 40 },
  31004: { name: 'Thung Bóng Đè', level: 50 },
  31005: { name: 'Đầm Nước Thức', level: 60 },
  31006: { name: 'Vực Không Đáy', level: 80 },
  31007: { name: 'Dốc Trăng Rơi', level: 100 },
  31008: { name: 'Tổ Nắng', level: 125 },
  31009: { name: 'Vườn Quên Tuổi', level: 160 },
  31010: { name: 'Bến Đợi', level: 205 },
  31011: { name: 'Trời Vá', level: 250 },
  31012: { name: 'Hẻm Bóng', level: 320 },
  31013: { name: 'Giếng Sương', level: 370 },
  42701: { name: 'Đảo Lông Vũ', level: 200 },
  42702: { name: 'Đảo Vảy Bạc', level: 230 },
  42703: { name: 'Đảo Sừng Lửa', level: 260 },
  [dreamlessLand]: { name: 'Đất Không Mộng', level: 300, gates: [mutteringRoad] },
});

/** Rows for maps that features tell by name and level, in a file of their own (`map.kerun.ts`); the rest comes from the painted ground. */
export function places(all: Record<number, Place>): (grounds: MapFacts[]) => Rows<MapRow> {
  return (grounds) => Object.fromEntries(Object.entries(all).map(([key, { gates = [], transitionui = 0, effect = [], sound = 'field', ...place }]) => {
    const id = Number(key);
    const { theme, width, height, transports, jumps } = grounds.find((ground) => ground.id === groundOf(id))!;
    const transport = gates.length ? transports.map(({ column, row }, i) => ({ x: column, y: row, to: gates[i % gates.length], needshow: 1 })) : [];
    return [id, { id, ...(hasTrait('isFightBossMap', id) && { frontflag: MARKS_OWNERS }), pkmode: pkModeOn(id), ...place, width, height, scene: scenes[theme], maptitle: id, sound, transitionui, autorevive: 30, transport, jump: jumps.map((jump) => ({ ...jump })), effect }];
  }));
}

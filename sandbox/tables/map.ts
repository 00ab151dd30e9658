/*
 * Turns short entries about maps into full map rows, in two steps that must keep their order.
 * While the module loads, places hands each id and its ground to lay. The function it returns runs
 * later with the painted grounds, finds each map's ground through groundOf, and joins its size,
 * gates and jumps to what the entry says. The other map files pass their own entries through
 * places, and lands builds such entries from plain lists.
 */
import { MARKS_OWNERS } from '#game/boss/ownerMark';
import { LENDING } from '#game/fight/lentSkill';
import { hasTrait, pkModeOn } from '#game/map/mapKindTable';
import type { mapTable, SceneEffect } from '#game/map/mapTables';
import type { SceneName } from '#game/ui/scenery';
import type { MapFacts } from '../art/maps/makeMap';
import { dreamlessLand, firstField, firstMap, type GroundChoice, groundOf, lay, mainCity, mutteringRoad } from '../maps';
import type { RowFor, Rows } from './Tables';

export type MapRow = RowFor<typeof mapTable>;

interface Place {
  name: string;
  level: number;
  /**
   * Either the name of a ground, such as 'terraces', or a map id, such as firstMap.
   */
  ground: GroundChoice;
  sound?: string;
  /** The maps behind its gates. */
  gates?: number[];
  transitionui?: number;
  effect?: SceneEffect[];
  /**
   * Given here, it wins over the MARKS_OWNERS that maps with the isFightBossMap trait get.
   */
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

/**
 * A function declaration is hoisted, so places can be called here above its own text.
 */
export const rows = places({
  [firstMap]: { name: 'Bến Mộng', level: 1, ground: firstMap, gates: [firstField, firstField], frontflag: LENDING },
  [mainCity]: { name: 'Côn Lôn Thành', level: 1, ground: mainCity, sound: 'town', gates: [firstField, firstField], effect: [{ name: 'w_faguang_jin', x: 149, y: 140 }] },
  [firstField]: { name: 'Thanh Vân Dã', level: 1, ground: firstField, gates: [mainCity, mainCity], transitionui: 1, frontflag: LENDING },
  31001: { name: 'Đồi Trở Mình', level: 20, ground: 'terraces' },
  31002: { name: 'Bãi Gối Đá', level: 30, ground: 'autumn' },
  31003: { name: 'Rừng Nói Mớ', level: 40, ground: 'woods' },
  31004: { name: 'Thung Bóng Đè', level: 50, ground: 'shade' },
  31005: { name: 'Đầm Nước Thức', level: 60, ground: 'fen' },
  31006: { name: 'Vực Không Đáy', level: 80, ground: 'canyon' },
  31007: { name: 'Dốc Trăng Rơi', level: 100, ground: 'ice' },
  31008: { name: 'Tổ Nắng', level: 125, ground: 'desert' },
  31009: { name: 'Vườn Quên Tuổi', level: 160, ground: 'garden' },
  31010: { name: 'Bến Đợi', level: 205, ground: 'coast' },
  31011: { name: 'Trời Vá', level: 250, ground: 'clouds' },
  31012: { name: 'Hẻm Bóng', level: 320, ground: 'cave' },
  31013: { name: 'Giếng Sương', level: 370, ground: 'pass' },
  42701: { name: 'Đảo Lông Vũ', level: 200, ground: 'isles' },
  42702: { name: 'Đảo Vảy Bạc', level: 230, ground: 'scaleIsles' },
  42703: { name: 'Đảo Sừng Lửa', level: 260, ground: 'hornIsles' },
  [dreamlessLand]: { name: 'Đất Không Mộng', level: 300, ground: 'shade', gates: [mutteringRoad] },
});

/** Rows for maps that features tell by name, level and ground, in a file of their own (`map.kerun.ts`); the rest comes from the painted ground. */
export function places(all: Record<number, Place>): (grounds: MapFacts[]) => Rows<MapRow> {
  // This runs at the call and not in the returned function, so every id of the entries has its
  // ground before rows are asked for.
  for (const [id, { ground }] of Object.entries(all)) lay(Number(id), ground);
  return (grounds) => Object.fromEntries(Object.entries(all).map(([key, { ground: _, gates = [], transitionui = 0, effect = [], sound = 'field', ...place }]) => {
    const id = Number(key);
    // Several maps may share one ground, so the search goes by groundOf(id) and not by the map's
    // own id. If no ground matches, the destructuring throws.
    const { theme, width, height, transports, jumps } = grounds.find((ground) => ground.id === groundOf(id))!;
    // Painted gates take their targets in turn: with gates [a, b] and three transports, the third
    // has i = 2, and 2 % 2 leads to a again. Without gates the row has no transports, even if the
    // ground has some painted.
    const transport = gates.length ? transports.map(({ column, row }, i) => ({ x: column, y: row, to: gates[i % gates.length], needshow: 1 })) : [];
    // Order matters: place is spread after the trait's frontflag and so can replace it, while size
    // and scene come after place. Jumps are copied, so that maps on one ground don't share the
    // objects.
    return [id, { id, ...(hasTrait('isFightBossMap', id) && { frontflag: MARKS_OWNERS }), pkmode: pkModeOn(id), ...place, width, height, scene: scenes[theme], maptitle: id, sound, transitionui, autorevive: 30, transport, jump: jumps.map((jump) => ({ ...jump })), effect }];
  }));
}

/** Lands of one kind, which lie on these grounds in turn. */
export const lands = (all: readonly { map: number; place: string; level: number }[], ...grounds: readonly GroundChoice[]): Record<number, Place> =>
  Object.fromEntries(all.map(({ map, place, level }, i) => [map, { name: place, level, ground: grounds[i % grounds.length] }]));

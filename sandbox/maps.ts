import { ownNumbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapChoice } from './art/maps/makeMap';

/** What belongs to the story's sleepers. */
export const sleepers = ownNumbers(36);

/** Where everybody's story begins, the main city, and the field between the two. */
export const firstMap = MapIdConst.FIRST_MAP;
export const mainCity = MapIdConst.MAINCITY_MAPID;
export const firstField = 1104;
/** Behind it, one after the other, from levels 60, 80, 100, 120 and 140 on: where the story's sleepers lie. */
export const hungryWater = sleepers.map;
export const windyLedge = hungryWater + 1;
export const snoringSlope = hungryWater + 2;
export const blanketPass = hungryWater + 3;
export const strollingIsland = hungryWater + 4;
/** Where what they have dreamt is washed up, dried and thundered about, from levels 160, 200 and 245 on. */
export const morningShore = hungryWater + 5;
export const dryTerraces = hungryWater + 6;
export const mutteringRoad = hungryWater + 7;
/** Where nobody dreams, behind the last of them. */
export const dreamlessLand = 9314;
/** The node at which new roles wake up. */
export const ferry = { map: firstMap, column: 51, row: 79 } as const;

const painted = {
  1: { theme: 'autumn', seed: 1 },
  2: { theme: 'cave', seed: 2 },
  3: { theme: 'ice', seed: 2 },
  4: { theme: 'fire', seed: 2 },
  5: { theme: 'desert', seed: 2 },
  6: { theme: 'shade', seed: 2 },
  // Places with a story of their own.
  7: { theme: 'coast', seed: 1 },
  8: { theme: 'terraces', seed: 1 },
  9: { theme: 'arena', seed: 1 },
  10: { theme: 'mine', seed: 1 },
  11: { theme: 'thunder', seed: 1 },
  12: { theme: 'hoard', seed: 1 },
  13: { theme: 'pass', seed: 1 },
  14: { theme: 'volcano', seed: 1 },
  15: { theme: 'guild', seed: 1 },
  16: { theme: 'isles', seed: 1 },
  17: { theme: 'canyon', seed: 1 },
  18: { theme: 'sunken', seed: 1 },
  // Three against three: all start places and those to which they run can be reached.
  19: {
    theme: 'arena', seed: 1, width: 6656, height: 6144,
    clear: [[89, 108], [93, 118], [102, 122], [107, 91], [116, 94], [121, 104], [92, 100], [101, 110], [112, 120], [99, 93], [109, 102], [118, 113]],
  },
  20: { theme: 'hornIsles', seed: 1 },
  21: { theme: 'scaleIsles', seed: 1 },
  22: { theme: 'woods', seed: 1 },
  23: { theme: 'fen', seed: 1 },
  24: { theme: 'garden', seed: 1 },
  25: { theme: 'clouds', seed: 5 },
  // Screens tell some places of the city by their nodes; in this one all of them can be reached.
  [mainCity]: { theme: 'town', seed: 21, width: 9216, height: 8192, clear: [[225, 225], [210, 226], [200, 196], [229, 195], [207, 203], [225, 207]] },
  [firstField]: { theme: 'field', seed: 3 },
  [firstMap]: { theme: 'clouds', seed: 3, width: 4608, height: 3584 },
} as const satisfies Record<number, MapChoice>;
/** The painted grounds by number. */
export const grounds: Readonly<Record<number, MapChoice>> = painted;

/** What a map may lie on: the first ground of a theme, or any by its number. */
export type GroundChoice = (typeof painted)[keyof typeof painted]['theme'] | number;
const homes = new Map<number, number>();

/** Each map lies where its row says (`places`): whatever has a name, on ground like that name. */
export function lay(map: number, ground: GroundChoice): void {
  homes.set(map, typeof ground === 'number' ? ground : Number(Object.entries(grounds).find(([, { theme }]) => theme === ground)![0]));
}

/** The painted ground of a map; a ground is its own. */
export const groundOf = (map: number): number => homes.get(map) ?? map;

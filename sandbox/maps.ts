import { MapIdConst } from '#game/map/MapIdConst';
import type { MapChoice } from './art/maps/makeMap';

/** Where everybody's story begins, the main city, and the field between the two. */
export const firstMap = MapIdConst.FIRST_MAP;
export const mainCity = MapIdConst.MAINCITY_MAPID;
export const firstField = 1104;
/** The node at which new roles wake up. */
export const ferry = { map: firstMap, column: 51, row: 79 } as const;

/** The painted grounds by number. A map without one of its own shares one of the first six, which its number decides. */
export const grounds: Readonly<Record<number, MapChoice>> = {
  1: { theme: 'autumn', seed: 1 },
  2: { theme: 'cave', seed: 2 },
  3: { theme: 'ice', seed: 2 },
  4: { theme: 'fire', seed: 1 },
  5: { theme: 'desert', seed: 2 },
  6: { theme: 'shade', seed: 2 },
  // Screens tell some places of the city by their nodes; in this one all of them can be reached.
  [mainCity]: { theme: 'town', seed: 21, width: 9216, height: 8192, clear: [[225, 225], [210, 226], [200, 196], [229, 195], [207, 203], [225, 207]] },
  [firstField]: { theme: 'field', seed: 3 },
  [firstMap]: { theme: 'clouds', seed: 3, width: 4608, height: 3584 },
};

export const groundOf = (map: number): number => (grounds[map] ? map : 1 + (map % 6));

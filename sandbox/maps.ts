import { MapIdConst } from '#game/map/MapIdConst';
import type { MapChoice } from './art/maps/makeMap';

/** The main city and the field before its gate. */
export const mainCity = MapIdConst.MAINCITY_MAPID;
export const firstField = 1104;

/** The painted maps by number. Numbers that are not listed are painted too, in a theme that the number decides. */
const choices: Record<number, MapChoice> = {
  // Screens tell some places of the city by their nodes; in this one all of them can be reached.
  [mainCity]: { theme: 'town', seed: 21, width: 9216, height: 8192 },
  [firstField]: { theme: 'field', seed: 3 },
};

export const playedMaps = [mainCity, firstField];

export const mapChoice = (map: number): MapChoice => choices[map] ?? {};

/*
 * Describes the dungeon lines, on map numbers that follow one another, and one map for the attack
 * on the city.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { firstLineMap, LINES } from './duplicate';
import { places } from './map';

const fought = { hooktype: 1, autofighttime: 1 };
/** Dreams of money, fame, fear and memory. */
const grounds = ['hoard', 'guild', 'shade', 'autumn'] as const;

/**
 * Grounds go by position: a fifth line would need a fifth ground, or its own would be undefined.
 */
export const rows = places({
  ...Object.fromEntries(LINES.map((name, i) => [firstLineMap + i, { name, level: 30, ground: grounds[i], ...fought }])),
  [MapIdConst.ATTACKCITY_MAPID]: { name: 'Đường Về Thành', level: 20, ground: 'field', ...fought },
});

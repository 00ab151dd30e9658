/*
 * Describes one map per villa boss, numbered on from `firstVillaMap`, and two maps for flying
 * fights.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { firstVillaMap, villaBosses } from '../swords';
import { places } from './map';

const fought = { hooktype: 1, autofighttime: 1 };
/**
 * Matched to the villa's bosses by position, so their order matters and a tenth boss would have no
 * ground.
 */
const grounds = ['terraces', 'fire', 'cave', 'guild', 'hoard', 'garden', 'shade', 'canyon', 'pass'] as const;

/** The villa of the swords, and where one fights in the air. */
export const rows = places({
  ...Object.fromEntries(villaBosses.map(([name, , level], i) => [firstVillaMap + i, { name, level, ground: grounds[i], ...fought }])),
  [MapIdConst.FLYSWORD_MAP1]: { name: 'Trên Mây', level: 40, ground: 'clouds', ...fought },
  [MapIdConst.FLYSWORD_MAP2]: { name: 'Sáu Tầng Trời', level: 40, ground: 'isles', ...fought },
});

/*
 * Makes the guards and their master as boss rows of one map and gives them to `standing`, each
 * with its own index there, from 0 to 3.
 */
import { numbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapFacts } from '../art/maps/makeMap';
import { standing } from '../eventMaps';
import type { MonsterRow } from './monstertype';
import { bossForMany } from './monstertype.bosses';
import type { Rows } from './Tables';

/**
 * The ids run on from here without a gap. Other event bosses begin at +110 and +120 from the same
 * base, so ten ids fit here before they collide.
 */
const first = numbers.fixedHours.monster + 100;
/** The guards of the world boss, then himself. */
export const worldBosses = [first, first + 1, first + 2, first + 3];

/**
 * The indexes follow the order of `worldBosses`; the last one is set apart by level 80 and 3000,
 * against 70 and 500 for the guards.
 */
export const rows = (grounds: MapFacts[]): Rows<MonsterRow> => standing(grounds, [
  [MapIdConst.WODLRBOSS_MAP, 0, bossForMany([worldBosses[0], 'Ma Tướng Gác Trái', 70, 20_206], 500)],
  [MapIdConst.WODLRBOSS_MAP, 1, bossForMany([worldBosses[1], 'Ma Tướng Gác Phải', 70, 20_208], 500)],
  [MapIdConst.WODLRBOSS_MAP, 2, bossForMany([worldBosses[2], 'Ma Tướng Gác Đêm', 70, 20_205], 500)],
  [MapIdConst.WODLRBOSS_MAP, 3, bossForMany([worldBosses[3], 'Ma Tôn Không Ngủ', 80, 20_201], 3000)],
]);

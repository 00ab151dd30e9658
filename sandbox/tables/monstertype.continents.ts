import { CONTINENT_SORT, TOWER_SORT } from '#game/boss/continents';
import { REGION_SORT } from '#modules/shanhailingjie/regions';
import type { MapFacts } from '../art/maps/makeMap';
import { figureOf } from '../bossFamilies';
import { godContinents, godFloors, seaRegions, towerLayers } from '../continents';
import { campOf } from './configboss';
import type { MonsterRow } from './monstertype';
import { boss, forMany } from './monstertype.bosses';
import type { Rows } from './Tables';

/** Of any boss who stands in no family's list. */
const GOD_SORT = 3;
/** So long one alone would fight for a floor. */
const FLOOR_SECONDS = 900;

/** In the mountain sea a player's own strength is worth little: its bosses fit who has begun to grow there. */
function ofMountainSea(one: MonsterRow): MonsterRow {
  const row = forMany(one);
  const share = (15 * (row.level - 180)) / (12 * row.level);
  return { ...row, life: Math.round(share * row.life), atk: Math.round(share * row.atk), def: Math.round(share * row.def) };
}

/** Bosses of the gods' continents and of their tower: `param1` is the flying level that each keeps below him. */
export const gods: Rows<MonsterRow> = Object.fromEntries([
  ...godContinents.map((land) => ({ land, sort: CONTINENT_SORT })), ...towerLayers.map((land) => ({ land, sort: TOWER_SORT })),
].flatMap(({ land: { bosses, map }, sort }) => bosses.map(({ id, name, level, figure }, n) => [
  id, { ...boss([id, name, level, figureOf(figure), n ? 2 : 0], sort, 60), mapid: map, param1: (map % 100) - 1 },
])));

/** Bosses of the mountain sea. */
const regions = (grounds: MapFacts[]): Rows<MonsterRow> => Object.fromEntries(seaRegions.flatMap(({ bosses, map }) => bosses.map(({ id, name, level, figure }, n) => [
  id, { ...ofMountainSea(boss([id, name, level, figureOf(figure), n % 2 ? 2 : 0], REGION_SORT, n === bosses.length - 1 ? 120 : 60)), mapid: map, ...campOf(grounds, map, n) },
])));

/** Who sleeps on the god floors. The whole world strikes at them. */
const sleepers: Rows<MonsterRow> = Object.fromEntries(godFloors.map(({ id, name, level, figure, map }) => {
  const row = ofMountainSea(boss([id, name, level, figureOf(figure)], GOD_SORT, FLOOR_SECONDS));
  return [id, { ...row, maxlife: row.life, mapid: map }];
}));

export const rows = (grounds: MapFacts[]): Rows<MonsterRow> => ({ ...gods, ...regions(grounds), ...sleepers });

import { CONTINENT_SORT, TOWER_SORT } from '#modules/godisland/continents';
import { figureOf } from '../bossFamilies';
import { godContinents, towerLayers } from '../continents';
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

/** Bosses of the gods' continents and of their tower: `param1` is the flying level that each keeps below him. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...godContinents.map((land) => ({ land, sort: CONTINENT_SORT })), ...towerLayers.map((land) => ({ land, sort: TOWER_SORT })),
].flatMap(({ land: { bosses, map }, sort }) => bosses.map(({ id, name, level, figure }, n) => [
  id, { ...boss([id, name, level, figureOf(figure), n ? 2 : 0], sort, 60), mapid: map, param1: (map % 100) - 1 },
])));

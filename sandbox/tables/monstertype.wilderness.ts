import { WILD_SORT } from '#game/boss/wilderness';
import { BEAST_SORT } from '#modules/shengshoudian/beasts';
import { DRAGON_SORT, TEMPLE_SORT } from '#game/boss/temples';
import type { MapFacts } from '../art/maps/makeMap';
import { figureOf } from '../bossFamilies';
import { LORD_SORT, legendaryLords, spiritDragons, spiritTemples, templeBeasts, wildLands } from '../wilderness';
import { campOf } from './configboss';
import type { MonsterRow } from './monstertype';
import { boss, forMany } from './monstertype.bosses';
import type { Rows } from './Tables';

/** The figure of their guards. */
const GUARD = 20_008;

/** Bosses of the wilderness and their guards: `param1` is the Bá Thể below which their blows stun. */
export const rows = (grounds: MapFacts[]): Rows<MonsterRow> => Object.fromEntries([...wildLands.flatMap(({ bosses, guard, body }) => [
  ...bosses.map((one) => ({ ...boss([one.id, one.name, one.level, figureOf(one.figure), 2], WILD_SORT, 60), param1: one.body })),
  { ...boss([guard.id, guard.name, guard.level, GUARD], 1, 5), showtube: 0, leavesNothing: false, param1: body },
]),
  ...legendaryLords.map(({ monster, name, level, figure, map }) => ({ ...forMany(boss([monster, name, level, figureOf(figure), 2], LORD_SORT, 120)), ...campOf(grounds, map, 0) })),
  ...spiritTemples.flatMap(({ bosses, map }) => bosses.map(({ id, name, level, figure }, n) => ({ ...boss([id, name, level, figureOf(figure)], TEMPLE_SORT, 60), mapid: map, ...campOf(grounds, map, n) }))),
  ...templeBeasts.map(({ id, name, level, figure, map }) => ({ ...forMany(boss([id, name, level, figureOf(figure), 2], BEAST_SORT, 120)), ...campOf(grounds, map, 0) })),
  ...spiritDragons.map(({ id, name, level, map }) => ({ ...boss([id, name, level, figureOf('dragon'), 2], DRAGON_SORT, 90), mapid: map, ...campOf(grounds, map, 0) })),
].map((row) => [row.id, row]));

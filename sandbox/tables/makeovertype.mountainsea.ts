import type { makeovertype } from '#game/actors/actorTables';
import { FIRST_BEAST as FIRST_SHAPE, shapeNames } from '#game/looks/mountainSeaShapes';
import { firstBeast as firstMonster, rows as monsters } from './monstertype.mountainsea';
import type { RowFor, Rows } from './Tables';

/** So much larger than in windows: twice as tall as people. */
const IN_WORLD = 1.2;

/** What whole sets of mountain-sea gear turn their owner into. */
export const rows: Rows<RowFor<typeof makeovertype>> = Object.fromEntries(shapeNames.map((_, i) => {
  const [id, shape] = [FIRST_SHAPE + i, firstMonster + i];
  return [id, { id, shape, scale: IN_WORLD * (monsters[shape].uiscale ?? 1) }];
}));

import type { makeovertype } from '#game/actors/actorTables';
import { FIRST_BEAST, shapeNames } from '#game/looks/mountainSeaShapes';
import { firstBeast, rows as monsters } from './monstertype.mountainsea';
import type { RowFor, Rows } from './Tables';

/** So much larger than in windows: twice as tall as people. */
const IN_WORLD = 1.2;

/** What whole sets of mountain-sea gear turn their owner into. */
export const rows: Rows<RowFor<typeof makeovertype>> = Object.fromEntries(shapeNames.map((_, i) => [FIRST_BEAST + i, { id: FIRST_BEAST + i, shape: firstBeast + i, scale: IN_WORLD * (monsters[firstBeast + i].uiscale ?? 1) }]));

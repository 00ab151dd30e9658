import type { makeovertype } from '#game/actors/actorTables';
import { FIRST_BEAST, shapeNames } from '#modules/shanhaiequip/shapes';
import { firstBeast } from './monstertype.mountainsea';
import type { RowFor, Rows } from './Tables';

/** What whole sets of mountain-sea gear turn their owner into. */
export const rows: Rows<RowFor<typeof makeovertype>> = Object.fromEntries(shapeNames.map((_, i) => [FIRST_BEAST + i, { id: FIRST_BEAST + i, shape: firstBeast + i }]));

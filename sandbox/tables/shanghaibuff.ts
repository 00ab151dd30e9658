import type { regionWinds } from '#modules/shanhailingjie/regions';
import { seaRegions } from '../continents';
import type { RowFor, Rows } from './Tables';

/** Shapes are numbered 11 to 14, and those of god gear four further. */
const [SHAPE, GREATER] = [10, 14];

/** What blows in a region, and the shapes that it does no harm. */
export const rows: Rows<RowFor<typeof regionWinds>> = Object.fromEntries(seaRegions.map(({ map, shape }) => [map, { id: map, makeover1: SHAPE + shape, makeover2: GREATER + shape, buffeffect: 'ui_shanhai_bolang' }]));

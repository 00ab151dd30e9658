/*
 * Gives jade, merit and each cracker a single way, turned into text at the end because linktype is
 * a string.
 */
import { JADE } from '#game/shop/costs';
import { toJade, toMeritShop, toTasks } from './consumerguideresource.occasions';
import { crackers, merit } from './itemtype.occasions';
import type { Rows } from './Tables';

export const rows: Rows = Object.fromEntries([[JADE, toJade], [merit, toTasks], ...crackers.map((item) => [item, toMeritShop])].map(([id, way]) => [id, { id, linktype: String(way) }]));

import type { aoeeffect } from '#game/fight/effectTables';
import type { RowFor, Rows } from './Tables';

/** Blasts round a caster, by the skill's level: how long, how many at once, how large and how far away. */
export const rows: Rows<RowFor<typeof aoeeffect> & { id: number }> = Object.fromEntries([1, 2, 3].map((level) => [level, { id: level, time: 2000 + 400 * level, num: 3 + level, scale: 0.8 + 0.1 * level, radius: 3 + level }]));

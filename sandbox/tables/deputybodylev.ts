/*
 * Spreads each golden body over a hundred levels, keyed 1000 x body + level, with the stats of a
 * row growing in step with its level.
 */
import { bodies, type bodyLevels } from '#modules/jinshenequip/bodies';
import { bodyFood } from './itemtype.bodies';
import type { RowFor, Rows } from './Tables';

/** Levels of the golden bodies: ten make a step. */
export const rows: Rows<RowFor<typeof bodyLevels>> = Object.fromEntries(bodies.flatMap(({ id: body }) => Array.from({ length: 100 }, (_, i) => {
  const level = i + 1;
  const id = 1000 * body + level;
  // The price rises every five levels: level 5 takes 1, level 6 takes 2, level 100 takes 20.
  return [id, { id, needitem: bodyFood(body - 1), neednum: Math.ceil(level / 5), atk: 150 * level, def: 150 * level, life: 1500 * level, add: 50 * level }];
})));

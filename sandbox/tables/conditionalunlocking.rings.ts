/*
 * Makes the level conditions for the ten levels of the armory.
 */
import { numbers } from '#game/data/numbers';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const ROLE_LEVEL = 1;
/** What a level of the armory asks for. */
export const armoryCondition = (level: number): number => numbers.rings.other + level;

export const rows: Rows<ConditionRow> = Object.fromEntries(Array.from({ length: 10 }, (_, i) => i + 1).map((level) => {
  // Level 1 asks for 55 + 5 = 60 and level 10 for 105. Armory levels count from 1, so the bare
  // base number gets no row.
  const [id, param1] = [armoryCondition(level), 55 + 5 * level];
  return [id, { id, type: ROLE_LEVEL, param1, param2: 0, param3: 0, desc: `Cấp nhân vật đạt ${param1}`, isfightcon: 0, function: '' }];
}));

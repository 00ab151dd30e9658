/*
 * Lists five conditions for four gifts, on level, power or realm, with ids that follow one another
 * from `firstGiftCondition`.
 */
import { numbers } from '#game/data/numbers';
import { type ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';
import { realmName } from './upmoxiulev';

export const firstGiftCondition = numbers.revelation.other;
/**
 * `n` is the distance from the first id and must differ in each call, or a later row replaces an
 * earlier one.
 */
const condition = (n: number, type: number, param1: number, desc: string): ConditionRow => ({ id: firstGiftCondition + n, type, param1, param2: 0, param3: 0, desc, isfightcon: 0, function: '' });

/** What the four gifts ask for. Of the last, either of two. */
export const rows: Rows<ConditionRow> = Object.fromEntries([
  condition(0, 1, 65, 'Cấp nhân vật đạt 65'), condition(1, 9, 200_000, 'Lực Chiến đạt 200.000'), condition(2, 1, 70, 'Cấp nhân vật đạt 70'), condition(3, 9, 500_000, 'Lực Chiến đạt 500.000'), condition(4, 6, 3, `Cảnh Giới đạt ${realmName(3)}`),
].map((row) => [row.id, row]));

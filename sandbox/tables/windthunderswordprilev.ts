import { ItemResource } from '#game/items/ItemResource';
import { realmNames } from './upmoxiulev';
import type { Rows } from './Tables';

const LEVELS_OF_A_BLOCK = 10;
export const blockOf = (tribulations: number): number => LEVELS_OF_A_BLOCK * (tribulations - 1) + 1;

/** What each survived tribulation brings for good: a text, and the type of what is earned with the share in 1/10000. */
export const rows: Rows<{ id: number; cpri: string }> = Object.fromEntries(realmNames.slice(1).map((_, i) => {
  const level = i + 1;
  return [blockOf(level), { id: blockOf(level), cpri: `EXP nhận thêm ${2 * level}%~${ItemResource.SPECIAL_EXP}-${200 * level}*Thỏi Bạc nhận thêm ${level}%~${ItemResource.SPECIAL_EMONEY2}-${100 * level}` }];
}));

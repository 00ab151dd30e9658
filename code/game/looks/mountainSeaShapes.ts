import { equipLines } from '#game/items/equipLines';
import { isFilled } from '#game/items/gates';
import type { Gear } from '#game/items/growthSteps';
import { mountainSeaBeasts } from '#game/items/lines/isShanHaiEquip';
import { mountainSeaGods } from '#game/items/lines/isShanHaiGodEquip';

/** The rows of `makeovertype` that whole sets lend: from 11 those of the gear, from 15 those of the gods, in the order of their places. */
export const FIRST_BEAST = 11;
export const FIRST_GOD = 15;
const sets = [...equipLines.isShanHaiEquip.sets, ...equipLines.isShanHaiGodEquip.sets];

/** Players meet the second set first, then the third, the first and the last. */
export const suitIndex: readonly number[] = [1, 2, 0, 3];

export const shapeNames = [...mountainSeaBeasts, ...mountainSeaGods];

/** Why somebody cannot take a shape. */
export function shapeRefusal(shape: number, gear: Gear): string | undefined {
  const set = sets[shape - FIRST_BEAST];
  if (!set) return 'Hóa hình này không tồn tại';
  return isFilled(gear, set) ? undefined : shapeText(shape);
}

/** What a set is good for, which is also said to who lacks a piece. */
export function shapeText(shape: number): string {
  const { first, last } = sets[shape - FIRST_BEAST];
  return `Mặc đủ ${last - first + 1} món ${shapeNames[shape - FIRST_BEAST]} để hóa thành ${shapeNames[shape - FIRST_BEAST]}`;
}

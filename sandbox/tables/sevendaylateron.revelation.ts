/*
 * Makes the rows of four gifts, each with a piece of revelation gear and some with material or
 * stones to go with it. The gifts name their conditions as offsets, and the rows add these to
 * firstGiftCondition, so the order of the conditions there must match the offsets here.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { FORESHOW } from '#modules/shenqiequipment/gifts';
import type { ActivityRow } from '../server/activities';
import { growingType, materialOf } from '../gearLines';
import { firstGiftCondition } from './conditionalunlocking.revelation';
import { protectionStone } from './revelationuplev';
import type { Rows } from './Tables';

/**
 * The first place of this gear line; the pieces are counted on from it.
 */
const { first } = equipLines.isShenQiEquip;
/**
 * One piece of rank argument 1, at a place counted from 0 within the line.
 */
const piece = (place: number): string => `${growingType(first + place, 'isShenQiEquip', 1)}*1`;
/**
 * The last gift names two conditions, offsets 3 and 4; the others name one.
 */
const gifts: readonly [items: string, condition: number, other?: number][] = [
  [piece(0), 0], [`${piece(1)},${materialOf('isShenQiEquip', 0)}*20`, 1], [`${piece(2)},${protectionStone}*5`, 2], [`${piece(3)},${materialOf('isShenQiEquip', 0)}*50`, 3, 4],
];

/** The four gifts that open revelation gear. They are no activity that runs. */
export const rows: Rows<ActivityRow> = Object.fromEntries(gifts.map(([items, condition, other], i) => {
  // Ids run from 1 within the hundred of FORESHOW, which leaves room for 99 gifts.
  const id = 100 * FORESHOW + i + 1;
  // Offset 0 still gives a condition, as the base is added before it is written. The second offset
  // is tested for being truthy, so 0 could not be used there.
  return [id, { id, fun: GameFunNumber.SHENQIEQUIPFORESHOW, items, openvalue: String(firstGiftCondition + condition), ...(other && { openvalue2: String(firstGiftCondition + other) }) }];
}));

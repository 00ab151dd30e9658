import { numbers } from '#game/data/numbers';
import { equipLines } from '#game/items/equipLines';
import { pagesOf } from '#game/items/places';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const [WORN, RANK] = [2, 3];
const { pages } = equipLines.isSnakeEquip;
/** What the blessings of the snake's year ask for: a whole page of its gear, from 0. */
export const snakeCondition = (page: number): number => numbers.mountainSeaGear.other + page;

export const rows: Rows<ConditionRow> = Object.fromEntries(pagesOf(equipLines.isSnakeEquip).map(({ first, last }, page) => {
  const id = snakeCondition(page);
  return [id, { id, type: WORN, param1: pages.size, param2: 1000 * first + last, param3: RANK, desc: `Mặc đủ ${pages.size} món ${pages.names[page]} Bậc ${RANK}`, isfightcon: 0, function: '' }];
}));

/*
 * Makes five conditions for each body, one per step, with ids from `bodyCondition`.
 */
import { bodies } from '#modules/jinshenequip/bodies';
import { bodyCondition } from '../bodySets';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const [STEP, LEVELS] = [13, 10];

/** Steps of the golden bodies. */
export const rows: Rows<ConditionRow> = Object.fromEntries(bodies.flatMap(({ id: body, name }, i) => [1, 2, 3, 4, 5].map((step) => {
  // `i` is the body's place in `bodies`, so reordering them moves the ids. Step 3 asks for 10 * 3
  // = 30 in `param2`.
  const id = bodyCondition(i, step);
  return [id, { id, type: STEP, param1: body, param2: LEVELS * step, param3: 0, desc: `${name} đạt Bậc ${step}`, isfightcon: 0, function: '' }];
})));

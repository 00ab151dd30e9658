/*
 * Expects a pill tied to a function to be off the shelves, with sort 0, until some feature brings
 * that function, while a potion tied to none stays as it is.
 */
import { expect, test } from 'vitest';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { Tables } from '../tables/Tables';
import type { Feature } from './Feature';
import { openFunctions } from './functions';

const [PILL, POTION] = [1, 2];

/** What is on the shelves, and what can be used, with these features. */
function shelves(...features: Feature[]): unknown[] {
  // Built anew on each call, so one expectation cannot disturb the next. Only the pill names a
  // function in `system`; shop row 11 sells it, and row 12 the potion.
  const rows: Record<string, Record<number, object>> = {
    distribute: {},
    itemtype: { [PILL]: { id: PILL, sort: 2, system: `${F.KERUN}|1` }, [POTION]: { id: POTION, sort: 2 } },
    shoppingmall: { 11: { itemtype: PILL }, 12: { itemtype: POTION } },
  };
  openFunctions({ get: (name: string) => rows[name] } as unknown as Tables, features);
  // Integer keys are listed in ascending order, so the shop ids come as sorted strings and the
  // pill's sort stands before the potion's.
  return [Object.keys(rows.shoppingmall), Object.values(rows.itemtype).map((row) => (row as { sort: number }).sort)];
}

test('what belongs to a function is sold and used once a feature brings that', () => {
  expect(shelves({})).toEqual([['12'], [0, 2]]);
  expect(shelves({}, { functions: { KERUN: { name: 'Dị Thú' } } })).toEqual([['11', '12'], [2, 2]]);
});

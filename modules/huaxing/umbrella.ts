import { fixedRows, maybeNum, num, table } from '#game/data/table';
import type { CollectionForm, Owned } from '#game/looks/collection';

/** Steps of the umbrella, from 1 on: what each costs and brings, and its model. */
export const umbrellaSteps = table('luosanlevelattr', {
  id: num,
  itemtype: maybeNum,
  itemnum: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  ubid: num,
});

export const UMBRELLA = 1;
/** There is only one, and everybody has it. */
const all = [{ id: UMBRELLA, name: 'La Tán', type: 4 }];

export const umbrellas: CollectionForm<(typeof all)[number], Owned> = { rows: fixedRows(all), steps: umbrellaSteps, key: (_id, step) => step, grows: 'grades' };
export const umbrellaPellets = [95_002_002, 95_002_003, 95_002_004];
/** Its skills, and the step that each comes with. */
export const umbrellaSkills = [2200, 2201, 2202].map((type, i) => ({ id: 1000 * type + 1, star: [5, 15, 25][i] }));

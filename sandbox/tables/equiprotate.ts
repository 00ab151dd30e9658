import type { rotations } from '#game/items/itemTables';
import type { RowFor, Rows } from './Tables';

const ranks = [5, 10, 15, 20, 25, 30, 40, 50];

/** What the turns of a place take and give: the first is free of any rebirth, each further one asks for one more. */
export const rows: Rows<RowFor<typeof rotations>> = Object.fromEntries(ranks.map((needequip, i) => {
  const worth = (i + 1) * (i + 2);
  return [i + 1, { id: i + 1, needequip, atk: 20 * worth, def: 10 * worth, life: 200 * worth }];
}));

import type { medicineLevels } from '#game/items/AutoResolve';
import { MEDECINE } from '#game/items/MEDECINE';
import type { RowFor, Rows } from './Tables';

/** Levels that each EXP medicine is for: two bands of 500, then one every 200. */
export const rows: Rows<RowFor<typeof medicineLevels>> = Object.fromEntries(Array.from({ length: MEDECINE.MEDECINE_END - MEDECINE.MEDECINE_START + 1 }, (_, i) => {
  const id = MEDECINE.MEDECINE_START + i;
  return [id, { id, level: i < 2 ? 500 * (i + 1) : 1000 + 200 * (i - 1) }];
}));

import type { upLevels } from '#game/items/itemTables';
import { materialOf } from '../gearLines';
import { CORE_RANKS, coreType, turned } from '../spirits';
import type { RowFor, Rows } from './Tables';

/** A core takes another one like it to become the next. */
export const rows: Rows<RowFor<typeof upLevels>> = Object.fromEntries(turned.flatMap(({ id: spirit }) => Array.from({ length: CORE_RANKS - 1 }, (_, i) => {
  const id = coreType(spirit, i + 1);
  return [id, { id, targetequip: coreType(spirit, i + 2), item1: materialOf('isYuanShenEquip', 0), num1: 5 * (i + 1), item2: id, num2: 1 }];
})));

import { maybeNum, num, type RowOf, table } from '#game/data/table';
import type { Reward } from '#game/items/rewards';

/** What something melts into, by the `resolveid` of its type. */
export const meltings = table('equipmelting', {
  id: num,
  item1: maybeNum, num1: maybeNum, item2: maybeNum, num2: maybeNum, item3: maybeNum, num3: maybeNum,
  /** Once this function is open, the first thing is another one. */
  replaceconditionparam1: maybeNum, replaceitemtype1: maybeNum, replaceitemnum1: maybeNum,
});
export type MeltingRow = RowOf<typeof meltings>;

/** What one of them yields. */
export function yieldOf(row: MeltingRow | undefined, isOpen: (functionId: number) => boolean): Reward[] {
  if (!row) return [];
  const isReplaced = row.replaceconditionparam1 && isOpen(row.replaceconditionparam1);
  const parts = [isReplaced ? [row.replaceitemtype1, row.replaceitemnum1] : [row.item1, row.num1], [row.item2, row.num2], [row.item3, row.num3]];
  return parts.flatMap(([item = 0, amount = 0]) => (item && amount > 0 ? [{ item, num: amount }] : []));
}

import { maybeNum, num, table } from '#game/data/table';

/** From which recharges on a channel looks after somebody: the highest single one, or a sum. `sort` 1: of all time, 2: of this month. */
export const superVips = table('supervip', { id: num, sort: maybeNum, recharge1: maybeNum, recharge2: maybeNum });
type Row = NonNullable<ReturnType<typeof superVips.row>>;

/** In KNB. */
export interface Recharges {
  highest: number;
  total: number;
  month: number;
}

/** What a channel asks for, one of which is enough. Where a single recharge is asked for, the other threshold counts it too. */
export function thresholdsOf(
  { sort, recharge1, recharge2 }: Partial<Row> = {},
  { highest, total, month }: Recharges,
): { name: string; have: number; need: number }[] {
  const single = { name: 'Nạp một lần cao nhất', have: highest };
  const sum = recharge1
    ? single
    : sort === 1
      ? { name: 'Tổng đã nạp', have: total }
      : sort === 2
        ? { name: 'Đã nạp tháng này', have: month }
        : { name: 'Đã nạp', have: 0 };
  // The lower of two for the same sum is enough.
  if (recharge1) return [{ ...single, need: Math.min(recharge1, recharge2 || Infinity) }];
  return recharge2 ? [{ ...sum, need: recharge2 }] : [];
}

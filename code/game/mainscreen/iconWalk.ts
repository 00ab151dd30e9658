import type { NotifyData } from './NotifyData';

/**
 * The grid's order: from left to right, row after row. A record's row key above 0 sends it, and all that follow, down to
 * that row at least.
 */
export function iconWalk(
  records: readonly NotifyData[],
  columns: number,
  visit: (record: NotifyData, column: number, row: number) => void,
  startOf: (row: number) => number = () => 0,
): void {
  let row = 0;
  let column = startOf(0);
  for (const record of records) {
    if (record.row > 0 && record.row - 1 > row) {
      row = record.row - 1;
      column = 0;
    }
    visit(record, column, row);
    if (++column < columns) continue;
    row += 1;
    column = startOf(row);
  }
}

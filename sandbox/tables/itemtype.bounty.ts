import { BountyTaskConst } from '#modules/bountytask/tasks';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What bounties bring. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(BountyTaskConst.BoxItemTypeID, 'Rương Treo Thưởng', 5, '9011', 'Phần của người đi săn. Mở ở chỗ Sứ Giả Treo Thưởng.'),
].map((row) => [row.id, row]));

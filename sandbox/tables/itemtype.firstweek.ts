/*
 * Holds a single row, the card that `RENAME_CARD` names, keyed by that id.
 */
import { RENAME_CARD } from '#modules/xianmeng/MergeRecords';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const rows: Rows<ItemRow> = {
  [RENAME_CARD]: plain(RENAME_CARD, 'Thiếp Cùng Họ', 4, '105', 'Đổi tên theo Bang Chủ khi đã hết lượt miễn phí.'),
};

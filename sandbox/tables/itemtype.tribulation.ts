import { plain } from './itemtype';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

/** More falls for whoever has it, until midnight. */
export const dropCard = 980_003_017;

export const rows: Rows<ItemRow> = { [dropCard]: plain(dropCard, 'Thẻ Tỷ Lệ Rơi', 5, String(dropCard), 'Để trong ba lô: yêu thú thường rơi đồ gấp đôi đến hết ngày. Nửa đêm thẻ tan.') };

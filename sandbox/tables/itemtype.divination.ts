/*
 * Holds one row, whose key and id both come from `divination.key`.
 */
import { divination } from '#modules/mozundivination/prizes';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const rows: Rows<ItemRow> = { [divination.key]: plain(divination.key, 'Ma Tôn Lệnh', 5, '108', 'Dùng để bói toán ở chỗ Ma Tôn.') };

/*
 * Holds one row, keyed by the protection stone id that the upgrade table exports.
 */
import { type ItemRow, plain } from './itemtype';
import { protectionStone } from './revelationuplev';
import type { Rows } from './Tables';

export const rows: Rows<ItemRow> = { [protectionStone]: plain(protectionStone, 'Đá Bảo Vệ Ghép', 6, '208', 'Ghép hỏng thì đá vỡ thay trang bị.') };

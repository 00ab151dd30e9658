/*
 * Describes the pass EXP item and the season's box, together with the contents of that box.
 */
import { PASS_EXP } from '#modules/zhanling/pass';
import { type ItemRow, plain, usedAtOnce } from './itemtype';
import { mountainSeaItems } from './itemtype.mountainsea';
import type { Rows } from './Tables';

/** The first thing that the season's shop sells. */
export const seasonBox = 980_007_015;
/**
 * Pairs of item id and amount. The box's description spells out the same 20 and 3, so change both
 * together.
 */
export const inSeasonBox = [[mountainSeaItems.meal, 20], [mountainSeaItems.jade, 3]] as const;

export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(PASS_EXP, 'EXP Chiến Lệnh', 4, '105', 'Cộng thẳng vào bậc của Chiến Lệnh EXP.'),
  { ...plain(seasonBox, 'Ngọc Sơn Hải', 6, '204', 'Ngọc nhặt nơi núi gặp biển. Đập ra có 20 Linh Ngư Bắc Minh và 3 Vạn Thú Ngọc.'), ...usedAtOnce, sort: 2 },
].map((row) => [row.id, row]));

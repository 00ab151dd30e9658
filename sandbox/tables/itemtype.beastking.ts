/*
 * Defines the key, the consolation piece and the two chests of the beast king. Key and chests take
 * consecutive ids after the themed events' first item, so moving that number moves all three.
 */
import { CONSOLATION } from '#game/activity/beastKing';
import { numbers } from '#game/data/numbers';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

const first = numbers.themedEvents.item;
const usable = 2;

export const beastKey = first + 1;

/** The best that the beast king gives, and what lies in it. */
export const beastChests = [
  { id: first + 2, name: 'Rương Thú Vương', color: 6, gives: [[980000930, 10], [980000761, 20]] },
  { id: first + 3, name: 'Rương Vua Muôn Thú', color: 7, gives: [[980000930, 40], [980000761, 80], [950001009, 1]] },
] as const;

/**
 * The contents in gives stay out of the rows; a chest row takes only id, name and color, plus the
 * sort that plain is overridden with.
 */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(beastKey, 'Lệnh Thú Vương', 5, '9005', 'Rút thưởng ở Thú Vương Đại Hội. BOSS hay để lại.'),
  plain(CONSOLATION.item, 'Mảnh Thú Vương', 4, '9006', 'Quà an ủi của Thú Vương. Đổi lấy Lệnh Thú Vương ở Đại Hội.'),
  ...beastChests.map(({ id, name, color }, i) => ({ ...plain(id, name, color, String(9007 + i), 'Mở ra có quà của Thú Vương.'), sort: usable })),
].map((row) => [row.id, row]));

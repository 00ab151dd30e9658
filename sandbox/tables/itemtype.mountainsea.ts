import { numbers } from '#game/data/numbers';
import { type ItemRow, plain } from './itemtype';
import { kunNames } from './monstertype.mountainsea';
import type { Rows } from './Tables';

const first = numbers.mountainSeaGear.item;
/** What feeds and teaches the Kun and hatches its looks; what raises cards, a stone for each type, and what stands in for them all. */
export const mountainSeaItems = { meal: first + 1, scroll: first + 2, jade: first + 3, eggs: first + 10, stones: first + 20 };
export const cardSeries = ['Nam Sơn', 'Tây Sơn', 'Bắc Sơn', 'Đông Sơn', 'Hải Ngoại'] as const;
/** From book to book cards are stronger, and their stones rarer: so much more each is worth. */
export const worthOfBook = (book: number): number => book + 1;

export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(mountainSeaItems.meal, 'Linh Ngư Bắc Minh', 4, '209', 'Dùng để nuôi Cự Côn.'),
  plain(mountainSeaItems.scroll, 'Thôn Thiên Quyển', 5, '105', 'Dùng để dạy kỹ năng cho Cự Côn.'),
  plain(mountainSeaItems.jade, 'Vạn Thú Ngọc', 6, '204', 'Thay được Thẻ Thạch bất kỳ. Thẻ càng quý càng tốn nhiều.'),
  ...kunNames.map((name, i) => plain(mountainSeaItems.eggs + i, `Trứng ${name}`, 4 + i, '208', `Dùng để kích hoạt và tăng cấp ${name}.`)),
  ...cardSeries.map((name, i) => plain(mountainSeaItems.stones + i, `Thẻ Thạch ${name}`, 3 + i, '207', `Dùng để kích hoạt và tăng sao thẻ ${name}.`)),
].map((row) => [row.id, row]));

/*
 * Gathers the guild's items into rows keyed by id: five red packets made here, and four things
 * whose ids belong to other modules. The packets are exported with id, name and colour, and their
 * rows are built from that same list.
 */
import { numbers } from '#game/data/numbers';
import { MARKET_COIN } from '#modules/xianmeng/MarketRecords';
import { RENAME_ITEM } from '#modules/xianmeng/XianmengRecords';
import { WORSHIP_ITEM } from '#modules/xianmengcorral/XmCorralRecords';
import { silverItem } from './dropitem';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Packets take the five ids after this one, with colours 2 to 6; reordering their names would move
 * each name to another id and colour.
 */
const first = numbers.guild.item;

/** Presents for the whole guild, the plainest first. */
export const redPackets = ['Lì Xì Giấy', 'Lì Xì Lụa', 'Lì Xì Gấm', 'Lì Xì Ngọc', 'Lì Xì Rồng'].map((name, i) => ({ id: first + 1 + i, name, color: 2 + i }));

/** What guilds give and take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...redPackets.map(({ id, name, color }) => plain(id, name, color, '9021', 'Gửi cho cả Tiên Minh: ai mở nhanh thì có phần.')),
  plain(MARKET_COIN, 'Phiếu Chợ', 3, '111', 'Bán trang bị thừa ở Chợ Tiên Minh thì có, mua đồ ở đó thì dùng.'),
  plain(WORSHIP_ITEM, 'Lông Thú Vương', 5, '206', 'Rụng khi Thú Vương được gãi. Để dành nuôi Kerun.'),
  plain(silverItem, 'Thỏi Bạc', 3, '1', 'Vào thẳng túi tiền, không chiếm chỗ.'),
  plain(RENAME_ITEM, 'Biển Tên Tiên Minh', 5, '105', 'Bang Chủ dùng để đổi tên Tiên Minh.'),
].map((row) => [row.id, row]));

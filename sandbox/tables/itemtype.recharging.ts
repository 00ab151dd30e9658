import { numbers } from '#game/data/numbers';
import { lifetimeCard } from '#game/player/privilegeCards';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

const { item: first } = numbers.recharging;
/** Shells, where players learn how to get more. */
export const shell = 980_000_215;

/** What each draw of the overlord's hunt brings besides. */
export const overlordPoint = first + 1;
/** Take something off a whole cart: which, and how much of a hundred. */
export const coupons = [{ id: first + 11, percent: 10 }, { id: first + 12, percent: 20 }, { id: first + 13, percent: 30 }];
/** The special prizes of the two helps, by which of four the player gets. */
export const dragonChests = [[980_000_501, 980_000_502, 980_000_504, 980_000_506], [980_000_500, 980_000_503, 980_000_505, 980_000_507]] as const;
const dragons = ['Thanh Long', 'Xích Long', 'Kim Long', 'Bạch Long'];

export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(shell, 'Trân Bối', 4, String(shell), 'Vỏ sò quý từ Đông Hải, dùng trong bốn tiệm Trân Bối.'),
  plain(overlordPoint, 'Ấn Bá Vương', 5, String(overlordPoint), 'Mỗi lượt mở Kho Bá Vương được một ấn. Đổi trang bị ở Tiệm Điểm.'),
  ...coupons.map(({ id, percent }, i) => plain(id, `Phiếu Giảm ${percent}%`, 3 + i, String(id), `Giảm ${percent}% cho cả giỏ hàng ở Linh Lung Giới. Mỗi lần thanh toán dùng một phiếu.`)),
  { ...plain(lifetimeCard, 'Thẻ Trọn Đời', 7, String(lifetimeCard), 'Kích hoạt vĩnh viễn đặc quyền Thẻ Chí Tôn.'), sort: 2 },
  ...dragonChests.flatMap((chests, tier) => chests.map((id, i) => ({ ...plain(id, `Hòm ${dragons[i]}${tier ? ' Lớn' : ''}`, 5 + tier, String(id), 'Mở ra xem rồng giữ thứ gì.'), sort: 2 }))),
].map((row) => [row.id, row]));

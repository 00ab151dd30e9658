/*
 * Describes what the ordinary kinds of looks consume: star pills, stones, skill books and three
 * sets of gear each, plus the divine stone and a stone for each divine look. The gear is first
 * declared as sets in `gradeSets`, then `rowsOf` expands it beside the plain items, and everything
 * is keyed by id.
 */
import { ordinaryKinds } from '#game/looks/grades';
import { type ItemRow, plain } from './itemtype';
import { type GearSet, rowsOf } from '../pieces';
import { lookStone } from './skinunreal';
import { rows as divineLooks } from './skinunreal.divine';
import { divineStone } from './skinunreallevel';
import type { Rows } from './Tables';

/**
 * One string for each entry of `ordinaryKinds`, in the same order, with six words for the six
 * pieces. The arrays below follow that order too, so a kind added or moved there must be matched
 * in all of them.
 */
const gearWords = ['Yên Cương Đăng Bạt Giáp Linh', 'Lưỡi Chuôi Đốc Vỏ Tua Hồn', 'Lông Xương Gân Màng Vuốt Gió', 'Cổ Vai Tay Lưng Gối Gấu'];
/**
 * Both gold makes share these words and the same `gold[0]`; colour 5 or 6 and the second one's
 * rank 2 tell them apart.
 */
const goldWords = ['Bờm Móng Mắt Đuôi', 'Khí Linh Phách Ảnh', 'Mây Sương Nắng Sao', 'Chỉ Cúc Thêu Lót'];
/**
 * Stands alone on the plain set; the gold sets append their limit of 3 or 8, the same number as in
 * their `param1`.
 */
const abouts = ['Ngựa mang vào thì tự tin hẳn, chạy trước cả gió.', 'Lắp vào rồi, kiếm tự biết đường về vỏ.', 'Gài vào cánh, bay khuya không lạc.', 'May chắc tay, giặt bảy lần chưa phai.'];

/** Gear of the looks, by set: the plain one of each kind, of which six pieces count together, and two makes of gold, which let god pellets be eaten. */
export const gradeSets: Readonly<Record<number, GearSet>> = Object.fromEntries(ordinaryKinds.flatMap(({ gear, gold }, i): [number, GearSet][] => [
  [1100 + i, { first: gear[0], name: 'Truy Phong', words: gearWords[i], color: 4, about: abouts[i] }],
  [1110 + i, { first: gold[0], name: 'Hoàng Kim', words: goldWords[i], color: 5, about: `${abouts[i]} Cho dùng tối đa 3 Thần Đan.`, more: { param1: 3 } }],
  [1120 + i, { first: gold[0], name: 'Xích Kim', words: goldWords[i], color: 6, rank: 2, about: `${abouts[i]} Cho dùng tối đa 8 Thần Đan.`, more: { param1: 8 } }],
]));

const names = ['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'];

/** What grades are raised with, the books of their skills, and their gear. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...ordinaryKinds.flatMap(({ material, book, name, pill }, i) => [
    { ...plain(pill, `${name} Thăng Tinh Đan`, 6, '104', `Ngoại Hình ${name} tăng ngay 3 sao. Từ Bậc 2 trở lên thì hết tác dụng.`), sort: 2, sort1: 6, topequip: 1 },
    plain(material, `${name} Tinh Thạch`, 3, String(202 + i), `Dùng để tăng sao Ngoại Hình ${name}. Mỗi viên thêm 1, 2, 5 hoặc 10 điểm, tùy hôm đó ai cười với bạn.`),
    plain(book, `Sách KN ${names[i]}`, 5, '105', `Dùng để học kỹ năng Ngoại Hình ${name}.`),
  ]),
  plain(divineStone, 'Thiên Tinh', 6, '209', 'Rơi từ nơi không ai nằm mơ. Dùng để nhận và tăng sao Thần Vũ, Phi Kỵ.'),
  ...Object.values(divineLooks).map(({ id, name = '', type = 6 }) => plain(lookStone(id), `${name} Thạch`, Math.min(7, type), '209', `Dùng để kích hoạt và tăng sao ${name}.`)),
  ...rowsOf(gradeSets),
].map((row) => [row.id, row]));

/*
 * Gives an item row to each key, ticket or incense in `drawKeys`, and to the chest from the
 * machine module. The ids are fixed first, the list pairs them with name, colour and text, and the
 * last statement turns the list into rows keyed by id.
 */
import { numbers } from '#game/data/numbers';
import { CHEST } from '#modules/krzzzact/machine';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Base for the ids counted from it below: offsets 1 to 5 and 11 to 13 are taken, so a new key
 * needs another offset.
 */
const { item } = numbers.wheels;

/** What lucky draws of events take, each its own. */
export const drawKeys = {
  spirits: 980_001_252, merged: 980_005_381, week: 980_005_000, overlord: item + 1, mountain: item + 2, sea: item + 3, pyramid: item + 4, carnival: item + 5, incense: item + 11, candle: item + 12, sandalwood: item + 13,
} as const;

/**
 * A key added to `drawKeys` gets no row until it is listed here too.
 */
const list: readonly (readonly [id: number, name: string, color: number, desc: string])[] = [
  [drawKeys.spirits, 'Chìa Khóa Thần Thú', 5, 'Mở động Thánh Thú và điện Thần Tính. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.merged, 'Chìa Khóa Rễ Thần', 5, 'Mở Kho Báu Rễ Thần. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.week, 'Chìa Khóa Tuần Trăng', 5, 'Mỗi chìa một lần tầm bảo tuần. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.overlord, 'Chìa Khóa Bá Vương', 6, 'Mở kho cũ của bá vương. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.mountain, 'Chìa Khóa Côn Lôn', 5, 'Mở cửa núi trong Tháng Sơn Hải. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.sea, 'Chìa Khóa Long Cung', 5, 'Mở cửa biển trong Tháng Sơn Hải. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.pyramid, 'Xẻng Kim Tự Tháp', 5, 'Tầng càng cao càng tốn xẻng. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.carnival, 'Vé Quay Hóa Hình', 5, 'Một vé một vòng ở Hội Hóa Hình. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.incense, 'Hương Nhài', 3, 'Thắp ở Đài Cầu Nguyện thứ nhất. BOSS hay để lại, không bán bằng KNB.'],
  [drawKeys.candle, 'Hương Quế', 4, 'Thắp ở Đài Cầu Nguyện thứ hai. Thiếu thì dùng KNB thay thế.'],
  [drawKeys.sandalwood, 'Hương Trầm Ngàn Năm', 6, 'Thắp ở Đài Cầu Nguyện thứ ba. Thiếu thì dùng KNB thay thế.'],
  [CHEST, 'Rương Bí Mật', 5, 'Bỏ vào máy quay thưởng, may ra có dị thú nhỏ.'],
];

/**
 * The id doubles as the picture name. Should two entries share an id, the later one would silently
 * replace the earlier.
 */
export const rows: Rows<ItemRow> = Object.fromEntries(list.map(([id, name, color, desc]) => [id, plain(id, name, color, String(id), desc)]));

/*
 * Builds three cultivation pellets for each rebirth tier, plus one pellet that lights a rebirth
 * star directly, and keys them by id.
 */
import { ItemConst as C } from '#game/items/ItemConst';
import { type ItemRow, plain } from './itemtype';
import { tiers } from './reincarnatpellettype';
import type { Rows } from './Tables';

/**
 * One name per tier; raising tiers above ten needs more names here, or the pellets would read
 * "undefined".
 */
const names = ['Tụ Khí', 'Dưỡng Tâm', 'Ngưng Nguyên', 'Hóa Tinh', 'Thông Huyền', 'Minh Tâm', 'Đăng Vân', 'Vấn Đạo', 'Quy Chân', 'Vô Cực'];

/** A pellet of cultivation for who has been reborn so often. */
const pellet = (id: number, name: string, color: number, worth: number, rebirth: number): ItemRow => ({
  ...plain(id, name, color, '112', `Uống vào nhận ${worth.toLocaleString('vi-VN')} Tu Vi.${rebirth ? ` Cần ${rebirth} Chuyển.` : ''}`), sort: 2, sort1: 6, batch: '2|1|1|9999', param1: worth, attrnum: rebirth,
});

/**
 * Tier 3 gives REINCARNATION_START + 6 worth 8000, + 7 worth 20000, and REINCARNATION_HEIGHT_START
 * + 3 worth 40000, all needing 3 rebirths.
 */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...Array.from({ length: tiers }, (_, tier) => tier).flatMap((tier) => [
    pellet(C.REINCARNATION_START + 2 * tier, `${names[tier]} Đan`, 4, 2000 * (tier + 1), tier), pellet(C.REINCARNATION_START + 2 * tier + 1, `${names[tier]} Đại Đan`, 5, 5000 * (tier + 1), tier),
    pellet(C.REINCARNATION_HEIGHT_START + tier, `${names[tier]} Thần Đan`, 6, 10_000 * (tier + 1), tier),
  ]),
  { ...plain(C.ZHUANSHENGUPPELLET, 'Chuyển Sinh Đan', 7, '115', 'Thắp ngay một sao Chuyển Sinh, không tốn Tu Vi.'), sort: 2, sort1: 6 },
].map((row) => [row.id, row]));

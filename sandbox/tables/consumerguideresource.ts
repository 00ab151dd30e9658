/*
 * Holds the general ways to obtain things and expands each short tuple into a row keyed by its id.
 * Targets are function numbers, except for two that are monster ids.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/**
 * Left out, `title` becomes an empty string and `openday` becomes '0'; entry 7 sets '0-7' instead.
 */
type Way = readonly [txt: string, jointype?: number | string, title?: string, openday?: string];

/** Ways to get something; tasks, items and conditions name them by their numbers. */
const ways: Readonly<Record<number, Way>> = {
  1: ['Tiên Phường', Fun.SHOP],
  2: ['Săn BOSS', Fun.FIGHTBOSS, '1'],
  3: ['Thí Luyện', Fun.SHI_LIAN_DA_TING],
  4: ['Điểm danh', Fun.DAILYSIGN],
  5: ['Hợp thành', Fun.EQUIP_SYNTHESIS],
  6: ['Luyện Hóa', Fun.RESOLVE_EQUIP],
  7: ['Quà 7 ngày', Fun.SEVENDAYGIFT, '3', '0-7'],
  8: ['Nạp KNB', Fun.YUANBAOMONEY, '2'],
  9: ['Đấu Giá', Fun.AUCTIONHOUSE],
  10: ['Hoạt Động', Fun.HUOYUE],
  11: ['Quà trong thư', Fun.EMAIL_BASE],
  12: ['Rơi từ yêu thú', Fun.WILDBOSS],
  13: ['Sách KN', Fun.SHENGJIESKILL],
  14: ['Tiên Minh', Fun.XIANMENG],
  // The wolves before the town, and the dragon.
  500: ['Săn Sói Xám', 20_002],
  501: ['Rồng cấp 60', 20_010, '1'],
};

/**
 * Keys arrive as strings, so `id` is turned back into a number while `jointype` is made a string.
 */
export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(
  Object.entries(ways).map(([id, [txt, jointype = '', title = '', openday = '0']]) => [id, { id: Number(id), txt, jointype: String(jointype), title, openday }]),
);

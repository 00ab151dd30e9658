import { umbrellaPellets } from '#modules/huaxing/umbrella';
import { type ItemRow, plain, usedAtOnce } from './itemtype';
import type { Rows } from './Tables';

/** What the umbrella's steps cost. */
export const umbrellaItem = 95_002_000;

/** What the umbrella is raised with and eats. */
export const rows: Rows<ItemRow> = {
  [umbrellaItem]: plain(umbrellaItem, 'Thiên Tàm Ti', 4, '206', 'Dùng để tăng bậc La Tán.'),
  ...Object.fromEntries(['Hàm Quang Đan', 'Ngưng Sương Đan', 'Thái Hư Đan'].map((name, i) => [umbrellaPellets[i], { ...plain(umbrellaPellets[i], name, 4 + i, '104', 'La Tán hấp thu để tăng thuộc tính vĩnh viễn.'), sort: 2, sort1: 6, ...usedAtOnce }])),
};

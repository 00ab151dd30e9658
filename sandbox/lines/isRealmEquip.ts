/*
 * Describes a line of nine ranks with a code for each, in the same order, whose pieces ask for a
 * realm by the page they lie on.
 */
import { equipLines } from '#game/items/equipLines';
import type { GrowingLine } from '../gearLines';

const { names, size } = equipLines.isRealmEquip.pages;
/** Levels in a realm; the second page comes with the third. */
const LEVELS = 3;
/**
 * Page 0 stays at realm 1, since the 0 skips the product; page 1 gives 7 and page 2 gives 10.
 */
const realmOf = (page: number): number => 1 + (page && LEVELS * (page + 1));

export const line: GrowingLine = {
  fun: 'REALMEQUIP', level: 40, facts: { name: 'Trang Bị Cảnh Giới' }, 
  words: 'Uyển Mão Vòng Hài Nhẫn Quần Găng Đai Dây Phù Kiếm Bào', whose: names,
  ranks: 'Lam, Tím, Cam, Mạ Vàng, Mạ Vàng 2 Sao, Mạ Vàng 5 Sao, Đỏ Thẫm, Hồng Mơ, Sắc Màu', codes: [2000, 3000, 4000, 5000, 5002, 5005, 6000, 7000, 8000],
  about: 'Hít vào ba năm, thở ra một chiếc áo.',
  materials: ['Cảnh Giới Thạch'],
  family: 4,
  share: 200,
  more: (place) => ({ realm: realmOf(Math.floor(place / size)) }),
};

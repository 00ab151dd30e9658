import { ItemPosition as P } from '#game/items/ItemPosition';
import { type ItemRow, plain } from './itemtype';
import { lineType, piece } from '../pieces';
import type { Rows } from './Tables';

const words = ['Bàn Đạp', 'Yên', 'Giáp Ngựa', 'Dây Cương'];
const makes = ['Da Trâu', 'Huyền Thiết', 'Long Lân'];
/** Forges mount gear, and raises its grade. */
export const saddleItems = { forge: 95_001_003, grade: 95_001_007 };
/** The suit of the first make; the others follow. */
export const firstSaddleSet = 1131;
/** Their pictures: stirrups, saddle, armour, reins. */
export const firstSaddleIcon = 9021;
/** A make has ten types. */
export const saddleType = (place: number, make: number): number => lineType(P.ITEMPOSITION_RIDING_BEGIN + place, 3 + make, 10 * make + 1);

/** Gear of mounts: four pieces of each make. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...makes.flatMap((make, m) => words.map((word, i) => piece(saddleType(i, m), `${word} ${make}`, word, P.ITEMPOSITION_RIDING_BEGIN + i, 3 + m, 10 * m + 1, 'Thú cưỡi mang vào thì chịu đứng yên.', { equipsetid1: firstSaddleSet + m, rid: String(firstSaddleIcon + i) }))),
  plain(saddleItems.forge, 'Cao Thuộc Da', 3, '104', 'Dùng để cường hóa yên cương.'),
  plain(saddleItems.grade, 'Kim Tuyến', 4, '206', 'Dùng để tăng bậc yên cương.'),
].map((row) => [row.id, row]));

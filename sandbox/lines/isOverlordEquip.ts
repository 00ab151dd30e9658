/*
 * Describes a made line whose rank names come from the game's own string table.
 */
import { OverLordStringTable } from '#game/items/lines/isOverlordEquip';
import type { GrowingLine } from '../gearLines';

/**
 * The first entry is dropped, so index 0 is rank 1. Codes then run 4001 to 4003, 5004 and on.
 */
const ranks = OverLordStringTable.Name.slice(1);

export const line: GrowingLine = {
  fun: 'OVERLORDEQUIP', level: 55, isMade: true, words: 'Mão Bào Giáp Đai Hài Kích Uyển Quần Găng Dây Nhẫn Vòng Ấn Phù Châu Kiếm',
  ranks: ranks.join(', '), codes: ranks.map((_, i) => 1000 * (4 + Math.floor(i / 3)) + i + 1), about: 'Ai mặc vào cũng thấy mình cao thêm nửa thước.',
  materials: ['Bá Vương Thiết', 'Bá Vương Tinh'], family: 3,
  numbers: { material: 980_006_909, set: 34_000 },
};

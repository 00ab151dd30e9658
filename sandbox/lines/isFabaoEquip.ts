/*
 * Lists sets 201 and 202, which start at the same position and share their four words and colour.
 * They differ in name, text, rank and param1: 5 for the first, 10 for the second.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { ListedLine } from '../gearLines';

export const line: ListedLine = {
  sets: {
    201: {
      first: P.ITEMPOSITION_FABAOEQUIP_START,
      name: 'Càn Khôn',
      words: 'Kính Đỉnh Chung Phiên',
      color: 5,
      about: 'Úp lại là trời, ngửa ra là đất.',
      more: { param1: 5 },
    },
    202: {
      first: P.ITEMPOSITION_FABAOEQUIP_START,
      name: 'Thái Hư',
      words: 'Kính Đỉnh Chung Phiên',
      color: 5,
      rank: 2,
      about: 'Nhìn vào chỉ thấy chỗ trống, mà chỗ trống cũng nhìn lại.',
      more: { param1: 10 },
    },
  },
};

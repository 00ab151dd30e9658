/*
 * Builds the rows of task items and, from the same list, the ids of those that are used at a
 * place.
 */
import { plain, type ItemRow } from './itemtype';
import type { Rows } from './Tables';

/**
 * Setting used does two things: the row gets sort 2 instead of 0, and the id joins handedOut.
 * Leaving it out counts as false.
 */
const list: readonly (readonly [id: number, name: string, icon: number, desc: string, used?: boolean])[] = [
  [960009001, 'Gầu Nước Giếng', 101, 'Nước giếng ở Bến Mộng. Ghé tai vào nghe được tiếng thở.'],
  [960009002, 'Tử Vân Chi', 208, 'Cỏ thuốc mọc bên suối, ban đêm tự khép lá.'],
  [960009003, 'Đèn Lồng Giấy', 105, 'Đèn của Lạc Vân. Chỗ cầm còn hằn vết tay nắm chặt.', true],
  [960009004, 'Đất Sét Đỏ', 201, 'Đất làm khuôn chuông, mịn như bột.'],
  [960009005, 'Hương An Thần', 208, 'Hương chế từ Tử Vân Chi. Đừng ngửi lúc đang đứng.', true],
  [960009006, 'Chày Gõ Chuông', 209, 'Hai nửa chày buộc lại bằng dây đỏ của Bà Lão Bán Trà.', true],
  [960009007, 'Củi Khô', 208, 'Cành đã rụng. Không cây nào bị đánh thức.'],
];

/** Things of the tasks. Those that are used at a place are handed out with the task. */
export const rows: Rows<ItemRow> = Object.fromEntries(list.map(([id, name, icon, desc, used]) => [id, { ...plain(id, name, 3, String(icon), desc), sort: used ? 2 : 0 }]));

/**
 * Keeps list order and yields 960009003, 960009005 and 960009006. The empty slots in the pattern
 * skip to the fifth element, used.
 */
export const handedOut = list.filter(([, , , , used]) => used).map(([id]) => id);

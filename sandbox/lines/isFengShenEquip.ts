/*
 * Describes a line that opens at level 88, and its four subs open at that same level. It has seven
 * words and ten ranks and gives no codes of its own. The names for whose are read from the page
 * names in equipLines, so a change there reaches this line too.
 */
import { equipLines } from '#game/items/equipLines';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'FENGSEHNEQUIP', level: 88,
  subs: {
    FENGSEHNEQUIP_NEZHA: { name: 'Na Tra', level: 88 },
    FENGSEHNEQUIP_AOBING: { name: 'Ngao Bính', level: 88 },
    FENGSEHNEQUIP_WUKONG: { name: 'Ngộ Không', level: 88 },
    FENGSEHNEQUIP_YANGJIAN: { name: 'Dương Tiễn', level: 88 },
  },
  words: 'Thương Luân Lụa Vòng Sen Bào Phù', whose: equipLines.isFengShenEquip.pages.names,
  ranks: 'Hạ Phàm, Nhập Môn, Xuất Sơn, Trấn Quan, Phá Trận, Đăng Đàn, Phong Tướng, Phong Vương, Phong Thần, Quy Vị',
  about: 'Mượn của một đứa trẻ, trả lại thì nó đã lớn.',
  materials: ['Phong Thần Phù'], family: 1,
  numbers: { material: 980_006_911, set: 35_000 },
};

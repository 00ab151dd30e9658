import type { Passive } from './server/passives';

/** Magic treasures by their kinds, the main one first: name, colour, and for further ones the realm and star that open their levels. */
export const treasureFacts: readonly (readonly [name: string, color: number, opentype: number, openstar: number])[] = [
  ['Phiên Thiên Ấn', 5, 0, 0],
  ['Cửu Long Đỉnh', 4, 2, 1],
  ['Hỗn Nguyên Châu', 4, 3, 2],
  ['Tru Tiên Kiếm', 5, 4, 3],
  ['Âm Dương Kính', 5, 5, 3],
  ['Thất Bảo Thụ', 6, 6, 4],
];
export const MAIN_LEVELS = 130;
export const FURTHER_LEVELS = 50;
export const TREASURE_STARS = 10;

/** What levels and skills cost. */
export const treasureItems = { level: 981_090_011, lesson: 981_090_012, damage: 960_000_651, pill: 970_011_301 };
/** What wins and raises a further treasure. */
export const starItemOf = (treasure: number): number => 960_000_609 + treasure;

/** The main treasure's skills from its second place on, by their kinds from 5002, the step that each takes, and what it does for its owner. */
export const mainSkills: readonly (readonly [name: string, desc: string, step: number, passive?: (worth: number) => Passive])[] = [
  ['Phá Giáp Ấn', 'Sát thương mọi Pháp Bảo tăng %1%.', 3],
  ['Chấn Hồn', 'Sát thương mọi Pháp Bảo tăng %1%.', 6],
  ['Tật Quang', 'Pháp Bảo ra đòn nhanh hơn %1%.', 9],
  ['Phiên Thiên', 'Sát thương mọi Pháp Bảo tăng %1%.', 12],
  ['Hóa Thạch', 'Hóa đá được quái cao hơn %1 cấp.', 0],
  ['Hộ Chủ', 'Giảm %1% sát thương chủ nhân phải chịu.', 0, (guards) => ({ guards })],
  ['Quy Nguyên', 'Mỗi 20 giây hồi %1% HP.', 0, (heals) => ({ heals, everyS: 20 })],
];
export const SKILL_LEVELS = 5;
/** The kinds of further treasures' skills, two each. */
export const furtherSkill = (treasure: number, place: number): number => 15_911 + 2 * (treasure - 2) + place - 1;

/** Heirlooms, and what their six fragments are called. */
export const heirloomFacts: readonly (readonly [name: string, parts: string])[] = [
  ['Kim Ngọc Đỉnh', 'Nắp Tai Chân Thân Quai Lửa'],
  ['Hộ Mệnh Đăng', 'Đài Bấc Dầu Chụp Quai Ánh'],
  ['Hỗn Nguyên Tán', 'Cán Nan Lụa Chỉ Ngọc Tua'],
  ['Kim Linh Ấn', 'Núm Thân Mặt Dây Chữ Hộp'],
];
export const fragmentItem = (heirloom: number, fragment: number): number => 970_007_000 + 100 * heirloom + fragment;

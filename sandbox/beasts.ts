/*
 * Holds the tables of god beasts and their skills, and builds skill ids by arithmetic. An id is
 * 1000 times a skill's number plus its level, so shared skills and beasts' own ones divide one
 * range between them.
 */
import type { Passive } from './server/passives';

/** The god beasts: name, colour, what their own skill is called and does. */
export const godBeasts: readonly (readonly [name: string, type: number, skill: string, desc: string])[] = [
  ['Kỳ Lân', 4, '', ''],
  ['Thanh Long', 3, 'Long Ngâm', 'Công tăng %1.'],
  ['Bạch Hổ', 3, 'Hổ Khiếu', 'Công tăng %1.'],
  ['Chu Tước', 4, 'Phần Thiên', 'Công tăng %1.'],
  ['Huyền Vũ', 4, 'Trấn Hải', 'Công tăng %1.'],
  ['Ứng Long', 5, 'Hô Phong', 'Công tăng %1.'],
  ['Bạch Trạch', 5, 'Thông Linh', 'Công tăng %1.'],
  ['Tất Phương', 6, 'Dẫn Hỏa', 'Công tăng %1.'],
  ['Chúc Long', 6, 'Hàm Chúc', 'Công tăng %1.'],
];
export const beastItems = { token: 95_004_001, star: 95_004_002, skill: 95_004_003 };
export const topBeastStar = 8;
export const topDegree = 90;
export const skillTop = 5;
/** What a level of a beast's own skill adds to the attack. */
export const skillWorth = (beast: number, level: number): number => 50 * beast * level;

const first: readonly (readonly [name: string, desc: string, passive: Passive])[] = [
  ['Thần Uy', 'Đòn đánh mạnh hơn 2%.', { strikes: 2 }],
  ['Kim Thân', 'Thủ tăng 3%.', { armour: 3 }],
  ['Hồi Xuân', 'Mỗi 20 giây hồi 2% HP.', { heals: 2, everyS: 20 }],
  ['Hóa Thạch', 'Da hóa đá, có 2% khả năng đòn địch chỉ sượt qua.', { dodges: 2 }],
  ['Tật Phong', 'Đòn nhanh như gió, bạo kích nhiều thêm 3%.', { criticals: 3 }],
  ['Tiến Hóa: Giác', 'Sừng thần hiện ra, đòn đánh mạnh hơn 5%.', { strikes: 5 }],
  ['Tiến Hóa: Dực', 'Cánh thần hiện ra, giảm 5% sát thương phải chịu.', { guards: 5 }],
];
/**
 * The id follows from the row's place, so moving a row renumbers skills: the third gets 4_102_001.
 * An eleventh row would get 4_110_001, the same as ownSkill(0).
 */
export const firstBeastSkills = first.map(([name, desc, passive], i) => ({ id: 1000 * (4100 + i) + 1, name, desc, passive }));
/**
 * The level has the last three digits and must stay below 1000, or it runs into the next beast's
 * ids: ownSkill(2, 5) is 4_112_005.
 */
export const ownSkill = (beast: number, level = 1): number => 1000 * (4110 + beast) + level;

import type { skills } from '#game/data/skills';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;

/** The skills that looks of a kind bring with their second star and their last. */
export const lookSkills = (kind: number): readonly [number, number] => [1000 * (2170 + 2 * kind) + 1, 1000 * (2171 + 2 * kind) + 1];
/** The skill that the veins of a kind wake, and those of the two suits. */
export const veinSkill = (kind: number): number => 1000 * (2190 + kind) + 1;
export const suitSkills = [2_085_001, 2_086_001] as const;

const ofLooks: readonly (readonly [name: string, desc: string])[] = [
  ['Phi Đề', 'Chạy nhanh hơn 5% khi cưỡi thú.'], ['Đạp Vân', 'Xuống thú cưỡi, né tránh tăng 3% trong 5 giây.'],
  ['Kiếm Ý', 'Đòn đánh thường mạnh hơn 4%.'], ['Phá Quân', 'Có 5% bỏ qua phòng thủ của mục tiêu.'],
  ['Thuận Phong', 'Mỗi 10 giây hồi 1% HP.'], ['Che Trời', 'Giảm 3% sát thương phải chịu.'],
  ['Thiết Y', 'Phòng thủ tăng 4%.'], ['Bất Hoại', 'HP dưới 20%, giảm 10% sát thương phải chịu.'],
];
const needs = [2, 5];

const list: readonly Partial<Skill>[] = [
  ...[1, 2, 3, 4].flatMap((kind) => lookSkills(kind).map((id, i) => ({ id, name: ofLooks[2 * (kind - 1) + i][0], desc: ofLooks[2 * (kind - 1) + i][1], needlevel: needs[i] }))),
  ...['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'].map((name, i) => ({ id: veinSkill(i + 1), name: `Linh Mạch ${name}`, desc: 'Thuộc tính của Hóa Hình này tăng %1%2.' })),
  { id: suitSkills[0], name: 'Niết Bàn', desc: 'Gục ngã một lần mỗi trận, đứng dậy với 20% HP.', effectspot: 'root' },
  { id: suitSkills[1], name: 'Nguyệt Hoa', desc: 'Sen nở dưới chân, mỗi 15 giây hồi 5% HP.', action: 'magic2' },
];

/** Skills that looks bring by themselves: nobody learns or casts them. */
export const rows: Rows<Skill> = Object.fromEntries(list.map((row) => [row.id, { type: Math.floor(row.id! / 1000), rid: Math.floor(row.id! / 1000), level: 1, ...row } as Skill]));

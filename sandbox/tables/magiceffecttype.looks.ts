import type { Passive } from '../server/passives';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

/** The skills that looks of a kind bring with their second star and their last. */
export const lookSkills = (kind: number): readonly [number, number] => [1000 * (2160 + 2 * kind) + 1, 1000 * (2161 + 2 * kind) + 1];
/** The finest looks of a kind also raise its grade, once they have this star. */
export const gradeSkill = (kind: number): number => [2_178_001, 2_378_001, 2_674_001, 2_778_001][kind - 1];
const GRADE_STAR = 3;
/** The skill that the veins of a kind wake, and those of the two suits. */
export const veinSkill = (kind: number): number => 1000 * (2190 + kind) + 1;
export const suitSkills = [2_085_001, 2_086_001] as const;

const ofLooks: readonly (readonly [name: string, desc: string, passive: Passive])[] = [
  ['Phi Đề', 'Khi cưỡi thú, mỗi 10 giây hồi 1% HP.', { heals: 1, everyS: 10 }], ['Đạp Vân', 'Khi cưỡi thú, có 3% khả năng đòn địch chỉ sượt qua.', { dodges: 3 }],
  ['Kiếm Ý', 'Đòn đánh mạnh hơn 4%.', { strikes: 4 }], ['Phá Quân', 'Có 5% khả năng bỏ qua Thủ của mục tiêu.', { pierces: 5 }],
  ['Thuận Phong', 'Mỗi 10 giây hồi 1% HP.', { heals: 1, everyS: 10 }], ['Che Trời', 'Giảm 3% sát thương phải chịu.', { guards: 3 }],
  ['Thiết Y', 'Khi bị đánh, Thủ tăng 4%.', { armour: 4 }], ['Bất Hoại', 'HP dưới 20%, giảm 10% sát thương phải chịu.', { guards: 10, below: 20 }],
];
const needs = [2, 5];

const list: readonly (Partial<SkillRow> & { id: number })[] = [
  ...[1, 2, 3, 4].flatMap((kind) => lookSkills(kind).map((id, i) => {
    const [name, desc, passive] = ofLooks[2 * (kind - 1) + i];
    return { id, name, desc, passive, needlevel: needs[i] };
  })),
  ...['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'].map((name, i) => ({ id: veinSkill(i + 1), name: `Linh Mạch ${name}`, desc: 'Thuộc tính của Hóa Hình này tăng %1%2.' })),
  ...['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'].map((name, i) => ({ id: gradeSkill(i + 1), name: `Hợp Tướng ${name}`, desc: `Thuộc tính sao của ${name} ở Ngoại Hình tăng 2%.`, needlevel: GRADE_STAR })),
  { id: suitSkills[0], name: 'Niết Bàn', desc: 'Mỗi trận một lần, gục ngã rồi lại đứng dậy với 20% HP.', effectspot: 'root', passive: { rises: 20 } },
  { id: suitSkills[1], name: 'Nguyệt Hoa', desc: 'Sen nở dưới chân, mỗi 15 giây hồi 5% HP.', action: 'magic2', passive: { heals: 5, everyS: 15 } },
];

/** Skills that looks bring by themselves: nobody learns or casts them. */
export const rows: Rows<SkillRow> = Object.fromEntries(list.map((row) => [row.id, { type: Math.floor(row.id / 1000), rid: Math.floor(row.id / 1000), level: 1, ...row } as SkillRow]));

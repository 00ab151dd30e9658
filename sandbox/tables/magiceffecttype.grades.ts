import { numbers } from '#game/data/numbers';
import type { skills } from '#game/fight/skills';
import { ordinaryKinds } from '#game/looks/grades';
import type { RowFor, Rows } from './Tables';

const told = [
  ['Thiên Lý', 'Đường xa mấy cũng thành gần. Thuộc tính Chiến Kỵ tăng 10%.'], ['Kiếm Tâm', 'Kiếm chưa rút, lòng đã sắc. Thuộc tính Thần Binh tăng 10%.'],
  ['Thừa Phong', 'Gió nào cũng là gió thuận. Thuộc tính Thần Dực tăng 10%.'], ['Kim Cang', 'Áo không rách, người không lui. Thuộc tính Chiến Giáp tăng 10%.'],
];

/** The first level of the skill that divine weapons (5) or mounts (6) bring. */
export const divineSkill = (part: number): number => 1000 * (5946 + part) + 1;
const divine = { 5: ['Phá Hiểu', 'Ở Đất Không Mộng, đòn đánh mạnh hơn %1%.'], 6: ['Thăng Vân', 'Ở Đất Không Mộng, giảm %1% sát thương phải chịu.'] };

const skill = (id: number, name: string, desc: string, more: object = {}) => ({ id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level: id % 1000, name, desc, ...more });

/** What two pieces of a kind's gold gear bring, and what all four do. */
export const goldSkills = (kind: number): readonly [number, number] => [1000 * (numbers.additions.other + 2 * kind) + 1, 1000 * (numbers.additions.other + 2 * kind + 1) + 1];
const gold = [['Kim Đề', 'Kim Yên'], ['Kim Phong', 'Vỏ Vàng'], ['Kim Vũ', 'Kim Dực'], ['Kim Tuyến', 'Kim Giáp']];

/** The skill of each grade, which its book teaches, and those of divine looks. */
export const rows = Object.fromEntries([
  ...ordinaryKinds.map(({ skill: id, book }, i) => skill(id, told[i][0], told[i][1], { power: 1000, generality: 1, needitemtype: book, needitemcount: 1 })),
  ...Object.entries(divine).flatMap(([part, [name, desc]]) => [5, 10].map((share, i) => skill(divineSkill(Number(part)) + i, name, desc.replace('%1', String(share)), { passive: { [Number(part) === 5 ? 'strikes' : 'guards']: share } }))),
  ...gold.flatMap((names, i) => goldSkills(i + 1).map((id, n) => (
    skill(id, names[n], n ? 'Giảm 2% sát thương phải chịu.' : 'Đòn đánh mạnh hơn 2%.', { passive: n ? { guards: 2 } : { strikes: 2 } })))),
].map((row) => [row.id, row])) as unknown as Rows<RowFor<typeof skills>>;

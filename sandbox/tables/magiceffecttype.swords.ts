import { soulSkillId, soulSkillLevels, suitSkill, swordItems } from '../swords';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

const skill = (id: number, level: number, name: string, desc: string, more: Partial<SkillRow>) => ({ id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level, name, desc, generality: 1, ...more });
const price = { needitemtype: swordItems.skill, needitemcount: 20 };

/** Skills of the swords' suits and of their soul. */
export const rows = Object.fromEntries([
  skill(suitSkill(1), 1, 'Canh Khuya Kiếm Trận', 'Khi bay, phi kiếm chém trả một nửa mỗi đòn phải chịu. Đang ngủ cũng chém.', { ...price, passive: { returns: 50 } }),
  skill(suitSkill(2), 1, 'Rạng Đông Kiếm Trận', 'Kiếm quang lóa mắt, đòn đánh dễ bạo kích hơn 5%.', { ...price, passive: { criticals: 5 } }),
  ...Array.from({ length: soulSkillLevels }, (_, i) => skill(soulSkillId(i + 1), i + 1, 'Nhân Kiếm Hợp Nhất', `Người và kiếm là một, đòn đánh mạnh hơn ${2 * (i + 1)}%.`, { passive: { strikes: 2 * (i + 1) } })),
].map((row) => [row.id, row])) as unknown as Rows<SkillRow>;

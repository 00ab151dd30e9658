import type { skills } from '#game/data/skills';
import { soulSkillId, soulSkillLevels, suitSkill, swordItems } from '../swords';
import type { RowFor, Rows } from './Tables';

const skill = (id: number, level: number, name: string, desc: string, more = {}) => ({ id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level, name, desc, generality: 1, ...more });
const price = { needitemtype: swordItems.skill, needitemcount: 20 };

/** Skills of the swords' suits and of their soul. */
export const rows = Object.fromEntries([
  skill(suitSkill(1), 1, 'Canh Khuya Kiếm Trận', 'Khi bay, phi kiếm chém kẻ đuổi theo. Đang ngủ cũng chém.', price),
  skill(suitSkill(2), 1, 'Rạng Đông Kiếm Trận', 'Kiếm quang lóa mắt, đòn kế tiếp dễ bạo kích hơn 5%.', price),
  ...Array.from({ length: soulSkillLevels }, (_, i) => skill(soulSkillId(i + 1), i + 1, 'Nhân Kiếm Hợp Nhất', `Sát thương phi kiếm tăng ${2 * (i + 1)}%.`)),
].map((row) => [row.id, row])) as unknown as Rows<RowFor<typeof skills>>;

import type { skills } from '#game/data/skills';
import { COMMON_SKILL } from '#modules/ride/mounts';
import type { RowFor, Rows } from './Tables';

export const mountSkillIds = [2_001_001, 2_002_001, 2_003_001];
const own = [['Linh Hoạt', 'Né tránh tăng 2% khi cưỡi thú.'], ['Hộ Chủ', 'Giảm 2% sát thương phải chịu.'], ['Cuồng Xung', 'Có 3% gây thêm một nửa sát thương.']];
/** By all mounts at their last step, and by the best set of their gear. */
const commonLevels = 48 + 3;
const skill = (id: number, level: number, name: string, desc: string) => ({ id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level, name, desc });

/** Skills of mounts, and the one that all of them raise together. */
export const rows = Object.fromEntries([
  ...own.map(([name, desc], i) => skill(mountSkillIds[i], 1, name, desc)),
  ...Array.from({ length: commonLevels }, (_, i) => skill(COMMON_SKILL + i, i + 1, 'Vạn Thú Quy Tông', `Công kích tăng ${i + 1}%.`)),
].map((row) => [row.id, row])) as unknown as Rows<RowFor<typeof skills>>;

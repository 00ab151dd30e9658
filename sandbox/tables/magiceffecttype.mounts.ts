import { COMMON_SKILL } from '#modules/ride/mounts';
import type { Passive } from '../server/passives';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

export const mountSkillIds = [2_001_001, 2_002_001, 2_003_001];
const own: readonly (readonly [name: string, desc: string, passive?: Passive])[] = [
  ['Linh Hoạt', 'Có 2% khả năng đòn địch chỉ sượt qua.', { dodges: 2 }], ['Hộ Chủ', 'Giảm 2% sát thương phải chịu.', { guards: 2 }],
  // The mount itself is seen to charge.
  ['Cuồng Xung', 'Có 3% khả năng gây thêm một nửa sát thương.'],
];
/** By all mounts at their last step, and by the best set of their gear. */
const commonLevels = 48 + 3;
const skill = (id: number, level: number, name: string, desc: string, passive?: Passive) => ({ id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level, name, desc, passive });

/** Skills of mounts, and the one that all of them raise together. */
export const rows = Object.fromEntries([
  ...own.map(([name, desc, passive], i) => skill(mountSkillIds[i], 1, name, desc, passive)),
  ...Array.from({ length: commonLevels }, (_, i) => skill(COMMON_SKILL + i, i + 1, 'Vạn Thú Quy Tông', `Đòn đánh mạnh hơn ${i + 1}%.`, { strikes: i + 1 })),
].map((row) => [row.id, row])) as unknown as Rows<SkillRow>;

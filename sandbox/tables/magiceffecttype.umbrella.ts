import type { skills } from '#game/data/skills';
import { umbrellaSkills } from '#modules/huaxing/umbrella';
import type { RowFor, Rows } from './Tables';

const texts = [['Che Mưa', 'Giảm 2% sát thương phải chịu.'], ['Đón Gió', 'Né tránh tăng 2%.'], ['Tụ Linh', 'Mỗi 15 giây hồi 2% HP.']];

/** Skills of the umbrella. */
export const rows = Object.fromEntries(umbrellaSkills.map(({ id }, i) => [id, { id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level: 1, name: texts[i][0], desc: texts[i][1] }])) as unknown as Rows<RowFor<typeof skills>>;

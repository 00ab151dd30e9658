/*
 * Joins names, words and passives to the umbrella's skill ids by position, one row of level 1 for
 * each id.
 */
import { umbrellaSkills } from '#modules/huaxing/umbrella';
import type { Passive } from '../server/passives';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

const own: readonly (readonly [name: string, desc: string, passive: Passive])[] = [
  ['Che Mưa', 'Giảm 2% sát thương phải chịu.', { guards: 2 }], ['Đón Gió', 'Có 2% khả năng đòn địch chỉ sượt qua.', { dodges: 2 }], ['Tụ Linh', 'Mỗi 15 giây hồi 2% HP.', { heals: 2, everyS: 15 }],
];

/** Skills of the umbrella. */
export const rows = Object.fromEntries(umbrellaSkills.map(({ id }, i) => {
  // Both lists must keep the same order, and `own` needs an entry for each id: taking apart a
  // missing one throws while the table loads.
  const [name, desc, passive] = own[i];
  return [id, { id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level: 1, name, desc, passive }];
})) as unknown as Rows<SkillRow>;

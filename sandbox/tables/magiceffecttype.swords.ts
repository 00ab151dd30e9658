/*
 * Makes the rows of two sword suits and of the soul's skill, all through one helper that reads the
 * type out of the id. Ids come from the swords module, so this table must follow its numbering.
 */
import { soulSkillId, soulSkillLevels, suitSkill, swordItems } from '../swords';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

/** Behind a skill's own number its id has three digits for the level. */
const skill = (id: number, level: number, name: string, desc: string, more: Partial<SkillRow>) => {
  // Drops the three digits of the level, so an id 1234005 would give type 1234. The level itself
  // is passed separately and has to agree with those digits.
  const type = Math.floor(id / 1000);
  return { id, type, rid: type, level, name, desc, generality: 1, ...more };
};

/**
 * Both suits cost this; the soul's skill has no price in its rows.
 */
const price = { needitemtype: swordItems.skill, needitemcount: 20 };
const suits = [
  skill(suitSkill(1), 1, 'Canh Khuya Kiếm Trận', 'Khi bay, phi kiếm chém trả một nửa mỗi đòn phải chịu. Đang ngủ cũng chém.', {
    ...price,
    passive: { returns: 50 },
  }),
  skill(suitSkill(2), 1, 'Rạng Đông Kiếm Trận', 'Kiếm quang lóa mắt, đòn đánh dễ bạo kích hơn 5%.', { ...price, passive: { criticals: 5 } }),
];

/** Each level of the soul's skill makes blows two percent stronger. */
const soul = Array.from({ length: soulSkillLevels }, (_, i) => {
  const level = i + 1;
  // The percentage stands in the words and in `strikes`, both 2 x level: level 3 says and gives 6.
  return skill(soulSkillId(level), level, 'Nhân Kiếm Hợp Nhất', `Người và kiếm là một, đòn đánh mạnh hơn ${2 * level}%.`, {
    maxlev: soulSkillLevels,
    passive: { strikes: 2 * level },
  });
});

export const rows = Object.fromEntries([...suits, ...soul].map((row) => [row.id, row])) as unknown as Rows<SkillRow>;

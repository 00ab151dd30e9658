/** The swords to fly on, from type 2 on: name, colour, and the weapon that lies under one's feet. */
export const flySwords: readonly (readonly [name: string, type: number, figure: string])[] = [
  ['Mộng Du Kiếm', 2, 'leaf'], ['Gối Mây Kiếm', 3, 'river'], ['Ru Trăng Kiếm', 4, 'moon'], ['Dạ Hành Kiếm', 5, 'twin'],
  ['Gà Gáy Kiếm', 3, 'broad'], ['Tan Sương Kiếm', 4, 'star'], ['Triêu Dương Kiếm', 6, 'flame'],
];
export const firstSword = 2;
export const topSwordStar = 15;
/** Their models, and the looks under which the world knows them. */
export const firstSwordModel = 120;
export const firstSwordLook = 190;

export const swordItems = { own: 95_006_001, star: 95_006_002, soul: [95_006_003, 95_006_004, 95_006_005], skill: 95_006_006 };
/** Skill types: the suits' and the soul's. */
export const suitSkill = (suit: number): number => 1000 * (4130 + suit) + 1;
export const soulSkillLevels = 5;
export const soulSkillId = (level: number): number => 4_133_000 + level;

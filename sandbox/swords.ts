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

/** The villa: name of each map, its boss with level and figure. */
export const villaBosses: readonly (readonly [map: string, boss: string, level: number, rid: number])[] = [
  ['Sân Mài Kiếm', 'Cáo Trộm Đá Mài', 48, 20_001], ['Lò Nguội', 'Sói Ngửi Sắt', 52, 20_002], ['Giếng Tôi', 'Rùa Gác Giếng', 56, 20_004],
  ['Hành Lang Vỏ', 'Hổ Gặm Vỏ Kiếm', 60, 20_005], ['Kho Kiếm Gãy', 'Quỷ Đếm Mảnh', 65, 20_006], ['Gác Tua Đỏ', 'Hồ Tết Tua', 70, 20_007],
  ['Mộ Kiếm', 'Hồn Quên Rút', 75, 20_008], ['Đài Thử Kiếm', 'Lân Chịu Đòn', 80, 20_009], ['Đỉnh Vô Phong', 'Rồng Nuốt Kiếm', 90, 20_010],
];
export const firstVillaMap = 49_901;
export const villaBoss = (place: number): number => 20_051 + place;

import { GameFunNumber } from '#game/data/GameFunNumber';

/** The swords to fly on, from type 2 on: name, colour, and the weapon that lies under one's feet. */
export const flySwords: readonly (readonly [name: string, type: number, figure: string])[] = [
  ['Mộng Du Kiếm', 2, 'leaf'], ['Kiếm Gối Mây', 3, 'river'], ['Kiếm Ru Trăng', 4, 'moon'], ['Dạ Hành Kiếm', 5, 'twin'],
  ['Kiếm Gà Gáy', 3, 'broad'], ['Kiếm Tan Sương', 4, 'star'], ['Triêu Dương Kiếm', 6, 'flame'],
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

/** What happens in the air, by height: type, name, boss, what is told of it, and for others than fights the function that it leads to. */
export const flightEvents: readonly {
  height: number;
  type: number;
  name: string;
  desc: string;
  link?: string;
  boss?: readonly [name: string, level: number, rid: number];
}[] = [
  {
    height: 10,
    type: 3,
    name: 'Mây lạc đường',
    desc: 'Một đám mây hỏi lối về Vào Mộng. Đi cùng nó một đoạn chăng?',
    link: `${GameFunNumber.SHENGJIECHALLENGE}`,
  },
  { height: 13, type: 1, name: 'Cáo chặn lối', desc: 'Con cáo này bảo trời là của nó, có giấy tờ hẳn hoi.', boss: ['Cáo Thu Phí', 45, 20_001] },
  { height: 25, type: 2, name: 'Sáu tầng gió', desc: 'Gió xếp thành sáu tầng, tầng nào cũng có kẻ đứng canh.', boss: ['Phong Yêu', 48, 20_008] },
  { height: 40, type: 1, name: 'Trâu cày mây', desc: 'Ruộng mây đang cày dở. Trâu không thích bị nhìn.', boss: ['Trâu Cày Mây', 52, 20_003] },
  {
    height: 55,
    type: 3,
    name: 'Tiếng búa vọng',
    desc: 'Từ đây nghe rõ lò rèn Thiết Sơn gõ nhịp. Kiếm của bạn cũng nghe.',
    link: `${GameFunNumber.FORGE_BASE}|1`,
  },
  { height: 70, type: 2, name: 'Sáu cửa trăng', desc: 'Trăng có sáu cửa, cửa nào cũng khóa trong.', boss: ['Hồ Giữ Chìa', 58, 20_007] },
  { height: 85, type: 1, name: 'Lân ngủ gật', desc: 'Đừng gọi to. Gọi nhỏ nó cũng dậy.', boss: ['Lân Ngủ Gật', 62, 20_009] },
  { height: 100, type: 1, name: 'Rồng đỡ trời', desc: 'Nó đỡ trời đã ba nghìn năm, đang tìm người thay ca.', boss: ['Rồng Đỡ Trời', 68, 20_010] },
];
export const flightTop = 100;
export const flightBoss = (event: number): number => 20_070 + event;

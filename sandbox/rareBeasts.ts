/** Rare beasts by their groups: name, figure and colour. */
const groups: Readonly<Record<number, readonly (readonly [name: string, type: string, color: number])[]>> = {
  1: [['Hỏa Hồ', 'fox', 3], ['Tuyết Thố', 'rabbit', 3], ['Trúc Hùng', 'panda', 3], ['Kim Thiềm', 'toad', 4], ['Linh Lộc', 'deer', 4]],
  2: [['Thanh Xà', 'snake', 4], ['Hoàng Anh', 'chick', 4], ['Thương Lang', 'wolf', 4], ['Huyền Quy', 'turtle', 4], ['Bạch Hạc', 'crane', 5]],
  3: [['Mãnh Hổ', 'tiger', 5], ['Băng Lang', 'frostwolf', 5], ['Hỏa Ngưu', 'fireox', 5], ['Lôi Bằng', 'thunderroc', 5], ['Kỳ Lân', 'qilin', 5]],
  4: [['Cửu Vĩ', 'foxlord', 5], ['Hải Xà', 'seaserpent', 5], ['Côn Bằng', 'kun', 6], ['Giao Long', 'dragon', 6], ['Hỏa Kỳ Lân', 'qilinlord', 6]],
  11: [
    ['Thanh Long', 'azuredragon', 6],
    ['Bạch Hổ', 'whitetiger', 6],
    ['Chu Tước', 'vermilionbird', 6],
    ['Huyền Vũ', 'blacktortoise', 6],
    ['Chúc Âm', 'seaserpent', 6],
  ],
};

export const rareBeasts = Object.entries(groups).flatMap(([group, beasts]) =>
  beasts.map(([name, type, color], i) => ({ id: 100 * Number(group) + i + 1, group: Number(group), place: i + 1, name, type, color })),
);

/** What they are raised with; the shards of each that wake it count on from `shard` by its number. */
export const rareBeastItems = { star: 981_090_001, breaking: 981_090_002, lesson: 981_090_003, shard: 981_090_000 };
export const shardOf = (beast: number): number => rareBeastItems.shard + beast;

/** The row that says how one stands in windows. */
export const panelModel = (beast: number): number => 3_090_000 + beast;

/** Levels that a beast can reach, ten stars each and one more. */
export const BEAST_LEVELS = 3;
/** The kinds of their five skills. */
export const FIRST_BEAST_SKILL = 15_901;

import { EProperty } from '#game/data/attributes';
import type { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { type EquipLine, equipLines, type EquipLineName, mainAttribute } from '#game/items/equipLines';
import type { Functions } from './tables/distribute';

/** A line of gear that players raise from rank to rank, as the local host fills it: pieces, sets, costs, sources and spoils follow. */
interface GrowingLine {
  fun: keyof typeof GameFunNumber;
  /** Its function opens at this level. Left out while players have no page for it: nothing of it opens, falls or is sold then. */
  level?: number;
  /** Its pieces are made, and become nothing by themselves. */
  isMade?: boolean;
  /** Functions that lead to its sub-pages. */
  subs?: Functions;
  /** The pieces' own words, by place, and from the first again. */
  words: string;
  /** Stand behind them, by rank. */
  ranks: string;
  about: string;
  /** What raises pieces, and what raises places. */
  materials: readonly [piece: string, place?: string];
  /** The family of body gear whose colour its pictures have. */
  family: number;
  /** What its pieces give besides, and again at every third rank. */
  special?: readonly [attribute: number, value: number];
}

/** A new line is a new entry. */
export const growingLines: Partial<Record<EquipLineName, GrowingLine>> = {
  isValdorEquip: {
    fun: 'VALDOREQUIP', level: 30, isMade: true, subs: { VALDOREQUIPUP: { name: 'Nâng Cấp Valdor', level: 35 }, VALDOREQUIPSYNTHESIS: { name: 'Chế Tạo Valdor', level: 30 } },
    words: 'Quan Giáp Uyển Đai Hài Nhẫn Khiên Kỳ Giác Trống Cung Kiếm Long Phụng Quy Lân Hạc Bằng',
    ranks: 'Tân Binh, Vệ Sĩ, Kỵ Sĩ, Dũng Sĩ, Thống Lĩnh, Anh Hùng, Vương Giả, Bán Thần, Thần Tướng, Bất Diệt', about: 'Đúc cho một đội quân chưa từng thua, vì chưa từng ra trận.',
    materials: ['Valdor Thiết', 'Valdor Tinh'], family: 2,
  },
  isIceSnowEquip: {
    fun: 'ICESNOWEQUIP', level: 40, words: 'Quan Bào Uyển Đai Hài Hoàn Châu Ấn Phiến',
    ranks: 'Sương Mai, Bạch Lộ, Hàn Phong, Lãnh Nguyệt, Ngưng Sương, Băng Tinh, Tuyết Phách, Huyền Băng, Cực Hàn, Vạn Niên', about: 'Tan một nửa rồi vẫn còn nguyên.',
    materials: ['Băng Tuyết Tinh', 'Tuyết Liên'], family: 5, special: [A.ROLE_PROPERTY_FROZEN, 30],
  },
  isFireEquip: {
    fun: 'FIREEQUIP', level: 50, subs: { FIREEQUIPLEVEL: { name: 'Nâng Cấp Liệt Hỏa', level: 50 } }, words: 'Quan Bào Uyển Đai Hài Hoàn Châu Ấn',
    ranks: 'Tàn Tro, Than Hồng, Lửa Trại, Hỏa Diệm, Xích Viêm, Liệt Diễm, Nham Tâm, Phượng Viêm, Thiên Hỏa, Thái Dương', about: 'Cất trong rương gỗ thì nhớ mua thêm rương.',
    materials: ['Liệt Hỏa Tinh'], family: 6, special: [A.ROLE_PROPERTY_BURN, 30],
  },
  isThunderEquip: {
    fun: 'THUNDEREQUIP', level: 60, subs: { THUNDEREQUIPLEVEL: { name: 'Nâng Cấp Lôi Đình', level: 60 } }, words: 'Quan Bào Uyển Đai Hài Hoàn Châu Ấn',
    ranks: 'Tĩnh Điện, Viễn Lôi, Giông Hạ, Tử Điện, Kinh Lôi, Cuồng Lôi, Thanh Lôi, Thiên Phạt, Cửu Tiêu, Vạn Lôi', about: 'Mặc ngoài trời mưa là tự chịu trách nhiệm.',
    materials: ['Lôi Đình Tinh'], family: 4, special: [A.ROLE_PROPERTY_PARALYSIS, 30],
  },
  isOverlordEquip: {
    fun: 'OVERLORDEQUIP', isMade: true, words: 'Quan Bào Giáp Đai Hài Kích Uyển Quần Găng Dây Nhẫn Vòng Ấn Phù Châu Kiếm',
    ranks: 'Đồng, Bạc, Vàng, Bạch Kim, Kim Cương, Tinh Diệu, Vương Giả, Bá Vương, Chí Thánh, Vô Song', about: 'Ai mặc vào cũng thấy mình cao thêm nửa thước.',
    materials: ['Bá Vương Thiết', 'Bá Vương Tinh'], family: 3,
  },
  isFengShenEquip: {
    fun: 'FENGSEHNEQUIP', words: 'Thương Luân Lăng Khuyên Liên Bào Phù',
    ranks: 'Hạ Phàm, Nhập Môn, Xuất Sơn, Trấn Quan, Phá Trận, Đăng Đàn, Phong Tướng, Phong Vương, Phong Thần, Quy Vị', about: 'Mượn của một đứa trẻ, trả lại thì nó đã lớn.',
    materials: ['Phong Thần Phù'], family: 1,
  },
  isSnakeEquip: {
    fun: 'SNAKEEQUIP', words: 'Lân Nha Mục Đởm Thoát Châu',
    ranks: 'Sơ Noãn, Ấu Xà, Thanh Lân, Bạch Lân, Kim Lân, Ngân Mục, Xích Mục, Hóa Mãng, Hóa Giao, Hóa Long', about: 'Lột ra một lần là thêm một tuổi.',
    materials: ['Linh Xà Tinh'], family: 0,
  },
};

export const RANKS = 10;
const FIRST_MATERIAL = 980_006_901;
const FIRST_SET = 30_000;
const names = Object.keys(growingLines) as EquipLineName[];
const lineOf = (name: EquipLineName): EquipLine => equipLines[name];

/** What raises the pieces of a line (0), and its places (1). */
export const materialOf = (name: EquipLineName, kind: 0 | 1): number => FIRST_MATERIAL + 2 * names.indexOf(name) + kind;
/** The lines that players can reach. */
export const openLines = names.filter((name) => growingLines[name]!.level !== undefined);
export const materialsOf = (name: EquipLineName): number[] => growingLines[name]!.materials.map((_, kind) => materialOf(name, kind as 0 | 1));
export const growingType = (position: number, name: EquipLineName, rank: number): number => 100_000_000 + 100_000 * position + (lineOf(name).lowest ?? 1001) + rank - 1;

interface GrowingPiece {
  name: EquipLineName;
  line: GrowingLine;
  position: number;
  rank: number;
  type: number;
  word: string;
  rankName: string;
  /** The number of its set, 0 where its place belongs to none. */
  set: number;
}

/** Every piece of every such line. */
export const growingPieces: readonly GrowingPiece[] = names.flatMap((name, n) => {
  const line = growingLines[name]!;
  const { first, last, sets = [] } = lineOf(name);
  const words = line.words.split(' ');
  return Array.from({ length: last - first + 1 }, (_, i) => words[i % words.length]).flatMap((word, i) => line.ranks.split(', ').map((rankName, r): GrowingPiece => {
    const position = first + i;
    const group = sets.findIndex((set) => position >= set.first && position <= set.last);
    return { name, line, position, rank: r + 1, type: growingType(position, name, r + 1), word, rankName, set: group < 0 ? 0 : FIRST_SET + 1000 * n + 100 * group + r + 1 };
  }));
});

/** Values of a rank: most of it in the place's main attribute, or all where only that counts. */
export function worthOf(position: number, rank: number, isMainOnly = false): Record<'atk' | 'def' | 'life', number> {
  const main = EProperty[mainAttribute(position)];
  const share = (key: string, worth: number): number => (key === main ? 3 * worth : isMainOnly ? 0 : worth);
  const worth = 100 * rank * (rank + 1);
  return { atk: share('atk', worth), def: share('def', worth), life: share('life', 10 * worth) };
}

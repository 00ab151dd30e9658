import { EProperty } from '#game/data/attributes';
import type { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { type EquipLine, equipLines, type EquipLineName, mainAttribute } from '#game/items/equipLines';
import type { ItemRow } from './tables/itemtype';

/** A line of gear that players raise from rank to rank, as the local host fills it: pieces, sets, costs, sources and spoils follow. */
interface GrowingLine {
  fun: keyof typeof GameFunNumber;
  /** Its function opens at this level. */
  level: number;
  /** The pieces' own words, by place. */
  words: string;
  /** Stand behind them, by rank. */
  ranks: string;
  about: string;
  /** What raises pieces, and what raises places. */
  materials: readonly [piece: string, place?: string];
  more?: Partial<ItemRow>;
}

/** A new line is a new entry. */
export const growingLines: Partial<Record<EquipLineName, GrowingLine>> = {
  isValdorEquip: {
    fun: 'VALDOREQUIP', level: 30, words: 'Quan Giáp Uyển Đai Hài Nhẫn Khiên Kỳ Giác Trống Cung Kiếm Long Phụng Quy Lân Hạc Bằng',
    ranks: 'Tân Binh, Vệ Sĩ, Kỵ Sĩ, Dũng Sĩ, Thống Lĩnh, Anh Hùng, Vương Giả, Bán Thần, Thần Tướng, Bất Diệt', about: 'Đúc cho một đội quân chưa từng thua, vì chưa từng ra trận.',
    materials: ['Valdor Thiết', 'Valdor Tinh'],
  },
  isIceSnowEquip: {
    fun: 'ICESNOWEQUIP', level: 40, words: 'Quan Bào Uyển Đai Hài Hoàn Châu Ấn Phiến',
    ranks: 'Sương Mai, Bạch Lộ, Hàn Phong, Lãnh Nguyệt, Ngưng Sương, Băng Tinh, Tuyết Phách, Huyền Băng, Cực Hàn, Vạn Niên', about: 'Tan một nửa rồi vẫn còn nguyên.',
    materials: ['Băng Tuyết Tinh', 'Tuyết Liên'], more: { attrtype: A.ROLE_PROPERTY_FROZEN, attrnum: 30 },
  },
};

export const RANKS = 10;
const FIRST_MATERIAL = 980_006_901;
const FIRST_SET = 30_000;
const names = Object.keys(growingLines) as EquipLineName[];
const lineOf = (name: EquipLineName): EquipLine => equipLines[name];

/** What raises the pieces of a line (0), and its places (1). */
export const materialOf = (name: EquipLineName, kind: 0 | 1): number => FIRST_MATERIAL + 2 * names.indexOf(name) + kind;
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
  const { first, sets = [] } = lineOf(name);
  return line.words.split(' ').flatMap((word, i) => line.ranks.split(', ').map((rankName, r): GrowingPiece => {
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

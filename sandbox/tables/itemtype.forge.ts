/*
 * Lays out the forge's items: stones, small gems of three kinds in 15 levels, and one gem for each
 * page. The id and worth functions are exported and also fill the rows here, so ids and attributes
 * stay in step with what other callers compute.
 */
import { lockItem } from '#modules/forge/gems';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

export const forgeStone = 980_000_715;
export const blessingStone = 980_000_716;

/**
 * `more` is spread last, so it replaces defaults such as rank 1, sort 0 or zero attack.
 */
const thing = (id: number, name: string, color: number, icon: number, desc: string, more?: Partial<ItemRow>): ItemRow => ({
  id, name, color, rank: 1, equipposition: 0, equipsetid1: 0, sort: 0, sort1: 2, flag: 2, desc, rid: String(icon), reqlevel: 1, atk: 0, def: 0, life: 0, ...more,
});

/** Small gems: what they raise, their name, and what one of level 1 gives. */
export const smallGems = [['atk', 'Công Kích Thạch', 30], ['def', 'Phòng Ngự Thạch', 15], ['life', 'Sinh Mệnh Thạch', 300]] as const;
/**
 * Worth grows as a triangle, level n adding n times the base: an attack gem of level 3 gives 30 *
 * 3 * 4 / 2 = 180.
 */
export const gemWorth = (kind: number, level: number): Partial<Record<'atk' | 'def' | 'life', number>> => ({ [smallGems[kind][0]]: (smallGems[kind][2] * level * (level + 1)) / 2 });
export const pageNames = ['Thái Dương', 'Thái Âm', 'Tinh Thần'];
/** What the gem of a page gives with each level. */
export const pageGemWorth = (page: number) => ({ atk: 60 * page, def: 30 * page, life: 600 * page });
/**
 * Levels count from 1 and each kind has 20 ids, so kind 1 starts at 950_001_021; a level above 20
 * would run into the next kind.
 */
export const smallGemItem = (kind: number, level: number): number => 950_001_001 + 20 * kind + level - 1;
export const pageGemItem = (page: number): number => 950_001_436 + page;

/** What the forge works with. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  thing(blessingStone, 'Chúc Phúc Linh Thạch', 4, 207, 'Nguyên liệu chúc phúc trang bị đã cường hóa.'),
  thing(lockItem, 'Khai Khổng Phù', 4, 105, 'Mở ô khảm bảo thạch trên trang bị.'),
  ...smallGems.flatMap(([, name], kind) => Array.from({ length: 15 }, (_, i) => thing(smallGemItem(kind, i + 1), `${name} cấp ${i + 1}`, 1 + Math.floor(i / 3), 203 + kind, 'Khảm vào trang bị để tăng thuộc tính.', { rank: i + 1, ...gemWorth(kind, i + 1) }))),
  ...pageNames.map((name, i) => thing(pageGemItem(i + 1), `${name} Ngọc`, 5 + Math.min(i, 1), 202, 'Khảm vào giữa trang bị khi các ô nhỏ đã đủ bảo thạch.', { sort: 2, ...pageGemWorth(i + 1) })),
].map((row) => [row.id, row]));

/*
 * Defines the shape of an item row, the helper that fills in its defaults, and the rows for common
 * items such as EXP pills, cards and gems. The sibling item tables import plain and usedAtOnce, so
 * a change to either reaches their rows too. Here, short tuples pass through plain, and the final
 * mapping then adds sorting and batch settings by name or id.
 */
import { ItemConst } from '#game/items/ItemConst';
import type { itemTypes } from '#game/items/itemTables';
import { expPills, pillMelting } from './equipmelting';
import { forgeStone } from './itemtype.forge';
import { rows as cards } from './privilegetype';
import type { RowFor, Rows } from './Tables';

/**
 * Follows the game's own itemTypes table, so a field added there shows up here.
 */
export type ItemRow = RowFor<typeof itemTypes>;

/** It is offered as it comes, and one press uses up the stack. */
export const usedAtOnce: Partial<ItemRow> = { batch: '2|1|1|9999' };
/**
 * Same id as the backpack key in the list below; the mapping uses it to give that one row
 * usedAtOnce.
 */
const packKey = 980000299;
/** So many EXP pills of the first grade bring a level, whichever it is; each further grade as much again. */
export const pillsOfALevel = 40;
/** Rare beasts eat it, and leave what makes them grow. */
export const beastPill = 980000761;

/**
 * EXP pill index 3 gets id 960000013, colour 4 and 100 * 4 / 40 = 10% of a level; colour stops at
 * 7. Gem kinds lie 20 ids apart with nine levels each: kind 1, index 4 gives 950001025, colour 3
 * and icon 204.
 */
const things: readonly [id: number, name: string, color: number, icon: number, desc: string, usable?: boolean][] = [
  ...Array.from({ length: expPills }, (_, i): [number, string, number, number, string, boolean] => [960000010 + i, `Kinh Nghiệm Đan cấp ${i + 1}`, 1 + Math.min(6, i), 103, `Dùng để nhận ${((100 * (i + 1)) / pillsOfALevel).toLocaleString('vi')}% EXP của cấp hiện tại, mỗi ngày ${ItemConst.EXP_USENUM} viên.`, true]),
  [960000076, 'Phiếu Gói Ưu Đãi', 4, 111, 'Dùng khi mua gói ưu đãi.'],
  [960000403, 'Linh Ngọc', 5, 202, 'Mỗi viên thay cho 1K Xu khi mua gói nạp.'],
  [960000601, 'Hồi Huyết Đan', 2, 101, 'Hồi phục HP trong chiến đấu.', true],
  [960000700, 'Bí Kíp Kỹ Năng', 4, 105, 'Dùng để học và nâng cấp kỹ năng.'],
  [980000299, 'Chìa Khóa Ba Lô', 3, 108, 'Mở thêm ô trong ba lô.', true],
  [960000052, 'Hồi Sinh Đan', 4, 104, 'Hồi sinh ngay tại chỗ.'],
  [980000715, 'Cường Hóa Thạch', 3, 201, 'Nguyên liệu cường hóa trang bị.'],
  [beastPill, 'Linh Thú Đan', 4, 103, 'Cho Dị Thú ăn, mỗi viên nhận 1 Thú Tinh Thạch.', true],
  [980000930, 'Tiên Duyên Ngọc', 5, 202, 'Tăng sao danh hiệu, nâng avatar, đổi quà ở lễ hội.'],
  ...([['Bạc', 3], ['Vàng', 5], ['Chí Tôn', 6]] as const).map(([name, rank], i): [number, string, number, number, string, boolean] => (
    [980001071 + i, `Thẻ ${name}`, rank, 111, `Kích hoạt đặc quyền Thẻ ${name} thêm ${cards[i + 1].time} ngày.`, true]
  )),
  ...['Bạc', 'Vàng', 'Chí Tôn'].map((name, i): [number, string, number, number, string, boolean] => [980001074 + i, `Thẻ ${name} Vĩnh Viễn`, 6, 111, `Kích hoạt vĩnh viễn đặc quyền Thẻ ${name}.`, true]),
  [980001500, 'Cải Danh Phù', 4, 105, 'Dùng để đổi tên nhân vật.', true],
  ...['Công Kích', 'Phòng Ngự', 'Sinh Mệnh'].flatMap((name, kind) =>
    Array.from({ length: 9 }, (_, i): [number, string, number, number, string] => [950001001 + 20 * kind + i, `${name} Thạch cấp ${i + 1}`, 1 + Math.floor(i / 2), 203 + kind, 'Khảm vào trang bị để tăng thuộc tính.']),
  ),
];

/**
 * Names containing "Đan" get sort1 6, so renaming an item can move it. Ids 960000010 to 960000020
 * get their own batch and a melting result, with pillMelting receiving 0 to 10; more than eleven
 * EXP pills would need a wider range. Later spreads override earlier ones.
 */
export const rows: Rows<ItemRow> = Object.fromEntries(
  things.map(([id, name, color, icon, desc, usable]) => [id, { ...plain(id, name, color, String(icon), desc), sort: usable ? 2 : 0, sort1: /Đan/.test(name) ? 6 : 2, ...(id >= 960000010 && id <= 960000020 && { batch: '4|1|1|9999', resolveid: pillMelting(id - 960000010) }), ...(id === packKey && usedAtOnce), ...(id === forgeStone && { overlapamount: 99_999 }) }]),
);

/**
 * Has to stay a function declaration: rows above calls it while the module loads, which works only
 * because declarations are hoisted.
 */
export function plain(id: number, name: string, color: number, rid: string, desc: string): ItemRow {
  // Builds a fresh row with neutral stats on each call. Optional fields such as batch stay absent
  // until a caller spreads them in.
  return { id, name, color, rank: 1, equipposition: 0, equipsetid1: 0, sort: 0, sort1: 2, flag: 2, desc, rid, reqlevel: 1, atk: 0, def: 0, life: 0 };
}

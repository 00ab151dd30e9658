import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

const things: readonly [id: number, name: string, color: number, icon: number, desc: string][] = [
  [980_000_200, 'Cát Ru Ngủ', 4, 111, 'Rắc một nhúm lên gối là mơ đẹp. Trợ Thủ nào cũng mang theo một túi.'],
  [980_001_084, 'Chuông Trợ Thủ', 5, 111, 'Lắc một cái, Trợ Thủ có mặt. Lắc hai cái, Trợ Thủ giả vờ ngủ.'],
];

/** What the paid assistant brings along. */
export const rows: Rows<ItemRow> = Object.fromEntries(things.map(([id, name, color, icon, desc]) => [
  id, { id, name, color, rank: 1, equipposition: 0, equippositionname: '', equipsetid1: 0, sort: 0, sort1: 2, typeflag: 2, desc, rid: String(icon), reqlevel: 1, atk: 0, def: 0, life: 0 },
]));

import { MEDECINE } from '#game/items/MEDECINE';
import type { ItemRow } from './itemtype';
import type { Rows } from './Tables';

/** What raises the player's level: each kind up to a level, with the experience that one gives. */
export const expItems = ([
  [15, 500, 'Linh Khí Đan'], [40, 5000, 'Tụ Linh Đan'], [100, 50_000, 'Ngưng Linh Đan'], [250, 500_000, 'Huyền Linh Đan'], [Infinity, 2_500_000, 'Thái Linh Đan'],
] as const).map(([upTo, exp, name], i) => ({ id: MEDECINE.EXPPOINT_START + i, upTo, exp, name }));

export const rows: Rows<ItemRow> = Object.fromEntries(expItems.map(({ id, upTo, exp, name }, i) => [id, {
  id, name, color: 2 + i, rank: 1, equipposition: 0, equipsetid1: 0, sort: 2, sort1: 6, typeflag: 2, rid: '103', reqlevel: 1, atk: 0, def: 0, life: 0, param1: exp,
  desc: `Mỗi viên cho ${exp.toLocaleString('vi')} EXP.${Number.isFinite(upTo) ? ` Hợp với cấp ${upTo} trở xuống.` : ''}`,
}]));

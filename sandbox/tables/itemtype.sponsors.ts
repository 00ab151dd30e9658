/*
 * Builds the six levels of one beast as usable items with consecutive ids.
 */
import { ItemConst } from '#game/items/ItemConst';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

const usable = 2;

/** What wakes and raises the blood-drinking beast. */
export const rows: Rows<ItemRow> = Object.fromEntries([1, 2, 3, 4, 5, 6].map((level) => {
  const id = ItemConst.BLOODKR_START + level - 1;
  // Colour runs from 4 at level 1 to 8 at level 5, and the cap keeps level 6 at 8.
  return [id, { ...plain(id, `Kerun Hút HP Cấp ${level}`, Math.min(8, 3 + level), String(id), 'Đi bên chủ nhân, khát là hút, hút là chủ nhân thêm máu.'), sort: usable, rid3d: 9012 }];
}));

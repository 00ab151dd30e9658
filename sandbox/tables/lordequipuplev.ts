import { equipLines } from '#game/items/equipLines';
import type { overlordStars } from '#game/items/lines/isOverlordEquip';
import { materialOf, RANKS, worthOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const { first, last } = equipLines.isOverlordEquip;

export const rows: Rows<RowFor<typeof overlordStars>> = Object.fromEntries(Array.from({ length: (last - first + 1) * RANKS }, (_, i) => {
  const [position, star] = [first + Math.floor(i / RANKS), 1 + (i % RANKS)];
  const id = 1000 * position + star;
  return [id, { id, needitem1: materialOf('isOverlordEquip', 1), neednum1: 2 * star, needitem2: materialOf('isOverlordEquip', 0), neednum2: star, attrnum: 10 * star, ...worthOf(position, star) }];
}));

import { equipLines } from '#game/items/equipLines';
import type { iceSnowStars } from '#game/items/lines/isIceSnowEquip';
import { materialOf, RANKS, worthOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** The first places have stars. */
const PLACES = 6;

export const rows: Rows<RowFor<typeof iceSnowStars>> = Object.fromEntries(Array.from({ length: PLACES * RANKS }, (_, i) => {
  const [position, star] = [equipLines.isIceSnowEquip.first + Math.floor(i / RANKS), 1 + (i % RANKS)];
  const id = 1000 * position + star;
  return [id, { id, needitem: materialOf('isIceSnowEquip', 1), neednum: 2 * star, ...worthOf(position, star) }];
}));

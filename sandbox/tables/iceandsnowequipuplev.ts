/*
 * Lists what each star of the ice and snow star places costs and adds, one row per place and star.
 */
import { equipLines } from '#game/items/equipLines';
import type { iceSnowStars } from '#game/items/lines/isIceSnowEquip';
import { materialOf, RANKS, worthOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const [first, last] = equipLines.isIceSnowEquip.parts.isIceSnowStarEquip;

export const rows: Rows<RowFor<typeof iceSnowStars>> = Object.fromEntries(Array.from({ length: (last - first + 1) * RANKS }, (_, i) => {
  // Stars run fastest: i = RANKS is star 1 of the second place. The last place is included.
  const [position, star] = [first + Math.floor(i / RANKS), 1 + (i % RANKS)];
  const id = 1000 * position + star;
  return [id, { id, needitem: materialOf('isIceSnowEquip', 1), neednum: 2 * star, ...worthOf(position, star) }];
}));

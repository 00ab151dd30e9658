/*
 * Builds ten prize rows, each pairing one overlord piece of the row's own rank with a growing pile
 * of material.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import type { pointPrizes } from '#modules/bwshop/contents';
import { growingPieces, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** An ordinary place of the overlord's gear for each level of the hunt. */
const pieceOf = (level: number): number => growingPieces.find(({ name, position, rank }) => name === 'isOverlordEquip' && rank === level && position === ItemPosition.ITEMPOSITION_LORDEQUIPB + ((level - 1) % 4))!.type;

export const rows: Rows<RowFor<typeof pointPrizes>> = Object.fromEntries(Array.from({ length: 10 }, (_, i) => {
  const id = i + 1;
  // Row 6 offers a rank 6 piece from the second of four places, as (6 - 1) % 4 is 1, with prize1
  // 70, and 60 of the material.
  return [id, { id, item1: `${pieceOf(id)}*1`, prize1: 20 + 10 * i, item2: `${materialOf('isOverlordEquip', 1)}*${10 * id}`, prize2: 8 }];
}));

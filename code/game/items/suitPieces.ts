import { itemTypes } from './itemTables';
import type { ItemEquipContainer } from './ItemEquipContainer';

export interface SuitPiece {
  typeId: number;
  position: number;
  /** The same or something better is worn in its place. */
  isWorn: boolean;
}

/** The pieces of a set, as its row lists them. */
export function suitPieces(part: string | undefined, worn: ItemEquipContainer | undefined): SuitPiece[] {
  if (!part) return [];
  return part.split('-').map((id) => {
    const typeId = Number(id);
    const position = itemTypes.row(typeId)?.equipposition ?? 0;
    return { typeId, position, isWorn: position > 0 && (worn?.get(position)?.itemTypeId ?? 0) >= typeId };
  });
}

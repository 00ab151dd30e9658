import { type EquipLine, equipLines, lineAt, type Store } from './equipLines';
import { ItemPosition } from './ItemPosition';
import { itemTypes } from './itemTables';

/** All stores of lines of gear, besides the pack and the storage. */
export const stores: readonly Store[] = Object.values(equipLines).flatMap((line: EquipLine) => line.store ?? []);

/** The store in which items of a type lie while nobody wears them; nothing for the pack. */
export function storeOf(typeId: number): Store | undefined {
  const store = lineAt(itemTypes.row(typeId)?.equipposition ?? 0)?.store;
  return store?.isApart ? undefined : store;
}

/** The same by its `ItemPosition`, the pack's among them. */
export const homeOf = (typeId: number): number => storeOf(typeId)?.position ?? ItemPosition.ITEMPOSITION_NORMALPACK;

import type { EquipLine, Store } from './EquipLine';
import { equipLines, lineAt } from './equipLines';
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

/** The player's own storage among those that its keeper holds. */
export const OWN_STORAGE = 10;
/** So many prizes lie in the store of a hunt. */
export const HUNT_SPACE = 150;
/** The mall's row of pack cells; so many are opened at a time: the last ones are fewer, for as many keys less. */
export const CELL_GOODS = 19600002990;
export const CELLS_OF_A_KEY = 7;
/** In the flag of a type: it lies in no storage. */
export const NOT_STORABLE = 32;
/** In the flag of an item: its owner can neither sell it nor give it away. */
export const BOUND = 2;

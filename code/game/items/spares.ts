import { Logics } from '#game/Logics';
import { type AnyPieces, typesOf } from './anyPieces';
import type { Item } from './Item';

/** The pieces of the pack that may pay for one that rises: none that is locked, and never itself. */
export function sparesFor(any: AnyPieces, rising?: Item): Item[] {
  const { itemPack } = Logics.itemLogic;
  return typesOf(any).flatMap((type) => (itemPack.countOf(type) ? itemPack.ofType(type).filter((item) => !item.isEquipLock && item !== rising) : []));
}

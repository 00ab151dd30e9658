import type { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { Logics } from '#game/Logics';

/** Ranks whose pieces can also go to a golden body, the highest first. */
const bodies: readonly [rank: number, body: number][] = [[50, 3], [40, 2], [30, 1], [20, 0]];

/** The worn piece that an item would take the place of. */
export function rivalOf(item: Item): Item | undefined {
  if (item.position >= P.ITEMPOSITION_DEPUTYBODYEQUIPB && item.position <= P.ITEMPOSITION_DEPUTYBODYEQUIPE) return undefined;
  const { itemEquip } = Logics.itemLogic;
  const worn = item.equipposition ? itemEquip.get(item.equipposition) : undefined;
  if (!worn || isItself(item, worn)) return undefined;
  const body = item.isPlayerEquip() ? bodies.find(([rank]) => item.rank === rank && worn.rank >= rank)?.[1] : undefined;
  // What is worn there shows that the body is open.
  const twin = body === undefined ? undefined : itemEquip.get(JinShenEquipUtils.getTypeSkillEquipArr(body)[worn.equipposition - P.ITEMPOSITION_WRISTBANDS]);
  return twin ?? worn;
}

/** A link in the chat shows the worn piece itself by a copy. */
function isItself(item: Item, worn: Item): boolean {
  return item === worn || (item.id !== 0 && item.id === worn.id && item.itemTypeId === worn.itemTypeId);
}

import { ItemConst as C } from '#game/items/ItemConst';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { rebirths } from './rebirths';

const pills = [[C.REINCARNATION_START, C.REINCARNATION_END], [C.REINCARNATION_HEIGHT_START, C.REINCARNATION_HEIGHT_END]];

/** Pills of cultivation in the pack, and what one of each brings. Some ask for more rebirths than the player has. */
export function pillsAtHand(): { item: number; count: number; worth: number }[] {
  const found = [];
  for (const [first, last] of pills) {
    for (let item = first; item <= last; item++) {
      const { param1: worth = 0, attrnum = 0 } = itemTypes.row(item) ?? {};
      const count = worth > 0 && attrnum <= Logics.commonLogic.getReinLevel() ? Logics.itemLogic.checkItemCountInPackage(item) : 0;
      if (count > 0) found.push({ item, count, worth });
    }
  }
  return found;
}

/** What there is for stars: pills count with what they bring. */
export const cultivationAtHand = (): number => pillsAtHand().reduce((sum, { count, worth }) => sum + count * worth, Logics.commonLogic.realmXiuWie);

/** Whether the pills in the pack are what the next star still lacks. */
export function pillsBringRebirth(): boolean {
  const { realmXiuWie, reincarnationLevel } = Logics.commonLogic;
  const need = rebirths.row(reincarnationLevel + 1)?.xw;
  return need !== undefined && realmXiuWie < need && cultivationAtHand() >= need;
}

import { maybeNum, maybeText, num, table } from '#game/data/table';
import { Item } from './Item';
import { itemTypes } from './itemTables';
import { Logics } from '#game/Logics';
import { rewardsOf } from './rewards';

/** How the gear of a place is raised: 1 by synthesis, else from the worn piece; and the function that does it. */
export const chestInfo = table('treasurechestiteminformation', { id: num, type: maybeNum, link: maybeText });

/** The worn piece, the weakest first, that awards ("id*count") of its place could still raise; -1 when there is none. */
export function weakestWorn(awards: readonly string[]): number {
  const { itemLogic, synthsisLogic } = Logics;
  const pairs: { worn: Item; award: Item }[] = [];
  for (const { item: typeId } of rewardsOf(awards)) {
    const position = itemTypes.row(typeId)?.equipposition;
    if (!position) continue;
    const worn = itemLogic.itemEquip.get(position);
    const award = Item.fromTypeId(typeId);
    if (!worn || itemLogic.checkIsBatter(award)) return -1;
    pairs.push({ worn, award });
  }
  pairs.sort((a, b) => a.worn.calcBaseFromProperty() - b.worn.calcBaseFromProperty());
  for (const { worn, award } of pairs) {
    const row = chestInfo.row(worn.equipposition);
    if (!row) continue;
    const needed = row.type === 1 ? synthsisLogic.getCountBypos(award, row.id) : synthsisLogic.getCountByposInuplevTable(row.id);
    if (needed !== 0) return worn.itemTypeId;
  }
  return -1;
}

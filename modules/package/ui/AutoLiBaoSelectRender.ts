import type { Item } from '#game/items/Item';
import { ItemStringTable } from '#game/items/ItemStringTable';
import { chestInfo } from '#game/items/weakestWorn';
import { Logics } from '#game/Logics';
import { demands } from '#game/ui/tips/item/heads';
import { AutoLiBaoSelectRenderUI } from '#layouts/item/AutoLiBaoSelectRenderUI';

/** A line of two numbers stands higher than the mark below it. */
const [LINE_Y, MARK_Y] = [{ alone: 106, counted: 65 }, { alone: 75, counted: 84 }];

interface GiftChoice {
  item: Item;
  isSelected: boolean;
}

/** One thing that a gift may bring, and how far the player is towards using it: parts that he has, or the level that it asks for. */
export class AutoLiBaoSelectRender extends AutoLiBaoSelectRenderUI<GiftChoice> {
  override draw(): void {
    super.draw();
    // The window stays while there are more of the gift: what came out of one counts for the next.
    this.keepDrawn(this.show);
  }

  private show(): void {
    const { item, isSelected } = this.dataSource;
    // A press chooses it: a tip that opened with it would cover the other things and the button.
    this.__icon.showItem(item, { isShowUpTag: Logics.itemLogic.checkIsBatter(item), notClickTips: true });
    this.__icon.hideDefaultBg(true);
    this.__select.index = isSelected ? 2 : 0;
    const parts = item.isEquipActivation() ? undefined : partsOf(item);
    this.__desc.y = parts ? LINE_Y.counted : LINE_Y.alone;
    this.__select.y = parts ? MARK_Y.counted : MARK_Y.alone;
    this.__desc.text = parts ? `${ItemStringTable.fragment}${parts}` : item.isEquipActivation() ? awakening(item) : demands(item);
  }
}

/** Materials held and needed for the next awakening of its place. */
function awakening({ itemTypeId }: Item): string {
  const { gEquipActLogic, itemLogic } = Logics;
  const row = gEquipActLogic.getItemIdInfo[itemTypeId];
  const next = row && gEquipActLogic.nextRow(gEquipActLogic.placeOf(row));
  return next?.needitem ? `${itemLogic.checkItemCountInPackage(next.needitem)}/${next.neednum ?? 0}` : '';
}

/** Parts held and needed to raise what is worn in its place. */
function partsOf(item: Item): string | undefined {
  const row = chestInfo.row(item.equipposition);
  if (!row) return undefined;
  const { synthsisLogic } = Logics;
  const counts = row.type === 1 ? synthsisLogic.getCountBypos(item, row.id, true) : synthsisLogic.getCountByposInuplevTable(row.id, true);
  return typeof counts === 'object' ? `${counts.count}/${counts.needcount}` : undefined;
}

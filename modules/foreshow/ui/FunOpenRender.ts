/*
 * Draws one row of the list from the module's view of its entry, and passes a click on the button
 * to `claim`. Nothing is marked as taken here; that shows once the module's mask has changed and
 * the row is drawn again. The helpers for name, picture and award are exported because the card
 * for newly opened functions uses them too.
 */
import { Item } from '#game/items/Item';
import { itemTypes, virtualItems } from '#game/items/itemTables';
import { functionTable } from '#game/mainscreen/functionTable';
import { showFirst } from '#game/ui/buttonLooks';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FunOpenRenderUI } from '#layouts/foreshow/FunOpenRenderUI';
import { funOpenModule, type Preview, PreviewStatus } from '../FunOpenModule';
import { FunOpenStringTable } from '../FunOpenStringTable';

const OPEN = '#6bff1b';
const CLOSED = '#ff0000';

/** A function: what it is, when it opens, and what its opening brings. */
export class FunOpenRender extends FunOpenRenderUI {
  private get entry(): Preview {
    return this.dataSource.data as Preview;
  }

  protected override onEnable(): void {
    super.onEnable();
    // The entry is looked up at the click, so a row that has been given other data claims what it
    // now shows.
    this.onClick(this.__btnAward, () => funOpenModule.claim(this.entry));
  }

  override draw(): void {
    super.draw();
    const { entry } = this;
    const isOpen = funOpenModule._isConditionOk(entry);
    const isTaken = funOpenModule.hasAward(entry.id);
    this.__imgHead.skin = previewPicture(entry);
    this.__labName.text = nameOf(entry);
    this.__desc.innerHTML = MessageUtils.formatString(entry.desc1);
    showAward(this.__item, entry);
    this.__over.visible = isTaken;
    this.__lblOpen.visible = !isOpen;
    this.__lblOpen.innerHTML = StringUtils.format(FunOpenStringTable.coloured, isOpen ? OPEN : CLOSED, functionTable.row(entry.disid ?? 0)?.error ?? '');
    // The button and its warning need both conditions: a closed function shows the label instead,
    // a taken award the cover.
    this.__btnAward.visible = this.__warning.visible = isOpen && !isTaken;
    showFirst(this, this.__btnAward, ({ data }) => funOpenModule.getDailyAwardStatus(data as Preview) === PreviewStatus.toTake);
  }
}

export const nameOf = ({ disid = 0 }: Preview): string => functionTable.row(disid)?.name ?? '';

export const previewPicture = ({ icon }: Preview): string => (icon ? `foreshow/${icon}.png` : '');

/** An award of an unknown type is not shown, and can be taken all the same. */
export function showAward(cell: ItemIconRender, { award1 }: Preview): void {
  // "5*50" gives type 5 and amount 50. A missing award becomes an empty text, which splits into
  // the number 0 and hides the cell.
  const [type, amount] = String(award1 ?? '').split('*').map(Number);
  cell.visible = Boolean(type) && (itemTypes.row(type) !== undefined || virtualItems.row(type) !== undefined);
  if (!cell.visible) return;
  const item = Item.fromTypeId(type);
  // A text without an amount, or with 0, shows one item.
  item.amount = amount || 1;
  cell.showItem(item);
}

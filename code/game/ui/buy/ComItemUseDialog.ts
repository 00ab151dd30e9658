/*
 * Lets the player choose how many of an item to use and sends that as one batch request. Opening
 * starts the picker, which listens while the dialog is shown, and fills in the item. The count in
 * the bag is followed from then on and sets the picker's upper end. Confirming sends the chosen
 * amount and closes.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { once } from '#game/net/once';
import { ComItemUseDialogUI } from '#layouts/common/ComItemUseDialogUI';
import { AmountPicker } from './AmountPicker';

/** What is used: the stack, a text under it, and the function that asks. */
interface ItemUse {
  item: Pick<Item, 'id' | 'itemTypeId'>;
  str: string;
  funID: number;
}

/** More are not used at once. */
const MOST = 999;

/** Uses several items of one kind at once. */
export class ComItemUseDialog extends ComItemUseDialogUI<ItemUse | undefined> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(this);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.onClick(this.__okBtn, this.use);
    this.onClick(this.__cancelBtn, () => this.close());
    this.refreshUI();
  }

  /** Opened for another item while it is shown. */
  reOpen(): void {
    this.refreshUI();
  }

  refreshUI(): void {
    const { data } = this;
    if (!this.isPopup || !data) return;
    const item = Item.fromTypeId(data.item.itemTypeId);
    this.keepDrawn(this.showHeld);
    // Starts over at 1, so that an amount chosen for the last item is not carried over when the
    // dialog is opened again for another.
    this.amount.amount = 1;
    this.__icon.showItem(item);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__txtUse.innerHTML = data.str;
  }

  private showHeld(): void {
    const { item, funID } = this.data!;
    const held = Logics.itemLogic.checkItemCountInPackage(item.itemTypeId);
    // A YBREDPACKET use is held to one at a time. Otherwise 40 held allow 40, and 1200 held allow
    // 999, while the text below still tells the full 1200.
    this.amount.most = funID === GameFunNumber.YBREDPACKET ? 1 : Math.min(MOST, held);
    this.__txtNum.text = `Đang có: ${held}`;
  }

  /**
   * Closes at once, without waiting for the server's answer.
   */
  private use(): void {
    const { data } = this;
    if (data) once(() => Game.commander.msgAction.batchUse(data.item.id, data.item.itemTypeId, this.amount.amount), Commands.MSG_ITEM);
    this.close();
  }
}

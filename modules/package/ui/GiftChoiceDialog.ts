import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { optionalGifts } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { GiftChoiceDialogUI } from '#layouts/item/GiftChoiceDialogUI';
import { AutoLiBaoSelectRender } from './AutoLiBaoSelectRender';

/** Opens a gift, its data, of which the player takes one thing. */
export class GiftChoiceDialog extends GiftChoiceDialogUI<Item | undefined> {
  override _closeOther = false;
  private readonly choices = this.__list.of(AutoLiBaoSelectRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.choices.selectHandler = (index: number) => this.choose(index);
    this.onClick(this.__btnOk, this.take);
    this.onClick(this.__btnShow, () => Common.dlgMgr.openByName('package', 'AutoLiBaoShowDialog', this.data?.itemTypeId));
    this.listen(ItemEvents.ITEM_CLIENT_DROPED, (gone) => { if (gone === this.data) this.close(); });
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, (item) => { if (item === this.data) this.countLeft(); });
    this.reOpen();
  }

  /** Reminders reach through a window: another gift may come while this one is open. */
  reOpen(): void {
    const { choices, data: gift } = this;
    choices.array = rewardsOf(optionalGifts.row(gift?.itemTypeId ?? 0)?.rewards ?? '').map(({ item, num }, i) => ({
      item: Item.fromTypeId(item, num),
      isSelected: i === 0,
    }));
    choices.selectedIndex = 0;
    this.countLeft();
  }

  /** He opens one after the other, and sees by their number that each has brought him something. */
  private countLeft(): void {
    const { amount = 0 } = this.data ?? {};
    this.__btnOk.label = amount > 1 ? `Nhận (còn ${amount})` : 'Nhận';
  }

  private choose(index: number): void {
    for (const [i, choice] of this.choices.array.entries()) choice.isSelected = i === index;
    this.choices.refresh();
  }

  private take(): void {
    const { data: gift, choices } = this;
    if (!gift || choices.selectedIndex < 0 || !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    // The server counts the choices from 1.
    Logics.itemLogic.useItem(gift, 0, choices.selectedIndex + 1);
    if (gift.amount <= 1) this.close();
  }
}

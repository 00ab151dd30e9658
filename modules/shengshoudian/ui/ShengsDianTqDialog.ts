/*
 * Shows the item behind a privilege, whose type id is the dialog's data, and closes by button or
 * after STAYS_S seconds. onEnable sets up what lasts while the dialog is shown, then leaves the
 * content to reOpen.
 */
import { StringTable } from '#game/data/StringTable';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import { darken } from '#game/ui/darken';
import { StringUtils } from '#game/utils/StringUtils';
import { ShengsDianTqDialogUI } from '#layouts/shengshoudian/ShengsDianTqDialogUI';

const STAYS_S = 5;

/** What has brought a privilege of the temple, by its type. It goes by itself. */
export class ShengsDianTqDialog extends ShengsDianTqDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const dark = darken(this);
    this.whileShown(() => dark.destroy());
    this.onClick(this.__btn, () => this.close());
    this.reOpen();
  }

  /**
   * Holds whatever depends on the data, so that a further call shows a new item without a second
   * dark layer or click handler.
   */
  reOpen(): void {
    this.countSeen(STAYS_S, (left) => {
      this.__txtTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      // Zero seconds left closes the dialog.
      if (!left) this.close();
    });
    const item = Item.fromTypeId(this.data);
    this.__item.showItem(item, { isShowUpTag: isBetterPiece(item) });
    this.__txtName.innerHTML = Logics.itemLogic.colorString(item.name, item.color);
  }
}

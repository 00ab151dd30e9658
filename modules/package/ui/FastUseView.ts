/*
 * Shows the first entry of the fast-use queue with a button to use it. The buttons, the item's
 * removal, an offer that no longer holds and the end of the countdown all end in leave, which
 * removes the view and reports to fastUseLogic through finishShow.
 */
import { SystemConst } from '#game/data/SystemConst';
import { Common } from '#game/Common';
import { ItemEvents } from '#game/items/ItemEvents';
import { type FastUseData, offerOf } from '#game/items/quickUse';
import { Logics } from '#game/Logics';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { StringUtils } from '#game/utils/StringUtils';
import { FastUseViewUI } from '#layouts/pack/FastUseViewUI';

const USE = 'Sử dụng';

/** Offers what has just come to be used at once: the first that waits. */
export class FastUseView extends FastUseViewUI {
  private offer: FastUseData | undefined;

  constructor() {
    super();
    this.autoDestroyAtClosed = true;
    placeReminder(this, 0, () => this.leave());
  }

  protected override onEnable(): void {
    super.onEnable();
    const offer = (this.offer = Logics.fastUseLogic.fastUseItemInfoArr[0]?.data);
    // The queue may be empty by the time the view opens.
    if (!offer) return this.leave();
    const { item, autotime } = offer;
    this.__icon.showItem(item);
    this.__txtName.text = item.name;
    this.__txtName.color = SystemConst.SYSTEM_COLORS_STRING[item.color] ?? '#fff4de';
    this.__btnUse.label = USE;
    this.onClick(this.__btnUse, this.use);
    this.onClick(this.__btnClose, this.leave);
    this.listen(ItemEvents.ITEM_CLIENT_DROPED, (gone) => { if (gone === item) this.leave(); });
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, (changed) => { if (changed === item) this.__icon.showItem(item); });
    this.keepDrawn(() => { if (!offerOf(item)) this.leave(); });
    // With 0 nothing is counted and the offer waits for a press.
    if (autotime > 0) this.countSeen(autotime, (left) => {
      this.__btnUse.label = StringUtils.format('%1 (%2)', USE, left);
      if (!left) this.use();
    });
  }

  private use(): void {
    this.offer?.use();
    this.leave();
  }

  private leave(): void {
    // Using the item may already have closed the view through its removal; the second call then
    // stops here and finishShow is not repeated.
    if (!this.isPopup) return;
    Common.viewManager.removeView(this);
    Logics.fastUseLogic.finishShow();
  }
}

/*
 * Shows the rewards of one gift in a small reminder and removes itself when closed, when followed
 * to the recharge window, or when the gift is found achieved.
 */
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { DialogUtils } from '#game/module/DialogUtils';
import { showRewards } from '#game/ui/cell/showRewards';
import { ShouChongTipViewUI } from '#layouts/shouchonggiftact/ShouChongTipViewUI';

/** In the corner: what the first recharge brings. It goes once the player has seen it, or has recharged. */
export class ShouChongTipView extends ShouChongTipViewUI {
  /**
   * It must be set before the view is shown, as filling reads it unchecked.
   */
  gift!: CommonActivityRewardData;

  constructor() {
    super();
    placeReminder(this, 0, () => this.removeSelf());
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__closeBtn, () => this.removeSelf());
    this.onClick(this.__btnGo, () => {
      DialogUtils.show(GameFunNumber.SHOUCHONGFULI);
      this.removeSelf();
    });
    this.whileShown(() => this.__list.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    this.gift.maindata.follow();
    // This is tested at each filling, so a gift achieved meanwhile removes the card instead of
    // listing its rewards.
    if (this.gift.checkAcheive()) this.removeSelf();
    else showRewards(this.__list, rewardsOf(this.gift.itemsStr));
  }
}

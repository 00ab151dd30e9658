/*
 * Offers one fixed bundle while a countdown runs. The buy button only starts the charge; the
 * refreshGift event runs `updateBtn`, which puts the bought mark in the button's place. Each
 * second `showTime` measures `buyEndTime` against the server's clock and closes the dialog when no
 * whole second is left.
 */
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { VipCardType } from '#game/player/VipCardType';
import { centerItems } from '#game/ui/centerItems';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { HaoliDirectBuyDialogUI } from '#layouts/vipcard/HaoliDirectBuyDialogUI';

/**
 * Two rewards, one of item 146705000 and 10000 of item 5, made once at loading and used at each
 * opening.
 */
export const AWARDS = rewardsOf('146705000*1,5*10000');

/** The gift that can be bought once, while its window is open. */
export class HaolibuyDialog extends HaoliDirectBuyDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { XUNDAIPRICE, XUNDAIZHIGOUID } = VipCardType;
    this.onClick(this.__btnbuy, () => Logics.daBaoBiLogic.toCharge(XUNDAIPRICE, XUNDAIZHIGOUID, VipCardStringTable.buyRibbon));
    this.listen(VipCardEName.refreshGift, this.updateBtn);
    this.__btnbuy.label = StringUtils.format(VipCardStringTable.buyFor, XUNDAIPRICE);
    fillRewards(this.__list, AWARDS);
    centerItems(this.__list, this.width / 2);
    // The event tells only of later changes, so the present state is drawn here.
    this.updateBtn();
    this.every(1000, this.showTime);
  }

  updateBtn(): void {
    const { hasbuy } = Logics.vipCardLogic;
    this.__btnbuy.visible = !hasbuy;
    this.__hasbuy.visible = hasbuy;
  }

  private showTime(): void {
    // Both times are in milliseconds. With 1500 left this gives 1 and the time is shown; with 999
    // it gives 0, and the dialog closes with a tip.
    const seconds = Math.floor((Logics.vipCardLogic.buyEndTime - Common.timMgr.serverTime) / 1000);
    if (seconds > 0) this.__labTime.text = `${VipCardStringTable.timeLeft} ${TimeUtils.timeSecTostring(seconds)}`;
    else {
      Logics.messageLogic.showSystemTips(StringTable.activityNotOpen);
      this.close();
    }
  }
}

/*
 * Draws the pack's red packets, the window that reports a gain, and the ranking of winners. All
 * three read their figures from the module and send clicks back to it. The main dialog and the
 * ranking redraw when updatebubble is dispatched, which follows each answer of the server; the
 * gain window draws when it opens or is reopened. Rows get their data from the lists' arrays and
 * look up held amounts themselves.
 */
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { heldAmount } from '#game/shop/costs';
import { darken } from '#game/ui/darken';
import { toggleBeside } from '#game/ui/toggleBeside';
import { StringUtils } from '#game/utils/StringUtils';
import { digits } from '#game/utils/StringsCommonUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { YbRedPacketDialogUI } from '#layouts/ybredpacketui/YbRedPacketDialogUI';
import { YbRedPacketPopDialogUI } from '#layouts/ybredpacketui/YbRedPacketPopDialogUI';
import { YbRedPacketRankDialogUI } from '#layouts/ybredpacketui/YbRedPacketRankDialogUI';
import { YbRedPacketRankRenderUI } from '#layouts/ybredpacketui/YbRedPacketRankRenderUI';
import { YbRedPacketRenderUI } from '#layouts/ybredpacketui/YbRedPacketRenderUI';
import { showPower } from '#game/looks/ui/lookParts';
import { redPacketBonus } from '#game/buff/redPacketBonus';
import { sponsorsNow } from '#game/activity/sponsors';
import { packets, YbRedPacketConst } from '../packets';
import { YbRedPacketEName } from '../YbRedPacketEName';
import { ybRedPacketModule as module } from '../YbRedPacketModule';
import { concat } from '../YbRedPacketStringTable';

/** The red packets of the pack, what they are worth, and the card that makes them worth more. */
export class YbRedPacketDialog extends YbRedPacketDialogUI {
  private readonly kinds = this.__list.of<{ item: number; values: number }>(YbRedPacketRender);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnRecycle, () => module.recycle());
    this.onClick(this.__btnCard, () => module.useCard());
    this.onClick(this.__btnSponsor, () => DialogUtils.show(GameFunNumber.WEEKCELEBRATE, sponsorsNow()?.id));
    this.onClick(this.__btnRank, () => toggleBeside(this, 'ybredpacket', 'YbRedPacketRankDialog'));
    this.listen(YbRedPacketEName.updatebubble, this.fill);
    this.keepDrawn(this.fill);
    // Only the bonus line is redrawn each second, since its countdown is the one thing here that
    // changes without an event.
    this.every(1000, this.showBonus);
  }

  private fill(): void {
    const worth = module.redPacketRecoverNumber();
    // All kinds of the table are listed, also those of which the player holds none; their rows
    // show the item disabled.
    this.kinds.array = [...packets.rows()];
    this.__fontWorth.align = 'center';
    showPower(this.__fontWorth, worth, this.__worthWords);
    // The hint for an empty pack and the warning exclude each other: exactly one of them is
    // visible.
    this.__noPackets.visible = worth <= 0;
    this.__warning.visible = worth > 0;
    this.__btnSponsor.visible = this.__sponsorWarning.visible = Logics.commonLogic.bossRedPacketBubble;
    this.__txtToday.text = concat(2, digits(module.todayRecovery));
    this.__txtAll.text = concat(3, digits(module.allRecovery));
    this.__txtToday.visible = module.todayRecovery > 0;
    this.__txtAll.visible = module.allRecovery > 0;
    this.__itemCard.showItem(Item.fromTypeId(YbRedPacketConst.cardItemTypeID, heldAmount(YbRedPacketConst.cardItemTypeID)));
    this.__txtCards.text = concat(4, module.todayUseCount, YbRedPacketConst.maxUseCount);
    // With a maximum of 3, the button still works at 2 used cards and is disabled at 3.
    this.__btnCard.disabled = module.todayUseCount >= YbRedPacketConst.maxUseCount;
    this.showBonus();
  }

  private showBonus(): void {
    const left = module.endTime - Common.timMgr.serverTime;
    // The buff decides which text appears, not the time left. Times are in milliseconds and the
    // formatter takes seconds: 5,400,000 left is passed as 5400. Without the buff the text invites
    // the player to use a card.
    this.__txtBonus.text = Logics.commonLogic.redPacketBuffIsActive()
      ? concat(5, redPacketBonus(module.todayUseCount), TimeUtils.timeSecTostring(left / 1000))
      : concat(6);
  }
}

class YbRedPacketRender extends YbRedPacketRenderUI<{ item: number; values: number }> {
  override draw(): void {
    super.draw();
    const { item, values } = this.dataSource;
    const held = heldAmount(item);
    // The amount held is read at each draw, so a redraw after recycling shows the item disabled
    // once 0 are left.
    this.__item.showItem(Item.fromTypeId(item, held), { isDisable: !held });
    this.__txtWorth.text = concat(9, digits(values));
  }
}

/**
 * Seconds until the window that reports a gain closes by itself.
 */
const STAYS_S = 3;

/** What red packets have brought, and its coins. */
export class YbRedPacketPopDialog extends YbRedPacketPopDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const dark = darken(this);
    // The darkening is created anew at each opening, so it has to be destroyed when the window
    // goes, or layers would pile up.
    this.whileShown(() => dark.destroy());
    // Beside it lies what darkens all behind windows.
    for (const target of [this, popupManager.mask]) this.onClick(target, () => this.close());
    for (const font of [this.__font1, this.__font2]) font.align = 'center';
    // The figures are set before the countdown starts. A gain that arrives meanwhile comes through
    // reOpen, which draws again but starts no second countdown.
    this.show();
    this.countSeen(STAYS_S, (left) => {
      this.__txtTime.text = concat(7, left);
      // The last call has 0 left and closes the window; the calls before it only renew the text.
      if (!left) this.close();
    });
  }

  /** More came while it was shown. */
  reOpen(): void { this.show(); }

  private show(): void {
    // The same gain is shown in two units, the first a hundredth of the second: 250 gives 2.5 and
    // 250.
    this.__font1.value = module.curRecovery / 100;
    this.__font2.value = module.curRecovery;
    openShared('FlyYuanbaoDialog', module.curRecovery);
  }
}

/** What all have gained, and who of them. */
export class YbRedPacketRankDialog extends YbRedPacketRankDialogUI {
  override _closeOther = false;
  override _sisterPosition = 1;
  /**
   * The ranking stands beside the main dialog, so opening it must close neither that sister nor
   * other windows.
   */
  override get needCloseSister(): boolean { return false; }
  private readonly winners = this.__list.of<{ name: string; data3: number }>(YbRedPacketRankRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(YbRedPacketEName.updatebubble, this.fill);
    // Asked once per opening. The answer comes back as updatebubble and runs fill; asking from
    // fill instead would make each answer cause the next request.
    module.toQueryLucky();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    this.__clip.align = 'center';
    this.__clip.value = module.allServerRecovery;
    this.winners.array = [...module.getLastGoodLuckyQuan()];
  }
}

class YbRedPacketRankRender extends YbRedPacketRankRenderUI<{ name: string; data3: number }> {
  override draw(): void {
    super.draw();
    const { name, data3 } = this.dataSource;
    // The text contains font tags, so it is set as HTML; name and gain take the places of %1 and
    // %2.
    this.__lblDesc.innerHTML = concat(0, name, StringUtils.formatScore(data3));
  }
}

/*
 * Shows the targets of the first running BWSTRIKE activity as cards, with a countdown above them.
 * The view hands the activity's rewards to the list, and each card works out its own state from
 * the server's day, the condition and whether it was taken. A click on the card claims it,
 * provided the bag has room.
 */
import type { Text } from '#engine/Text';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { BwStrikeRenderUI } from '#layouts/bwstrike/BwStrikeRenderUI';
import { BwStrikeViewUI } from '#layouts/bwstrike/BwStrikeViewUI';
import { BwStrikeStringTable } from '../BwStrikeStringTable';

const [MET, UNMET] = ['#6bff1b', '#ff3d3d'];

/** Four targets of the first days, a card each. What was taken leaves its place empty. */
export class BwStrikeView extends BwStrikeViewUI {
  override _isNeedMidNightClose = true;
  private readonly cards = this.__list.of(BwStrikeRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.cards.release());
    this.keepDrawn(this.fill);
    this.every(1000, () => {
      const [event] = Logics.funnyActLogic.running(GameFunNumber.BWSTRIKE);
      // Both times are in milliseconds: 90500 left shows as 90 seconds. With no activity running
      // or its time over, the result is not above 0 and the text turns blank.
      const left = event ? Math.floor((event.endTime - Common.timMgr.serverTime) / 1000) : 0;
      this.__time.text = left > 0 ? StringUtils.format(BwStrikeStringTable.timeLeft, TimeUtils.timeSecTostring(left)) : ' ';
    });
  }

  private fill(): void {
    // If nothing is running, the list becomes empty.
    this.cards.array = [...(Logics.funnyActLogic.running(GameFunNumber.BWSTRIKE)[0]?.rewards() ?? [])];
  }
}

export class BwStrikeRender extends BwStrikeRenderUI<CommonActivityRewardData> {
  private readonly items = [this.__item1, this.__item2];
  private readonly opens = this.getChildByName('opens') as Text;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__bg, this.take);
  }

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    const isThere = !row.checkHasGain();
    // A card for day 3 stays closed on day 2 and opens from day 3 on.
    const isOpen = Common.timMgr.openServerDay >= Number(row.condition1);
    const isMet = Logics.commonLogic.isCompeletVL(Number(row.openvalue));
    this.__bg.skin = `bwstrike/img_bwlx_zz${row.index}.png`;
    this.__bg.visible = isThere;
    this.__award.visible = isThere && isOpen;
    // A taken card shows neither the closed mark nor its opening day, even if that day were still
    // to come.
    this.__noopen.visible = this.opens.visible = isThere && !isOpen;
    this.opens.text = StringUtils.format(StringTable.opensOnDay, row.condition1);
    this.__tisp.visible = row.checkCanGain();
    // The colour follows the condition alone, so a target already met is green before its card
    // opens.
    this.__need.innerHTML = StringUtils.format(BwStrikeStringTable.coloured, isMet ? MET : UNMET, row.desc);
    this.items.forEach((cell, i) => {
      // Cells beyond the reward's items are hidden, since a card may bring fewer than two.
      const prize = row.getItems()[i];
      cell.visible = prize !== undefined;
      if (!prize) return;
      const item = Item.fromTypeId(prize.item, prize.num);
      cell.showItem(item, { isShowUpTag: Logics.itemLogic.checkEquip(item) });
    });
  }

  private take(): void {
    // One free place in the bag is required before the claim goes out.
    if (Logics.itemLogic.checkPackageCount(1, 'tell')) this.dataSource.claim();
  }
}

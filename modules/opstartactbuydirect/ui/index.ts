/*
 * Shows a stage's packs three at a time, with arrows and swipes to turn, and buys one at the press
 * of its button. The page number lives in turned, where 0 means that none is chosen yet; updateAll
 * sets it to 0 when other data arrives, and fill then picks the starting page. Turning and
 * updating both end in fill, which works out the limits, the visible packs and the arrows anew.
 */
import { turnBySwipe } from '#engine/swipe';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { centerItems } from '#game/ui/centerItems';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { OpStartActBuyDirectRenderUI } from '#layouts/opstartactbuydirect/OpStartActBuyDirectRenderUI';
import { OpStartActBuyDirectViewUI } from '#layouts/opstartactbuydirect/OpStartActBuyDirectViewUI';
import { OpStartActBuyDirectStringTable as T } from '../OpStartActBuyDirectStringTable';
import { firstOpenPage, PER_PAGE } from '../pages';

const { format } = StringUtils;

/** Packs for money, three a page. Begins at the first full page that is not bought out. */
export class OpStartActBuyDirectView extends OpStartActBuyDirectViewUI {
  private readonly packs = this.__list.of(OpStartActBuyDirectRender);
  private turned = 1;
  private begun: CommonActivityMainData | undefined;

  protected override onEnable(): void {
    // Forgotten at each opening, so the next updateAll chooses the starting page again even when
    // the data is the same.
    this.begun = undefined;
    super.onEnable();
    this.whileShown(() => this.packs.release());
    this.onClick(this.__btnLeft, () => this.turn(-1));
    this.onClick(this.__btnRight, () => this.turn(1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
  }

  override updateAll(): void {
    // The stages of one window share the page.
    if (this.begun !== this.data) this.turned = 0;
    this.begun = this.data;
    this.keepDrawn(this.fill);
  }

  /**
   * The upper limit is applied in fill; a 0 arriving there makes it choose the starting page
   * again.
   */
  private turn(by: number): void {
    this.turned += by;
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const listed = this.data.rewards().filter((row) => row.checkCanView());
    // At least one page, so an empty list gives page 1 with both arrows disabled.
    const last = Math.max(1, Math.ceil(listed.length / PER_PAGE));
    // Math.min also brings the page back when fewer packs are listed than before.
    this.turned = Math.min(last, this.turned || firstOpenPage(this.data.rewards().map((row) => row.checkHasGain())));
    // Page 2 takes indexes 3 to 5; of five packs that leaves two.
    this.packs.array = listed.slice(PER_PAGE * (this.turned - 1), PER_PAGE * this.turned);
    this.__btnLeft.disabled = this.turned <= 1;
    this.__btnRight.disabled = this.turned >= last;
  }
}

export class OpStartActBuyDirectRender extends OpStartActBuyDirectRenderUI<CommonActivityRewardData> {
  protected override onEnable(): void {
    super.onEnable();
    // The row is read at the click, so the pack bought is the one this render was given last.
    this.onClick(this.__btn, () => this.dataSource.claim());
  }

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    const isBought = row.checkHasGain();
    this.__imgbg.skin = format(T.picture, row.giftcondition);
    this.__img.skin = format(T.picture, row.coupon);
    this.__imgDesc.visible = Boolean(row.giftcondition2);
    if (row.giftcondition2) this.__imgDesc.skin = format(T.picture, row.giftcondition2);
    showRewards(this.__list, row.getItems());
    centerItems(this.__list, this.width / 2);
    // A bought pack swaps its button for the overlay.
    this.__btn.visible = !isBought;
    this.__btn.label = format(T.buyFor, row.condition);
    this.__imgOver.visible = isBought;
    this.__imgwarning.visible = row.checkCanGain();
  }
}

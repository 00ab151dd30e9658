/*
 * Shows the hunt's points and, nine to a page, the goods they buy. Both a change of page and a
 * redraw run the same fill, so score and goods are read anew together.
 */
import { Events } from '#engine/Events';
import { XunBaoStringTable } from '#game/draws/XunBaoStringTable';
import { Logics } from '#game/Logics';
import { showGoods } from '#game/ui/shop/GoodsView';
import { XunBaoMallDialogUI } from '#layouts/xunbao/XunBaoMallDialogUI';
import { XunBaoMallRender } from './XunBaoMallRender';

const PER_PAGE = 9;

/** What the points of the hunt buy. */
export class XunBaoMallDialog extends XunBaoMallDialogUI {
  override _closeOther = false;
  private readonly cells = this.__list.of(XunBaoMallRender);

  protected override onEnable(): void {
    super.onEnable();
    // Set before the listener is added, so going back to page 1 causes no extra fill.
    this.__pages.currentPage = 1;
    this.__txtRule.text = XunBaoStringTable.pointsHint;
    this.hear(this.__pages, Events.change, this.fill);
    this.whileShown(() => this.cells.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { xunBaoLogic } = Logics;
    this.__txtScore.text = `Điểm Tầm Bảo: ${xunBaoLogic.scoreNum}`;
    showGoods(this.cells, this.__pages, xunBaoLogic.mall(), PER_PAGE);
  }
}

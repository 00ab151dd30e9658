/*
 * Frames the two auction pages under tabs and passes the module's announcements on to them. An
 * announcement redraws a page only if that page is the one shown, since each reads its contents
 * from the module anyway. The sale window is tied to this dialog and goes when it goes.
 */
import { Common } from '#game/Common';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { AuctionHouseDialogUI } from '#layouts/auction/AuctionHouseDialogUI';
import { AuctionEname } from '../AuctionEname';
import { AuctionStringTable } from '../AuctionStringTable';
import { AuctionGoodView } from './AuctionGoodView';
import { AuctionMyGoodView } from './AuctionMyGoodView';

/**
 * The position in this array is the tab number that `data` refers to, so the pages must stand in
 * the same order as TAB_NAMES.
 */
const PAGES = [AuctionGoodView, AuctionMyGoodView].map((page, i) => ({ name: AuctionStringTable.TAB_NAMES[i].name, page }));

/** What others sell, and what the player sells. `data`: the tab. */
export class AuctionHouseDialog extends AuctionHouseDialogUI<number | undefined> {
  override _closeOther = false;
  private readonly pages = new HubPages(this, PAGES, this.__tabList.of(HubTabRender, 'selectable'));

  protected override onEnable(): void {
    super.onEnable();
    this.listen(AuctionEname.aucioninfo, this.updateGoodsList);
    this.listen(AuctionEname.timeleft, this.updateMyGoodsList);
    // The function runs when the dialog leaves the stage, not now. The sale window may not be open
    // then, hence the optional call.
    this.whileShown(() => Common.dlgMgr.getDialogByName('auction', 'AuctionSaleDialog')?.close());
    this.reOpen();
  }

  /** A link of the chat may lead to the other page. */
  reOpen(): void {
    // No `data` means tab 0, and a number without a page also falls back to the first.
    this.pages.open({ page: PAGES[this.data ?? 0] ?? PAGES[0] });
  }

  updateGoodsList(): void {
    if (this.pages.shown instanceof AuctionGoodView) this.pages.shown.updateAll();
  }

  updateMyGoodsList(): void {
    if (this.pages.shown instanceof AuctionMyGoodView) this.pages.shown.updateAll();
  }
}

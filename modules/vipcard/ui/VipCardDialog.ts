/*
 * Joins the card pages into one tabbed window. A table pairs each function number with a tab name,
 * a page and a getter for its dot, and HubPages receives that table with the tab renderer and the
 * area for the page. The number given as data picks the page on opening and again on reopening. In
 * between, card events lead either to the shown page or to a refresh of the pages.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { VipCardDialogUI } from '#layouts/vipcard/VipCardDialogUI';
import { VipcardView } from './VipcardView';
import { VipyueCardView } from './VipyueCardView';

/**
 * The dots are functions, so each call reads the flag as it is then; a plain value would stay as
 * it was when the module loaded.
 */
const pages: readonly HubPage[] = [
  { fun: F.VIP_CARD, name: VipCardStringTable.TAB_NAMES[F.VIP_CARD], page: VipcardView, dot: () => Logics.vipCardLogic.vipcardBubble },
  { fun: F.MONTHANDSEASONCARD, name: VipCardStringTable.TAB_NAMES[F.MONTHANDSEASONCARD], page: VipyueCardView, dot: () => Logics.vipCardLogic.yuecardBubble },
  { fun: F.HELPER, name: VipCardStringTable.TAB_NAMES[F.HELPER], page: 'helper.HelperView', dot: () => Logics.vipCardLogic.helperBubble },
];

/** The privilege cards, those for a month, and beside them the auto-fight helper. `data`: the function whose page opens first. */
export class VipCardDialog extends VipCardDialogUI<number> {
  override _need3D = true;
  /**
   * Inside the initializer the bare name means the table above, not this field.
   */
  private readonly pages = new HubPages(this, pages, this.__tabList.of(HubTabRender, 'selectable'), { area: this.__content });

  protected override onEnable(): void {
    super.onEnable();
    this.listen(VipCardEName.refreshWarning, this.updateWarning);
    this.listen(VipCardEName.refreshButtons, this.updateButtonBuyStatus);
    this.pages.open(this.data);
  }

  reOpen(): void {
    this.pages.open(this.data);
  }

  /** A reward was claimed, or the king card activated. */
  updateButtonBuyStatus(claimed: boolean, kingActivated: boolean): void {
    // The event may come while another page is shown; then there is nothing to do here.
    if (this.pages.shown instanceof VipcardView) this.pages.shown.updateButtonBuyStatus(claimed, kingActivated);
  }

  updateWarning(): void {
    this.pages.refresh();
  }
}

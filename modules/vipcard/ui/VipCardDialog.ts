import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { PageHost, type LentPage } from '#game/module/PageHost';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { VipCardDialogUI } from '#layouts/vipcard/VipCardDialogUI';
import { VipcardView } from './VipcardView';

const helperPage: LentPage<unknown> = { feature: 'helper', open: ModuleEvent.openhelperview, show: ModuleEvent.showhelperview };

/** The privilege cards, and beside them the auto-fight helper. `data`: the function whose page opens first. */
export class VipCardDialog extends VipCardDialogUI<number> {
  private readonly host: PageHost;
  private cards: VipcardView | null = null;
  private pages: number[] = [];

  constructor() {
    super();
    this.host = new PageHost(this.__content);
    this.__tab.selectHandler = (index: number) => this.showPage(this.pages[index]);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(VipCardEName.refreshWarning, this.updateWarning);
    this.listen(VipCardEName.refreshButtons, this.updateButtonBuyStatus);
    // The helper has a tab as soon as the game has the helper.
    this.pages = [F.VIP_CARD, F.HELPER].filter((page) => page === F.VIP_CARD || Common.moduleMgr.featuresOf(page).length > 0);
    this.__tab.labels = this.pages.map((page) => VipCardStringTable.TAB_NAMES[page]).join();
    this.__tab.visible = this.pages.length > 1;
    this.openPage();
    this.updateWarning();
  }

  protected override onDisable(): void {
    this.__tab.selectedIndex = -1;
    this.closePage();
    super.onDisable();
  }

  reOpen(): void {
    this.openPage();
  }

  /** A reward was claimed, or the king card activated. */
  updateButtonBuyStatus(claimed: boolean, kingActivated: boolean): void {
    this.cards?.updateButtonBuyStatus(claimed, kingActivated);
  }

  updateWarning(): void {
    const { vipcardBubble, helperBubble } = Logics.vipCardLogic;
    this.__warn1.visible = this.__tab.visible && vipcardBubble;
    this.__warn2.visible = this.__tab.visible && helperBubble;
  }

  private openPage(): void {
    this.__tab.selectedIndex = Math.max(0, this.pages.indexOf(Number(this.data)));
  }

  private showPage(page: number): void {
    this.closePage();
    if (page === F.HELPER) this.host.open(helperPage);
    else this.cards = this.__content.addChild(new VipcardView());
  }

  private closePage(): void {
    this.host.close();
    this.cards?.destroy();
    this.cards = null;
  }
}

/*
 * Shows the competition's window and its ranking page. One list of tabs, taken at construction,
 * feeds both the page switcher and the lookup in reOpen. Enabling starts the timing for the
 * reports and sets the title, then reOpen turns the window's data into the tab to show. The
 * ranking page extends the shared one with a mount and a whole name.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Figure } from '#game/looks/Showcase';
import { report } from '#game/main/report';
import { functionTable } from '#game/mainscreen/functionTable';
import type { RankRecord } from '#game/net/FeatureRecords';
import type { OtherBaseInfoAction } from '#game/net/OtherRecords';
import { wholeName } from '#game/player/serverOf';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { RankView } from '#game/ui/rank/RankView';
import { HubDialogUI } from '#layouts/common/HubDialogUI';
import { PromoteTargetEName } from '../PromoteTargetEName';
import { promoteTargetModule } from '../PromoteTargetModule';

/** The window of the competition. Opened with an activity, or with one and a tab within it, it begins there. */
export class PromoteTargetDialog extends HubDialogUI<number | readonly number[] | null> {
  override _need3D = true;
  override _isNeedMidNightClose = true;
  override autoDestroyAtClosed = true;
  private readonly tabs = promoteTargetModule.tabs();
  private readonly pages = new HubPages(this, this.tabs, this.__tabList.of(HubTabRender, 'selectable'), {
    inner: this.__innerTabs.of(HubTabRender, 'selectable'),
  });

  protected override onEnable(): void {
    super.onEnable();
    // Kept for the closing report, which tells whole seconds rounded up: 2500 ms count as 3.
    const openedMs = Common.timMgr.serverTime;
    report('contestOpened', 1);
    this.whileShown(() => report('contestClosed', Math.ceil((Common.timMgr.serverTime - openedMs) / 1000)));
    this.__frame.title = functionTable.row(GameFunNumber.PROMOTETARGET)?.name ?? '';
    this.listen(PromoteTargetEName.bubbleChange, () => this.pages.refresh());
    this.reOpen();
  }

  reOpen(): void {
    // Links of texts name it in letters.
    const [main, second] = [this.data].flat().map(Number);
    const tab = this.tabs.find(({ act }) => act === main);
    // With [7, 9] this opens page 9 of tab 7. A second number that matches no page leaves the tab
    // itself, and an unknown first one hands over undefined.
    this.pages.open(tab && { page: tab.pages?.find(({ act }) => act === second) ?? tab });
  }
}

/** A ranking of the competition: who stands there has his mount with him. */
export class PromoteTargetRankView extends RankView {
  protected override readonly figureSize = 0.78;

  protected override figureOf(record: RankRecord, info: OtherBaseInfoAction): Figure {
    // Drops the last two digits of the ride type: 1234 gives mount 12.
    return { ...super.figureOf(record, info), mount: Math.floor(info.rideType / 100) };
  }

  protected override showPerson(): void {
    super.showPerson();
    if (this.chosen) this.__name.text = wholeName(this.chosen.idKey, this.chosen.name);
  }
}

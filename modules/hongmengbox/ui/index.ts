/*
 * Holds the dialog of the chest event and the page inside it. The page lists the chests whenever
 * it is updated, while a timer of its own rewrites the remaining time each second from the event's
 * end and the server's clock. Its button leads to the screen of another function.
 */
import { actHub } from '#game/activity/actHub';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ListBeside } from '#game/ui/ListBeside';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { HongMengBoxViewUI } from '#layouts/hongmengbox/HongMengBoxViewUI';
import { HongMengBoxStringTable } from '../contents';

export class HongMengBoxDialog extends ActHubDialogUI {
  override readonly hub = actHub('HONGMENGBOX');
}

/** Chests, the time that is left, and the way to the machine that takes them. */
export class HongMengBoxView extends HongMengBoxViewUI {
  private readonly chests = new ListBeside(this, { x: 0, y: 74, width: 990, height: 500 });

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnGo, () => DialogUtils.show(GameFunNumber.KRZZZACT));
    this.every(1000, () => {
      // Both times are in milliseconds: 90,500 left give 90 seconds. Without data the end counts
      // as 0, which makes the result negative. At zero or below the label is not written, so it
      // keeps its last text.
      const left = Math.floor(((this.data?.endTime ?? 0) - Common.timMgr.serverTime) / 1000);
      if (left > 0) this.__lblTime.text = StringUtils.format(HongMengBoxStringTable.endsIn, TimeUtils.timeSecTostring(left));
    });
  }

  override updateAll(): void {
    this.chests.show();
  }
}

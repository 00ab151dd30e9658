/*
 * Shows the rebate with its time left and offers what the player can do next. The module's event
 * redraws the buttons, and a tick each second renews the time.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { DialogUtils } from '#game/module/DialogUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { HelperLimitBackDialogUI } from '#layouts/helperlimitbackui/HelperLimitBackDialogUI';
import { HelperLimitBackEName, helperLimitBackModule as module } from '../HelperLimitBackModule';
import { HelperLimitBackStringTable as T } from '../HelperLimitBackStringTable';
import { REBATE } from '../rebate';

/** What comes back to whoever has bought the assistant, and until when. */
export class HelperLimitBackDialog extends HelperLimitBackDialogUI {
  protected override onEnable(): void {
    super.onEnable();
    this.listen(HelperLimitBackEName.updateInfo, this.fill);
    this.onClick(this.__btnGet, () => module.toAward());
    this.onClick(this.__btnGo, () => DialogUtils.show(GameFunNumber.HELPER));
    this.__item.showItem(Item.fromTypeId(REBATE.item, REBATE.num));
    this.fill();
    this.every(1000, this.tick);
    // Without this first call the time would stay unset until a second had passed.
    this.tick();
  }

  /**
   * Of the three states one shows at a time: not bought leads to the assistant, bought lets him
   * take the rebate, and taken shows the mark alone.
   */
  private fill(): void {
    const isBought = module.endDate > 0;
    const isTaken = module.otherGetDate > 0;
    this.__btnGo.visible = !isBought;
    this.__btnGet.visible = this.__imgWarn.visible = isBought && !isTaken;
    this.__imgGet.visible = isBought && isTaken;
  }

  private tick(): void {
    const left = module.endsMs - Common.timMgr.serverTime;
    // At 0 or below the window closes itself, also when it is opened too late.
    if (left > 0) this.__labTime.text = `${T.TIME_STRING} ${TimeUtils.timeMSTostring2(left)}`;
    else this.close();
  }
}

/*
 * Counts down to a removal from the map by the server's clock. Opening fixes the end time, and a
 * tick each second shows what is left until that time has passed, then leaves and closes.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { TimeUtils } from '#game/utils/TimeUtils';
import { CommonLeaveMapTipsDialogUI } from '#layouts/common/CommonLeaveMapTipsDialogUI';

const STAY_MS = 30_000;

/** Tells the player that he will be taken off the map, and does so after half a minute. */
export class CommonLeaveMapTipsDialog extends CommonLeaveMapTipsDialogUI<string> {
  override _isLock = true;
  private endTime = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__okBtn, () => Game.commander.fightboss.toLeave());
    this.onClick(this.__closeBtn, () => {
      Game.commander.fightboss.toLeave();
      this.close();
    });
    this.endTime = Common.timMgr.serverTime + STAY_MS;
    this.every(1000, this.tick);
    this.__labelLeave.innerHTML = this.data ?? '';
  }

  private tick(end: () => void): void {
    const left = this.endTime - Common.timMgr.serverTime;
    // At exactly 0 the label still shows the remainder; the player is taken off on the first tick
    // after that.
    if (left >= 0) {
      this.__labeltime.text = TimeUtils.timeMsTostring4(left);
      return;
    }
    end();
    Game.commander.fightboss.toLeave(true);
    this.close();
  }
}

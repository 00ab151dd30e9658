/*
 * Shows how a robbery ended and takes the player out of the fight. Both panels give `leaveIn`
 * their button, a label and five seconds, with a request to exit as the action that follows. The
 * failure panel also sends its two help buttons through the function that `leaveIn` returns, so
 * they leave the fight as well before opening a window.
 */
import { frames } from '#engine/frames';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import type { Reward } from '#game/items/rewards';
import { DialogUtils } from '#game/module/DialogUtils';
import { centerItems } from '#game/ui/centerItems';
import { showRewards } from '#game/ui/cell/showRewards';
import { WesternDupoverFailPanelUI } from '#layouts/westernheaven/WesternDupoverFailPanelUI';
import { WesternDupoverSuccessPanelUI } from '#layouts/westernheaven/WesternDupoverSuccessPanelUI';
import { westernHeavenModule as module } from '../WesternHeavenModule';

const SECONDS = 5;
const text = DuplicateStringTable.DUPLICATE_CLOSE_MODEL;

/** A robbery has succeeded. It opens with what was robbed, and leads back. */
export class WesternDupoverSuccessPanel extends WesternDupoverSuccessPanelUI<readonly Reward[]> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    this.reOpen();
    leaveIn(this, SECONDS, { button: this.__btnClose, label: this.__txtTime, text, then: () => module.proxy.toExit() });
  }

  reOpen(): void {
    // Without data the list is emptied, so rewards of an earlier robbery cannot remain in it.
    showRewards(this.__list, this.data ?? []);
    centerItems(this.__list, this.width / 2);
  }
}

/** It has failed: the ways to more strength. */
export class WesternDupoverFailPanel extends WesternDupoverFailPanelUI {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const leave = (): void => module.proxy.toExit();
    const leaveBy = leaveIn(this, SECONDS, { button: this.__btnLeave, label: this.__labTime, text, then: leave });
    const { RECHARGEDIRECT, PROFILE_BASE } = GameFunNumber;
    for (const [button, fun] of [[this.__btnRecharge, RECHARGEDIRECT], [this.__btnProfile, PROFILE_BASE]] as const) {
      // The action given here calls `leave` itself, so that a help button leads out of the fight
      // too.
      this.onClick(button, () => leaveBy(() => {
        leave();
        // The window opens one frame later and is tied to `module`, not to the panel, which may be
        // gone by then.
        frames.once(1, module, () => DialogUtils.show(fun));
      }));
    }
  }
}

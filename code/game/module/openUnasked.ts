import type { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

const STAYS_MS = 60_000;
const LOOKS_MS = 1000;

/**
 * Opens a window that the player has not asked for: an offer, a gift of the day. It waits until he has nothing else before him,
 * and goes again when he does not touch anything for a minute.
 */
export function openUnasked(open: () => void): void {
  if (Logics.distributeLogic.isPlayerBusy) return void Common.timMgr.setTimeout(null, openUnasked, LOOKS_MS, open);
  const unasked = new Unasked();
  open();
  unasked.watch();
}

class Unasked {
  private dialog: Dialog | undefined;

  constructor() {
    // Its script may still be on the way.
    Common.evtMgr.listen(ModuleEvent.opendlg, this, this.onOpened);
    stage.once(Events.mouseDown, this, this.end);
  }

  watch(): void {
    Common.timMgr.setTimeout(this, () => {
      if (this.dialog) Common.dlgMgr.close(this.dialog);
      this.end();
    }, STAYS_MS);
  }

  private onOpened(dialog: Dialog): void {
    this.dialog ??= dialog;
  }

  /** From now on the player sees to it. */
  private end(): void {
    this.dialog = undefined;
    Common.evtMgr.cancel(ModuleEvent.opendlg, this, this.onOpened);
    stage.off(Events.mouseDown, this, this.end);
  }
}

import { Common } from '../Common';
import { LogicBase } from '../LogicBase';
import type { Logics } from '../Logics';

/**
 * The object of one feature, for the whole run: its state and rules. World events reach it as they reach the logics; a
 * module loaded after the login hears none of it and mostly calls its own `loginOk` from `initModule`.
 */
export class ModuleBase extends LogicBase {
  private readonly pending = new Set<() => void>();

  /** The feature's icon on the main screen, when it has one. */
  protected _notifyData: ReturnType<typeof Logics.mainScreenLogic.registerIcon> = undefined;

  /** The manager calls it once, after loading. */
  initModule(): void {
    this.registerUI();
    this.registerEvent();
    this.registerProxy();
  }

  /** Registers screens and cells, and what opens them. */
  protected registerUI(): void {}
  protected registerEvent(): void {}
  protected registerProxy(): void {}

  /** Runs a check once for all that asks for it within a moment: a login brings hundreds of records. */
  protected soon(check: () => void, ms = 100): void {
    if (this.pending.has(check)) return;
    this.pending.add(check);
    Common.timMgr.setTimeout(this, () => {
      this.pending.delete(check);
      check.call(this);
    }, ms);
  }
}

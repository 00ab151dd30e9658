import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { clientTexts } from '#game/net/clientTexts';

/** Longer than a slow line needs. Not every server answers for a text that was never kept. */
const PATIENCE_MS = 8000;

/** Texts that the server keeps for the player, by kind (`ClientControlActionEnum`). */
export class SysClientControlLogic extends LogicBase {
  /** What was asked for in this run, and whether it has been told. */
  private readonly told = new Map<number, boolean>();
  /** Kinds that are not saved before they were told, and what would have been: what the client holds by then is not the player's. */
  private readonly loading = new Map<number, string | undefined>();
  private patience = -1;

  /** What the client holds itself from the answer on: call it at each login. Until it has come, nothing is saved over it. */
  load(kind: number): void {
    if (this.told.get(kind)) return;
    if (!this.loading.has(kind)) this.loading.set(kind, undefined);
    this.query(kind);
  }

  save(kind: number, text: string): void {
    if (this.loading.has(kind)) this.loading.set(kind, text);
    else Game.commander.utilCommon.saveClientText(kind, text);
  }

  query(kind: number): void {
    if (!this.told.has(kind)) this.told.set(kind, false);
    Game.commander.utilCommon.queryClientText(kind);
    this.wait();
  }

  /** The server has told a text: whoever it belongs to gets it. */
  onText(kind: number, text: string): void {
    this.told.set(kind, true);
    this.loading.delete(kind);
    const target = clientTexts.get(kind);
    if (typeof target === 'function') target(text);
    else if (target) Common.evtMgr.dispatch(target, text);
  }

  private wait(): void {
    if ([...this.told.values()].every(Boolean)) return;
    Common.timMgr.clearTask(this.patience);
    this.patience = Common.timMgr.setTimeout(this, this.giveUp, PATIENCE_MS);
  }

  /**
   * What was never answered was never kept: there the player begins with what he has set meanwhile. While a map loads the answers wait,
   * and a line that was lost asks again.
   */
  private giveUp(): void {
    this.patience = -1;
    if (!Game.server?.connected || Game.server.paused) return this.wait();
    for (const [kind, isTold] of this.told) {
      if (isTold) continue;
      const set = this.loading.get(kind);
      this.onText(kind, set ?? '');
      if (set) this.save(kind, set);
    }
  }
}

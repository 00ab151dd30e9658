import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';

/** The next one falls so soon, or the count begins anew. */
const NEXT_MS = 6000;
/** Which of them are told; from the last on each so many. */
const TOLD = [3, 5, 10, 20, 30, 50];

/** Counts whom the player kills one after the other. */
export class KillStreak {
  private count = 0;
  private lastAtMs = -NEXT_MS;

  add(): void {
    const now = performance.now();
    this.count = now - this.lastAtMs <= NEXT_MS ? this.count + 1 : 1;
    this.lastAtMs = now;
    if (TOLD.includes(this.count) || this.count % TOLD.at(-1)! === 0) Common.evtMgr.dispatch(ModuleEvent.mutipleskill, String(this.count));
  }
}

import { Common } from '#game/Common';

/** Longer than a slow line needs. */
const GIVE_UP_MS = 8000;

/**
 * An answer of the server that may never come: the line was lost, or the server has nothing to say. Whoever waits for it
 * asks `ask` before he sends, calls `came` when it is there, and learns by `missed` that he waits in vain.
 */
export class AwaitedAnswer {
  private task = -1;

  constructor(
    private readonly missed: () => void = () => {},
    private readonly ms = GIVE_UP_MS,
  ) {}

  get isAwaited(): boolean {
    return this.task !== -1;
  }

  /** Begins to wait. False while an earlier question is still open: what would be asked twice is not sent then. */
  ask(): boolean {
    if (this.isAwaited) return false;
    this.task = Common.timMgr.setTimeout(this, () => {
      this.task = -1;
      this.missed();
    }, this.ms);
    return true;
  }

  /** It has come, or is not wanted any more. False when nobody waited for it. */
  came(): boolean {
    if (!this.isAwaited) return false;
    Common.timMgr.clearTask(this.task);
    this.task = -1;
    return true;
  }
}

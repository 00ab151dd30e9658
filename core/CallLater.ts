import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import type { AnyFunction } from '#engine/Handler';
import { reportError } from '#engine/reportError';

interface Entry {
  caller: object | null;
  method: AnyFunction | null;
  args: readonly unknown[] | null;
}

/**
 * Calls kept for the end of the frame, where every request counts: the same one twice runs twice. Screens use their own
 * `callLater`, which runs once a frame.
 */
class CallLaterList {
  /** Entries are written over, never dropped. */
  private readonly entries: Entry[] = [];
  private count = 0;

  callLater(caller: object | null, method: AnyFunction, args: readonly unknown[] | null = null): void {
    if (this.count === 0) frames.callLater(this, this._update);
    const entry = this.entries[this.count];
    if (entry) assign(entry, { caller, method, args });
    else this.entries.push({ caller, method, args });
    this.count += 1;
  }

  /** Runs all, also those that are asked for meanwhile. */
  _update(): void {
    for (let i = 0; i < this.count; i++) run(this.entries[i]);
    this.count = 0;
  }

  /** Runs the newest call of that caller and method now. It stays queued and runs again at the end of the frame. */
  runCallLater(caller: object | null, method: AnyFunction): void {
    for (let i = this.count - 1; i >= 0; i--) {
      const entry = this.entries[i];
      if (entry.caller === caller && entry.method === method) return run(entry);
    }
  }
}

export const CallLater = new CallLaterList();

function run({ caller, method, args }: Entry): void {
  try {
    method?.apply(caller, (args ?? []) as never[]);
  } catch (error) {
    reportError('a later call failed', error, caller);
  }
}

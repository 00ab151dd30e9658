type Call = () => unknown;

interface Task {
  at: number;
  owner: Program;
  call: Call;
}

/** Time that passes only from one task to the next: hours take seconds, and every run of a seed is the same. */
export class Clock {
  now = Date.UTC(2026, 5, 1, 3);
  private readonly tasks: Task[] = [];
  private readonly outside = new Set<Promise<unknown>>();

  add(owner: Program, call: Call, delayMs: number): Task {
    const task: Task = { at: this.now + Math.max(0, delayMs), owner, call };
    this.insert(task);
    return task;
  }

  /** The next one stands last. */
  private insert(task: Task): void {
    let i = this.tasks.length;
    while (i > 0 && this.tasks[i - 1].at <= task.at) i -= 1;
    this.tasks.splice(i, 0, task);
  }

  drop(task: Task): void {
    const i = this.tasks.indexOf(task);
    if (i >= 0) this.tasks.splice(i, 1);
  }

  /** Time stands still until this has come from outside. */
  async waitFor<T>(promise: Promise<T>): Promise<T> {
    this.outside.add(promise);
    try {
      return await promise;
    } finally {
      this.outside.delete(promise);
    }
  }

  /** Until `isDone`, or so many milliseconds; tells whether it is done. */
  async run(ms: number, isDone: () => unknown = () => false): Promise<boolean> {
    const end = this.now + Math.max(0, ms);
    for (;;) {
      await settled();
      while (this.outside.size) {
        await Promise.allSettled(this.outside);
        await settled();
      }
      if (isDone()) return true;
      const task = this.tasks.at(-1);
      if (!task || task.at > end) break;
      this.tasks.pop();
      this.now = task.at;
      const { owner, call } = task;
      if (!owner.isRunning) continue;
      if (owner.sleepsUntil > this.now) this.insert(Object.assign(task, { at: owner.sleepsUntil }));
      else owner.guard(call);
    }
    this.now = end;
    return false;
  }
}

/** All promises that can go on have done so. */
const settled = (): Promise<void> => new Promise((done) => { setImmediate(done); });

/** A program on the simulated machine: a page or a host. Once killed, nothing of it runs any more. */
export class Program {
  isRunning = true;
  /** The device is closed; what was due goes on when it wakes. */
  sleepsUntil = 0;
  private readonly startedAt: number;

  /** `skewMs`: how wrong the device's clock is. */
  constructor(readonly clock: Clock, readonly random: () => number, private readonly report: (error: unknown) => void, public skewMs = 0) {
    this.startedAt = clock.now;
  }

  kill(): void {
    this.isRunning = false;
  }

  guard(call: Call): void {
    try {
      call();
    } catch (error) {
      this.report(error);
    }
  }

  after(ms: number, call: Call): Task {
    return this.clock.add(this, call, ms);
  }

  /** What a program finds around it: time and chance. */
  surroundings(): Record<string, unknown> {
    const { clock, startedAt, random } = this;
    const nowMs = (): number => clock.now + this.skewMs;
    class SimulatedDate extends Date {
      constructor(...values: []) {
        if (values.length) super(...values);
        else super(nowMs());
      }
      static override now(): number { return nowMs(); }
    }
    const setTimeout = (call: (...values: unknown[]) => unknown, ms = 0, ...values: unknown[]): unknown =>
      Object.assign(
        this.after(ms, () => call(...values)),
        {
          unref() {
            return this;
          },
        },
      );
    const setInterval = (call: Call, ms = 0): unknown => {
      const handle = { task: undefined as unknown as Task, interval: true, unref() { return this; } };
      const next = (): void => {
        handle.task = this.after(ms, () => {
          next();
          call();
        });
      };
      next();
      return handle;
    };
    const clear = (handle?: Task | { task: Task }): void => {
      if (handle) clock.drop('task' in handle ? handle.task : handle);
    };
    return {
      setTimeout, setInterval, clearTimeout: clear, clearInterval: clear, Date: SimulatedDate,
      performance: { now: () => clock.now - startedAt },
      Math: Object.defineProperties({}, { ...Object.getOwnPropertyDescriptors(Math), random: { value: random } }),
      AbortSignal: { timeout: (ms: number) => {
        const controller = new AbortController();
        this.after(ms, () => controller.abort(new Error('it took too long')));
        return controller.signal;
      } },
    };
  }
}

export function randomOf(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

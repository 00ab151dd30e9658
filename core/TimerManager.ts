import { frames } from '#engine/frames';
import { reportError } from '#engine/reportError';
import { CommonPool } from './CommonPool';
import { CoreEvent } from './CoreEvent';
import { EventManager } from './EventManager';
import { FrameRate } from './FrameRate';
import { ServerClock } from './ServerClock';

/** A timer's or frame's handler gets the extra values given at scheduling. */
type Handler<C, Args extends readonly unknown[]> = (this: C, ...values: Args) => unknown;

class Task {
  cacheStatus = 0;
  id = 0;
  caller: object | null = null;
  handler: ((...values: never[]) => unknown) | null = null;
  params: readonly unknown[] = [];
  /** Period in ms; for a moment of the server's clock that moment. */
  delay = 0;
  last = 0;
  /** Time really gone by before the present run. */
  interval = 0;
  /** Timer tasks: 1 runs once. Frame tasks: frames left. */
  times = 0;
  loop = false;
  atMoment = false;
  deleted = false;

  reset(): void {
    this.caller = null;
    this.handler = null;
    this.params = [];
    this.deleted = false;
    this.atMoment = false;
    this.loop = false;
  }
}

/**
 * The client's one clock and scheduler. Tasks run in passes, one a frame, and on the worker's ticks while the page is
 * hidden. A task whose caller is a destroyed node goes by itself.
 */
export class TimerManager extends ServerClock {
  private static instance: TimerManager | undefined;
  static Inst(): TimerManager {
    return (TimerManager.instance ??= new TimerManager());
  }

  private readonly frameRate = new FrameRate();
  private readonly pool = new CommonPool(Task, 500, 1000, 10);
  private tasks: Task[] = [];
  private frameTasks: Task[] = [];
  private readonly byId = new Map<number, Task>();
  private lastId = 0;
  private passing = false;
  private lastSecond = performance.now();

  constructor() {
    super();
    EventManager.Inst().listen(CoreEvent.client_minisize, this.frameRate, this.frameRate.restart);
    frames.loop(this, this.onFrame);
  }

  /** Frames drawn in the last full second. */
  get fps(): number { return this.frameRate.fps; }
  resetQulityCount(): void { this.frameRate.reset(); }

  // ---- tasks ----

  /** Runs once, in the first pass at least `delay` ms from now. Gives the task's id. */
  setTimeout<C extends object | null, Args extends readonly unknown[]>(caller: C, handler: Handler<C, Args>, delay: number, ...params: Args): number {
    return this.schedule(caller, handler, delay, 1, params);
  }

  /** Runs in every pass at least `period` ms after its last run. Missed periods are not made up. */
  setInterval<C extends object | null, Args extends readonly unknown[]>(caller: C, handler: Handler<C, Args>, period: number, ...params: Args): number {
    return this.schedule(caller, handler, period, 0, params);
  }

  /** Runs once when the server's clock shows `moment` (ms) or later, also when the clock is corrected meanwhile. */
  setMoment<C extends object | null, Args extends readonly unknown[]>(caller: C, handler: Handler<C, Args>, moment: number, ...params: Args): number {
    const id = this.schedule(caller, handler, moment, 1, params);
    this.byId.get(id)!.atMoment = true;
    return id;
  }

  /** Unknown ids, -1 among them, do nothing. */
  clearTask(id: number): void {
    const task = this.byId.get(id);
    if (task) task.deleted = true;
  }

  /** Ends the caller's tasks with that handler, frame tasks too. */
  clear(caller: object | null, handler: unknown): void {
    for (const task of this.tasks) if (task.caller === caller && task.handler === handler) task.deleted = true;
    this.clearFrame(caller, handler);
  }

  /** Ends all tasks of the caller, frame tasks too. */
  clearAll(caller: object | null): void {
    for (const task of this.tasks) if (task.caller === caller) task.deleted = true;
    for (const task of this.frameTasks) if (task.caller === caller) task.deleted = true;
  }

  /** Runs once after so many frames. */
  frameOnce<C extends object | null, Args extends readonly unknown[]>(caller: C, handler: Handler<C, Args>, count = 1, ...params: Args): void {
    this.addFrame(caller, handler, Math.max(1, count) - 1, false, params);
  }

  frameLoop<C extends object | null>(caller: C, handler: Handler<C, []>): void {
    this.addFrame(caller, handler, 0, true, []);
  }

  clearFrame(caller: object | null, handler: unknown): void {
    for (const task of this.frameTasks) if (task.caller === caller && task.handler === handler) task.deleted = true;
  }

  /** Tasks that stand, for checks that nothing was left behind. */
  get taskCount(): number {
    return [...this.tasks, ...this.frameTasks].filter((task) => !task.deleted).length;
  }

  /** The worker's tick: the hidden page gets no frames of its own, but the game goes on. */
  workerUpdateTimer(): void {
    frames.catchUp();
    this.timerPass();
  }

  private schedule(caller: object | null, handler: unknown, delay: number, times: number, params: readonly unknown[]): number {
    const task = this.fill(caller, handler, params);
    task.delay = delay;
    task.last = performance.now();
    task.times = times;
    this.tasks.push(task);
    this.byId.set(task.id, task);
    return task.id;
  }

  private addFrame(caller: object | null, handler: unknown, times: number, loop: boolean, params: readonly unknown[]): void {
    const task = this.fill(caller, handler, params);
    task.times = times;
    task.loop = loop;
    this.frameTasks.push(task);
  }

  private fill(caller: object | null, handler: unknown, params: readonly unknown[]): Task {
    const task = this.pool.request();
    task.id = this.lastId += 1;
    task.caller = caller;
    task.handler = handler as Task['handler'];
    task.params = params;
    return task;
  }

  private onFrame(): void {
    this.timerPass();
    this.framePass();
    this.frameRate.count();
  }

  private timerPass(): void {
    // A handler that waits for the page (a question of the browser) must not start a pass within the pass.
    if (this.passing) return;
    this.passing = true;
    const now = performance.now();
    const { tasks, serverTime } = this;
    let gone = 0;
    for (let i = tasks.length - 1; i >= 0; i--) {
      const task = tasks[i];
      if (!task.deleted) {
        const elapsed = now - task.last;
        if (task.atMoment ? serverTime >= task.delay : elapsed >= task.delay) {
          task.interval = elapsed;
          run(task);
          task.last = now;
          if (task.times === 1) task.deleted = true;
        }
      }
      if (task.deleted) gone += 1;
    }
    if (gone) this.tasks = this.sweep(tasks);
    this.passing = false;
    if (now - this.lastSecond >= 1000) {
      this.lastSecond = now;
      this.tick();
    }
  }

  private framePass(): void {
    const tasks = this.frameTasks;
    let gone = 0;
    for (let i = tasks.length - 1; i >= 0; i--) {
      const task = tasks[i];
      if (!task.deleted && (task.loop || task.times-- === 0)) {
        run(task);
        if (!task.loop) task.deleted = true;
      }
      if (task.deleted) gone += 1;
    }
    if (gone) this.frameTasks = this.sweep(tasks);
  }

  private sweep(tasks: Task[]): Task[] {
    let kept = 0;
    for (const task of tasks) {
      if (task.deleted) {
        this.byId.delete(task.id);
        this.pool.release(task);
      } else tasks[kept++] = task;
    }
    tasks.length = kept;
    return tasks;
  }
}

/** One failing handler must not cost the others their turn. */
function run(task: Task): void {
  const { caller, handler, params } = task;
  if (caller && (caller as { destroyed?: boolean }).destroyed === true) {
    task.deleted = true;
    return;
  }
  try {
    handler!.apply(caller, params as never[]);
  } catch (error) {
    reportError('a timer task failed', error, caller);
  }
}

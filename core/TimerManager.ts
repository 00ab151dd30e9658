import { frames } from '#engine/frames';
import { CommonPool } from './CommonPool';
import { EventManager } from './EventManager';
import { PerformanceParam } from './PerformanceParam';

const DAY = 86_400_000;
const MINUTE = 60_000;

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
 *
 * Features take "now" from `serverTime`, never from the device; days and hours are those of the server's zone.
 */
export class TimerManager {
  private static instance: TimerManager | undefined;
  static Inst(): TimerManager {
    return (TimerManager.instance ??= new TimerManager());
  }

  /** The device's zone as the host gives it: minutes, positive west of Greenwich. */
  localTimeZone = new Date().getTimezoneOffset();
  /** Frames drawn in the last full second. */
  fps = 0;

  private readonly pool = new CommonPool(Task, 500, 1000, 10);
  private tasks: Task[] = [];
  private frameTasks: Task[] = [];
  private readonly byId = new Map<number, Task>();
  private lastId = 0;
  private passing = false;

  constructor() {
    EventManager.Inst().listen('client_minisize', this, this.restartMeasure);
    frames.loop(this, this.onFrame);
  }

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
    this.measure();
  }

  private timerPass(): void {
    // A handler that waits for the page (a question of the browser) must not start a pass within the pass.
    if (this.passing) return;
    this.passing = true;
    const now = performance.now();
    const { tasks } = this;
    let gone = 0;
    for (let i = tasks.length - 1; i >= 0; i--) {
      const task = tasks[i];
      if (!task.deleted) {
        const elapsed = now - task.last;
        if (task.atMoment ? this.serverTime >= task.delay : elapsed >= task.delay) {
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
      this.secondPass();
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

  // ---- frame rate ----

  private measuredAt = frames.time;
  private measuredFrames = 0;
  private high = 0;
  private normal = 0;
  private low = 0;

  private restartMeasure(): void {
    this.measuredAt = frames.time;
    this.measuredFrames = 0;
  }

  private measure(): void {
    this.measuredFrames += 1;
    const elapsed = frames.time - this.measuredAt;
    if (elapsed < 1000) return;
    this.fps = Math.round((1000 * this.measuredFrames) / elapsed);
    this.restartMeasure();
    if (this.fps <= PerformanceParam.LowQulityFps) {
      this.low -= 1;
      this.high -= 1;
      this.normal -= 1;
    } else {
      this.low = 0;
      this.normal += 1;
      this.high += this.fps >= PerformanceParam.HighQulityFps ? 1 : -1;
    }
    if (this.high >= 10) this.announce(PerformanceParam.HighQulity);
    else if (this.low <= -30) this.announce(PerformanceParam.LowQulity);
    else if (this.normal >= 10) this.announce(PerformanceParam.NormalQulity);
  }

  private announce(quality: number): void {
    this.resetQulityCount();
    EventManager.Inst().dispatch('gamequality', quality);
  }

  resetQulityCount(): void {
    this.high = 0;
    this.normal = 0;
    this.low = 0;
  }

  // ---- the server's clock ----

  private givenTime = Date.now();
  private givenAt = performance.now();
  private clockSeen = false;
  private zone = -new Date().getTimezoneOffset();
  private hourTime = 0;
  private openDay = 0;
  private mixDay = 0;

  /** Ms since the epoch. Before the server's first tick it is the device's. */
  get serverTime(): number {
    return this.givenTime + (performance.now() - this.givenAt);
  }
  set serverTime(ms: number) {
    this.givenTime = ms;
    this.givenAt = performance.now();
    // The jump from the device's clock is no change of day; a day that ended while the connection was lost is one.
    if (!this.clockSeen) this.forgetTicks();
    this.clockSeen = true;
  }

  /** Minutes, positive east of Greenwich. */
  get serverTimeZone(): number {
    return this.zone;
  }
  set serverTimeZone(minutes: number) {
    if (minutes !== this.zone) this.forgetTicks();
    this.zone = minutes;
  }

  /** When the server opened, packed YYMMDDhhmm; 0 while unknown. */
  openServerTime = 0;

  /** When servers were merged, packed YYMMDDhhmm; 0 when they were not. */
  mixServerTime = 0;

  /** The opening time with its hour and minute. */
  get openServerHourTime(): number {
    return this.hourTime || this.openServerTime;
  }
  set openServerHourTime(packed: number) {
    this.hourTime = packed;
  }

  /** Day of the server's life, 1 on its opening day. */
  get openServerDay(): number {
    if (this.openServerTime) this.openDay = this.dayCount(this.openServerTime);
    return this.openDay;
  }

  /** Day since the merge, 1 on its day. */
  get mixServerDay(): number {
    if (this.mixServerTime) this.mixDay = this.dayCount(this.mixServerTime);
    return this.mixDay;
  }

  get todayIndex(): number {
    return this.openServerDay;
  }

  /** The midnight that begins the day `days` days after today. */
  getTargetTime(days: number): number {
    return this.midnight(this.serverTime) + days * DAY;
  }

  /** The midnight that begins the day `days` days after the opening day. */
  getCurToServerTime(days: number): number {
    return this.packedMidnight(this.openServerTime) + days * DAY;
  }

  getTomorrowTime(): number {
    return this.getTargetTime(1);
  }

  /** The instant of a packed YYYYMMDDhhmm text. */
  millSecondByTimeString(packed: string | number, inServerZone = true): number {
    const value = Number(packed);
    if (value === 0) return 0;
    const civil = Date.UTC(
      Math.floor(value / 1e8), (Math.floor(value / 1e6) % 100) - 1, Math.floor((value % 1e6) / 1e4),
      Math.floor((value % 1e4) / 100), value % 100,
    );
    return civil - (inServerZone ? this.zone : -this.localTimeZone) * MINUTE;
  }

  private midnight(time: number): number {
    const offset = this.zone * MINUTE;
    return Math.floor((time + offset) / DAY) * DAY - offset;
  }

  private packedMidnight(packed: number): number {
    return this.midnight(this.millSecondByTimeString(2000 * 1e8 + packed));
  }

  private dayCount(packed: number): number {
    return Math.ceil((this.serverTime - this.packedMidnight(packed)) / DAY);
  }

  // ---- ticks of the server's clock ----

  private lastSecond = performance.now();
  private day = -1;
  private hour = -1;
  private minute = -1;
  private toldUntil = 0;

  /** Called before a new hour or day is announced: owners of daily state put it right before anybody looks. */
  beforeTick: (tick: 'hour' | 'day') => void = () => {};

  private forgetTicks(): void {
    this.day = -1;
    this.hour = -1;
    this.minute = -1;
  }

  private secondPass(): void {
    const events = EventManager.Inst();
    const time = this.serverTime;
    // The server gives whole seconds: a clock put back over midnight by one of them must not begin the day again.
    if (time < this.toldUntil && time > this.toldUntil - MINUTE) return;
    this.toldUntil = time;
    const now = new Date(time + this.zone * MINUTE);
    const [day, hour, minute] = [now.getUTCDate(), now.getUTCHours(), now.getUTCMinutes()];
    const first = this.day === -1;
    const [newDay, newHour, newMinute] = [day !== this.day, hour !== this.hour, minute !== this.minute];
    this.day = day;
    this.hour = hour;
    this.minute = minute;
    if (first) return;
    if (newHour) {
      this.beforeTick('hour');
      events.dispatch('time_hours_change', hour);
    }
    if (newMinute && minute % 10 === 0) events.dispatch('time_mins_change', [hour, minute]);
    if (newDay) {
      this.beforeTick('day');
      events.dispatch('gameMidNight');
    }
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
    console.error(`a timer task of ${caller?.constructor.name ?? 'nobody'} failed`, error);
  }
}

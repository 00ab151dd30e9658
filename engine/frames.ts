import type { AnyFunction } from './Handler';
import { reportError } from './reportError';

interface Task {
  caller: object | null;
  method: AnyFunction;
  args: readonly unknown[];
  /** Frames left; Infinity for every frame. */
  left: number;
  live: boolean;
}

interface Later {
  caller: object | null;
  method: AnyFunction;
  args: readonly unknown[];
  live: boolean;
}

/** An end-of-frame call that keeps asking for itself is stopped here. */
const MOST_LATER_CALLS = 100_000;

/**
 * The frame: callbacks each frame or after some frames, then the calls kept for its end, then drawing.
 * The browser drives it; tests call `step`. A request is known by caller and method: a second one replaces the first.
 */
class Frames {
  /** Milliseconds of all frames so far, and of the last one. */
  time = 0;
  elapsed = 0;
  /** Whether this frame is drawn, and the time since the one drawn before. */
  isDrawn = true;
  sinceDrawn = 0;
  count = 0;
  private tasks: Task[] = [];
  private byCaller = new Map<object | null, Map<AnyFunction, Task>>();
  private later: Later[] = [];
  private laterByCaller = new Map<object | null, Later[]>();
  private drawers: Array<() => void> = [];
  private gone = 0;

  /** Runs `method(elapsedMs)` every frame. */
  loop(caller: object | null, method: AnyFunction): void {
    this.add(caller, method, [], Infinity);
  }

  /** Runs `method(...args)` after so many frames, once. */
  once(frames: number, caller: object | null, method: AnyFunction, ...args: unknown[]): void {
    this.add(caller, method, args, Math.max(1, frames));
  }

  /** Runs once at the end of this frame, before drawing, however often asked; the last values count. */
  callLater(caller: object | null, method: AnyFunction, ...args: unknown[]): void {
    const own = this.laterByCaller.get(caller);
    const known = own?.find((call) => call.method === method);
    if (known) {
      known.args = args;
      return;
    }
    const call: Later = { caller, method, args, live: true };
    this.later.push(call);
    if (own) own.push(call);
    else this.laterByCaller.set(caller, [call]);
  }

  clear(caller: object | null, method: AnyFunction): void {
    const task = this.byCaller.get(caller)?.get(method);
    if (task) this.drop(task);
    const call = this.laterByCaller.get(caller)?.find((known) => known.method === method);
    if (call) this.dropLater(call);
  }

  clearAll(caller: object): void {
    for (const task of this.byCaller.get(caller)?.values() ?? []) this.drop(task);
    for (const call of this.laterByCaller.get(caller) ?? []) call.live = false;
    this.laterByCaller.delete(caller);
  }

  /** What draws the frame once everything else of it has run. */
  onDraw(draw: () => void): void {
    this.drawers.push(draw);
  }

  /** Frame callbacks that stand, for checks that nothing was left behind. */
  get taskCount(): number {
    return this.tasks.length - this.gone;
  }

  /** Called on the worker's ticks while the page is hidden; the page makes a frame of it when none came for a while. */
  catchUp: () => void = () => {};

  step(elapsedMs: number, isDrawn = true): void {
    this.time += elapsedMs;
    this.elapsed = elapsedMs;
    this.isDrawn = isDrawn;
    this.sinceDrawn += elapsedMs;
    this.count += 1;
    // Tasks added meanwhile begin with the next frame.
    const count = this.tasks.length;
    for (let i = 0; i < count; i++) {
      const task = this.tasks[i];
      if (!task.live) continue;
      if (isDestroyed(task.caller)) {
        this.drop(task);
        continue;
      }
      if (task.left === Infinity) guard(task.method, task.caller, elapsedMs);
      else if (--task.left <= 0) {
        this.drop(task);
        run(task);
      }
    }
    if (this.gone > 32 || this.gone === this.tasks.length) {
      this.tasks = this.tasks.filter((task) => task.live);
      this.gone = 0;
    }
    this.flush();
    if (!isDrawn) return;
    for (const draw of this.drawers) draw();
    this.sinceDrawn = 0;
  }

  /** Runs the calls kept for the end of the frame, and those they ask for. */
  flush(): void {
    for (let i = 0; i < this.later.length; i++) {
      const call = this.later[i];
      if (i > MOST_LATER_CALLS) {
        console.error('end-of-frame calls keep asking for each other; dropped', call.method.name);
        this.laterByCaller.clear();
        break;
      }
      if (!call.live) continue;
      // Out of reach of `callLater`, so that it may ask for itself again.
      this.dropLater(call);
      run(call);
    }
    this.later.length = 0;
  }

  private dropLater(call: Later): void {
    call.live = false;
    const own = this.laterByCaller.get(call.caller)!;
    if (own.length === 1) this.laterByCaller.delete(call.caller);
    else own.splice(own.indexOf(call), 1);
  }

  private add(caller: object | null, method: AnyFunction, args: readonly unknown[], left: number): void {
    let methods = this.byCaller.get(caller);
    if (!methods) this.byCaller.set(caller, (methods = new Map()));
    const known = methods.get(method);
    if (known) this.drop(known);
    const task: Task = { caller, method, args, left, live: true };
    this.tasks.push(task);
    if (!this.byCaller.has(caller)) this.byCaller.set(caller, methods);
    methods.set(method, task);
  }

  private drop(task: Task): void {
    if (!task.live) return;
    task.live = false;
    this.gone += 1;
    const methods = this.byCaller.get(task.caller);
    methods?.delete(task.method);
    if (methods?.size === 0) this.byCaller.delete(task.caller);
  }
}

export const frames = new Frames();

function isDestroyed(caller: object | null): boolean {
  return caller !== null && (caller as { destroyed?: boolean }).destroyed === true;
}

function run(call: Pick<Later, 'caller' | 'method' | 'args'>): void {
  if (isDestroyed(call.caller)) return;
  try {
    call.method.apply(call.caller, call.args as never[]);
  } catch (error) {
    reportError('an end-of-frame call failed', error, call.caller);
  }
}

/** One failing callback must not cost the others their frame. */
function guard(method: AnyFunction, caller: object | null, elapsedMs: number): void {
  try {
    method.call(caller, elapsedMs as never);
  } catch (error) {
    reportError('a frame callback failed', error, caller);
  }
}

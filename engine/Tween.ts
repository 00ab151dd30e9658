import { Ease, type EaseFunction } from './Ease';
import { frames } from './frames';
import { runHandler, type HandlerLike } from './Handler';

/** Target values by member name; the members are written through their setters. */
export type TweenValues = Readonly<Record<string, number>>;

let running: Tween[] = [];
let live = 0;
const byTarget = new WeakMap<object, Set<Tween>>();

/**
 * Moves members of any object to new values. Start values are read when the delay has passed.
 * No values: a plain wait. Duration 0 ends with the next frame, never inside the call.
 */
export class Tween {
  private start: number[] | null = null;
  private waited = 0;
  private live = true;
  private readonly keys: string[];

  private constructor(
    readonly target: object,
    private readonly values: TweenValues,
    private readonly ms: number,
    private readonly ease: EaseFunction,
    private readonly done: HandlerLike,
    private readonly delay: number,
    /** Called after each step. */
    public update: HandlerLike,
  ) {
    this.keys = Object.keys(values);
    if (live === 0) frames.loop(Tween, stepAll);
    live += 1;
    running.push(this);
    let own = byTarget.get(target);
    if (!own) byTarget.set(target, (own = new Set()));
    own.add(this);
  }

  static to(
    target: object, values: TweenValues, ms: number, ease: EaseFunction | null = null, done: HandlerLike = null, delay = 0, update: HandlerLike = null,
  ): Tween {
    return new Tween(target, values, ms, ease ?? Ease.linear, done, delay, update);
  }

  /** Starts at these values and runs to those that the target has now. */
  static from(
    target: object, values: TweenValues, ms: number, ease: EaseFunction | null = null, done: HandlerLike = null, delay = 0, update: HandlerLike = null,
  ): Tween {
    const members = target as Record<string, number>;
    const ends: Record<string, number> = {};
    for (const key in values) {
      ends[key] = members[key];
      members[key] = values[key];
    }
    return Tween.to(target, ends, ms, ease, done, delay, update);
  }

  /** Stops all tweens of an object without their end. */
  static clearAll(target: object): void {
    for (const tween of byTarget.get(target) ?? []) tween.clear();
  }

  static get count(): number {
    return live;
  }

  get isRunning(): boolean {
    return this.live;
  }

  /** Stops where it is; its end handler does not run. */
  clear(): void {
    if (!this.live) return;
    this.live = false;
    live -= 1;
    const own = byTarget.get(this.target);
    own?.delete(this);
    if (own?.size === 0) byTarget.delete(this.target);
    if (live === 0) frames.clear(Tween, stepAll);
  }

  /** Jumps to the end and runs the end handler, once. */
  complete(): void {
    if (!this.live) return;
    this.clear();
    if ((this.target as { destroyed?: boolean }).destroyed) return;
    this.write(1);
    runHandler(this.update);
    runHandler(this.done);
  }

  /** @internal */
  step(elapsedMs: number): void {
    if ((this.target as { destroyed?: boolean }).destroyed) return this.clear();
    this.waited += elapsedMs;
    const past = this.waited - this.delay;
    if (past < 0) return;
    if (past >= this.ms) return this.complete();
    this.write(this.ease(past / this.ms));
    runHandler(this.update);
  }

  private write(share: number): void {
    const members = this.target as Record<string, number>;
    const keys = this.keys;
    this.start ??= keys.map((key) => Number(members[key]) || 0);
    for (let i = 0; i < keys.length; i++) {
      const to = this.values[keys[i]];
      members[keys[i]] = share === 1 ? to : this.start[i] + (to - this.start[i]) * share;
    }
  }
}

function stepAll(elapsedMs: number): void {
  // A tween started by a handler takes its first step with the next frame.
  const count = running.length;
  for (let i = 0; i < count; i++) if (running[i].isRunning) running[i].step(elapsedMs);
  if (running.length > live) running = running.filter((tween) => tween.isRunning);
}

/*
 * Plays key-frame tracks by writing interpolated numbers into components, which are found by
 * compId. Starting a run writes the first values at once and registers step with the frame loop; a
 * step moves the time on, writes again, and raises "complete" last if the end was reached. After
 * destroy, play does nothing.
 */
import { easeByName } from './Ease';
import { EventDispatcher } from './EventDispatcher';
import { Events } from './Events';
import { frames } from './frames';
import type { SceneAnimation, SceneKey } from './SceneRecord';
import type { Sprite } from './Sprite';

/**
 * A layout's named key-frame animation. Raises "complete" once per full run; without key frames, with the next frame.
 */
export class Timeline extends EventDispatcher {
  /** Milliseconds of a full run. */
  readonly duration: number;
  isPlaying = false;
  destroyed = false;
  private time = 0;
  private loop = false;

  constructor(private readonly animation: SceneAnimation, private readonly components: ReadonlyMap<number, Sprite>) {
    super();
    // The last key of a track is taken as its latest, so keys must stand in ascending time.
    this.duration = Math.max(0, ...animation.tracks.map(({ keys }) => keys.at(-1)?.ms ?? 0));
  }

  /** Starts over, by default from the beginning. */
  play(fromMs = 0, loop = false): void {
    if (this.destroyed) return;
    this.time = fromMs;
    this.loop = loop;
    this.isPlaying = true;
    this.write();
    frames.loop(this, this.step);
  }

  stop(): void {
    this.isPlaying = false;
    frames.clear(this, this.step);
  }

  destroy(): void {
    this.stop();
    this.offAll();
    this.destroyed = true;
  }

  private step(elapsedMs: number): void {
    // An animation goes with its screen.
    for (const component of this.components.values()) {
      // Only the first component is looked at: buildScene puts the screen itself there.
      if (component.destroyed) return this.destroy();
      break;
    }
    this.time += elapsedMs;
    const ended = this.time >= this.duration;
    // With a duration of 100, a time of 130 goes on at 30 when looping and is held at 100
    // otherwise.
    if (ended && this.loop && this.duration > 0) this.time %= this.duration;
    else if (ended) this.time = this.duration;
    this.write();
    if (!ended) return;
    // Stopped before the event, so that a listener can call play again.
    if (!this.loop) this.stop();
    this.event(Events.complete);
  }

  private write(): void {
    for (const { compId, property, keys } of this.animation.tracks) {
      const component = this.components.get(compId) as unknown as Record<string, unknown> | undefined;
      if (component && keys.length) component[property] = valueAt(keys, this.time);
    }
  }
}

function valueAt(keys: readonly SceneKey[], ms: number): number {
  // Strictly later: of keys with equal times the last one counts, and the span divided by below is
  // never 0.
  let next = keys.findIndex((key) => key.ms > ms);
  if (next < 0) next = keys.length;
  const from = keys[Math.max(0, next - 1)];
  const to = keys[next];
  // Before the first key both are that key, and after the last there is no next one: the value
  // holds.
  if (!to || from === to) return from.value;
  const share = easeByName(from.ease ?? 'linear')((ms - from.ms) / (to.ms - from.ms));
  return from.value + (to.value - from.value) * share;
}
